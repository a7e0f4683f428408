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
  /** Given the chosen moment in the zone of `value`. */
  onChoose: (date: DateTime) => void;
}

export interface DateChooserHandle {
  open: () => void;
}
