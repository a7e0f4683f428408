import { preparePercents } from 'core';
import type { DietTrackerDay } from 'documents';
import { useGlobalMyself, useGlobalUserId } from 'halvora-auth';
import { DateInterval, LinkButton, SIDE_PADDING, Skeleton, useDate, useSyncedState } from 'halvora-components';
import {
  BannerScreen,
  Calendar,
  ConfirmRemovePopup,
  InfoElement,
  Loading,
  SectionHeader,
  SmartPopup,
  usePopupControls,
  useRelativeDateFormat,
} from 'halvora-elements';
import { useTranslate } from 'halvora-localization';
import { getPathWithParams, useHistory, useParams } from 'halvora-navigation';
import { DateTime } from 'luxon';
import { useMemo } from 'react';
import { View } from 'react-native';
import { useDayList, useDayRemove } from '../../data/day/accessors';
import { getElementPreviewByType } from '../../elements/pictures';
import { ElementRow } from '../../elements/search/ElementRow';
import { NavigationPaths } from '../../pages/paths';
import { DayView } from '../today/DayView';

/** The calendar loads the latest days of the diary, up to this number, and marks them. */
const HISTORY_LIMIT = 60;

/** The timestamp of a day is its start in UTC. */
const toDate = (timestamp: number) => DateTime.fromSeconds(timestamp, { zone: 'utc' });

/** Parses the timestamp in a path. Returns `NaN` if it is no number or out of the range of dates. */
const readTimestamp = (text = '') => new Date(Number.parseInt(text, 10) * 1000).getTime() / 1000;

/** Shows a calendar of the diary, and the selected day below it. */
export const ScheduleScreen = () => (
  <BannerScreen topSpace={16} sideSpace={0}>
    <Schedule />
    <SmartPopup type="feedback" />
  </BannerScreen>
);

function Schedule() {
  const { t } = useTranslate();
  const { params } = useParams();
  const { globalUser } = useGlobalMyself();
  const today = useDate(DateInterval.hour, 'utc', true).startOf('day').toSeconds();
  // After the user has scheduled a plan, the app opens this screen with the date of the plan. Select that date, even if
  // the screen was already open.
  const [selected, select] = useSyncedState(readTimestamp(params.timestamp) || today, params);
  const months = useMemo(() => {
    const date = toDate(today);
    return { minMonthDate: date.minus({ months: 3 }), maxMonthDate: date.plus({ months: 1 }) };
  }, [today]);
  const end = months.maxMonthDate.toSeconds();
  const { items, loading, error } = useDayList({
    query: { limit: HISTORY_LIMIT, orderBy: 'timestamp', orderByDirection: 'desc', endTimestamp: String(end) },
  });
  const start = items.length < HISTORY_LIMIT ? 0 : (items.at(-1)?.timestamp ?? 0);
  const isInHistory = selected >= start && selected <= end;
  const outsideHistory = useDayList(isInHistory ? null : { query: { timestamp: selected, limit: 1 } });
  const day = (isInHistory ? items : outsideHistory.items).find(({ timestamp }) => timestamp === selected);
  const goal = globalUser?.common.goals.calories ?? 0;
  const days = useMemo(
    () =>
      items.map(({ timestamp, nutrients }) => ({
        date: toDate(timestamp),
        percents: preparePercents((nutrients.calories / goal) * 100),
        dot: true,
      })),
    [items, goal],
  );

  const failure = <InfoElement text={t('ERROR_FETCHING_DATA_FOR_SECTION')} />;
  if (error) return failure;
  if (loading && !items.length)
    return (
      <View style={{ paddingHorizontal: SIDE_PADDING, gap: 12 }}>
        <Skeleton height={46} />
        <Skeleton height={312} />
        <Skeleton height={15} width={250} />
      </View>
    );
  return (
    <View style={{ gap: 24 }}>
      <View style={{ paddingHorizontal: SIDE_PADDING }}>
        <Calendar
          key={params.timestamp}
          withControls
          zone="utc"
          sync
          days={days}
          selectedTimestamps={[selected]}
          onSelect={([timestamp = selected]) => select(timestamp)}
          {...months}
        />
      </View>
      {day ? (
        <RecordedDay key={day.id} day={day} />
      ) : outsideHistory.error ? (
        failure
      ) : outsideHistory.loading ? (
        <DayView loading dayTimestamp={selected} />
      ) : (
        <EmptyDate />
      )}
    </View>
  );
}

function RecordedDay({ day }: { day: DietTrackerDay }) {
  const { t } = useTranslate();
  const date = useRelativeDateFormat(toDate(day.timestamp), 'utc', true);
  const removal = useDayRemove();
  const { visible, onStatus, onOpen, onClose } = usePopupControls();
  const remove = async () => {
    await removal.action({ params: { dayId: day.id } });
    onClose();
  };
  return (
    <View>
      <View style={{ paddingHorizontal: SIDE_PADDING }}>
        <SectionHeader
          title={t('HISTORY_FOR_DATE_$', { date })}
          additional={
            removal.loading ? <Loading size="small" /> : <LinkButton onPress={onOpen}>{t('REMOVE')}</LinkButton>
          }
        />
      </View>
      <DayView day={day} dayTimestamp={day.timestamp} />
      <ConfirmRemovePopup
        visible={visible}
        onStatus={onStatus}
        message={t('REMOVE_DAY')}
        loading={removal.loading}
        onConfirm={remove}
        onCancel={onClose}
      />
    </View>
  );
}

function EmptyDate() {
  const { t } = useTranslate();
  const { push } = useHistory();
  const providerId = useGlobalUserId();
  return (
    <View style={{ gap: 24 }}>
      <View style={{ paddingHorizontal: SIDE_PADDING }}>
        <InfoElement
          Image={getElementPreviewByType('plan')}
          title={t('DAY_EMPTY')}
          text={t('FIND_BEST_DAILY_PLAN')}
          buttonText={t('DISCOVER')}
          onAction={() => push(NavigationPaths.discoverPlans)}
          secondaryButtonText={t('CREATE')}
          onSecondaryAction={() => push(getPathWithParams(NavigationPaths.createPlan, { providerId }))}
        />
      </View>
      <ElementRow kind="plan" title="RECOMMENDED_DAY_PLANS" order="desc" limit={6} />
    </View>
  );
}
