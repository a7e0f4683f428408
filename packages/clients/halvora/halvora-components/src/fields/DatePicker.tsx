import { DateTime } from 'luxon';
import { type ComponentType, useRef } from 'react';
import { type DateZone, syncDate } from '../dates/syncDate';
import { DateChooser } from './DateChooser';
import { DateInputView, type DateInputViewProps } from './DateInputView';
import type { DateChooserHandle } from './dateChooserTypes';

interface DatePickerProps {
  type?: 'date' | 'time';
  /** The current choice; none before the first one. */
  selected?: DateTime;
  /** Where the chooser starts before the first choice; the current moment if not given. */
  initial?: DateTime;
  /** Given the chosen day, or the chosen time on the day of `selected`; never outside the limits. */
  onChange: (date: DateTime) => void;
  minimumDate?: DateTime;
  maximumDate?: DateTime;
  /** Whether the dates carry the local wall clock in the fields of `zone`. */
  syncDates?: boolean;
  zone?: DateZone;
  cancelText?: string;
  confirmText?: string;
  /** Renders the field, with the chooser over it: `onClick` opens that. */
  customElement?: ComponentType<DateInputViewProps>;
  additionalProps?: Omit<DateInputViewProps, 'onClick' | 'value'>;
}

/** A field that chooses a date, or a time of day. */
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

/** Whether a value is a date of the date library. */
export const isDateTime = (value: unknown): value is DateTime => DateTime.isDateTime(value);
