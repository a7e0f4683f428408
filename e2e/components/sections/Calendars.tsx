import { Calendar, type CalendarDayRecord } from 'halvora-elements';
import { DateTime } from 'luxon';
import { Samples } from '../Samples';

const utc = (date: string) => DateTime.fromISO(date, { zone: 'utc' });
const TODAY = utc(DateTime.now().toISODate());

const DAYS = [100, 100, 130, 90, 60, 0, 80].map(
  (percents, index): CalendarDayRecord => ({
    date: TODAY.minus({ days: index + 1 }),
    percents,
    dot: true,
    subdot: index === 3,
  }),
);

export const Calendars = () => (
  <>
    <Samples title="Calendar, square">
      <Calendar
        zone="utc"
        sync
        withControls
        days={DAYS}
        selectedTimestamps={[TODAY.minus({ days: 2 }).toSeconds()]}
        minMonthDate={TODAY.minus({ months: 3 })}
        maxMonthDate={TODAY.plus({ months: 1 })}
      />
    </Samples>
    <Samples title="Calendar, inline">
      <Calendar
        type="inline"
        zone="utc"
        sync
        withControls
        past={false}
        multipleValues
        selectedTimestamps={[0, 1, 2].map((days) => TODAY.plus({ days }).toSeconds())}
      />
    </Samples>
    {['2021-02-01', '2021-05-01'].map((month) => (
      <Samples key={month} title={`Calendar, ${month}`}>
        <Calendar zone="utc" selectedTimestamps={[utc(month).toSeconds()]} weekDays={[1, 2, 3, 4, 5]} />
      </Samples>
    ))}
  </>
);
