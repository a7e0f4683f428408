import { DateTime } from 'luxon';
import { type ComponentType, useRef } from 'react';
import { type DateZone, syncDate } from '../dates/syncDate';
import { DateChooser } from './DateChooser';
import { DateInputView, type DateInputViewProps } from './DateInputView';
import type { DateChooserHandle } from './dateChooserTypes';

interface DatePickerProps {
  type?: 'date' | 'time';
  selected?: DateTime;
  /** The date that the picker opens with before the first choice. Defaults to the current time. */
  initial?: DateTime;
  /**
   * Receives the chosen date or, if `type` is "time", the chosen time on the day of `selected`. The result is always
   * between `minimumDate` and `maximumDate`.
   */
  onChange: (date: DateTime) => void;
  minimumDate?: DateTime;
  maximumDate?: DateTime;
  /** Set this if you pass dates like those of `syncDate`, which hold the local time as if it were UTC. */
  syncDates?: boolean;
  zone?: DateZone;
  cancelText?: string;
  confirmText?: string;
  /**
   * Renders the field instead of `DateInputView`. It must render its `children`, which contain the picker, and call
   * `onClick` to open it.
   */
  customElement?: ComponentType<DateInputViewProps>;
  additionalProps?: Omit<DateInputViewProps, 'onClick' | 'value'>;
}

export function DatePicker({
  type = 'date',
  selected,
  initial,
  onChange,
  minimumDate,
  maximumDate,
  syncDates = false,
  zone = 'utc',
  cancelText,
  confirmText,
  customElement: Face = DateInputView,
  additionalProps,
}: DatePickerProps) {
  const chooser = useRef<DateChooserHandle>(null);
  const clamp = (date: DateTime) => {
    if (minimumDate && date < minimumDate) return minimumDate;
    return maximumDate && date > maximumDate ? maximumDate : date;
  };
  const value = clamp(selected ?? initial ?? syncDate(syncDates, zone));

  const choose = ({ year, month, day, hour, minute }: DateTime) =>
    onChange(clamp(type === 'time' ? value.startOf('day').set({ hour, minute }) : value.set({ year, month, day })));

  return (
    <Face
      sync={syncDates}
      zone={zone}
      {...additionalProps}
      type={type}
      value={selected}
      onClick={() => chooser.current?.open()}
    >
      <DateChooser
        ref={chooser}
        mode={type}
        value={value}
        min={minimumDate}
        max={maximumDate}
        cancelText={cancelText}
        confirmText={confirmText}
        onChoose={choose}
      />
    </Face>
  );
}

export const isDateTime = (value: unknown): value is DateTime => DateTime.isDateTime(value);
