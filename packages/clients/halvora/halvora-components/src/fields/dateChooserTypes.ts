import type { DateTime } from 'luxon';
import type { Ref } from 'react';

export interface DateChooserProps {
  ref: Ref<DateChooserHandle>;
  mode: 'date' | 'time';
  value: DateTime;
  min?: DateTime;
  max?: DateTime;
  cancelText?: string;
  confirmText?: string;
  /** Receives the chosen date and time in the time zone of `value`. */
  onChoose: (date: DateTime) => void;
}

export interface DateChooserHandle {
  open: () => void;
}
