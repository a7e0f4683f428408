import type { Position } from 'core';
import type { ReactNode } from 'react';

export const ToastTypes = Object.freeze({
  success: 'success_toast',
  error: 'error_toast',
  info: 'info_toast',
  warning: 'warning_toast',
  base: 'base',
});
export type ToastTypes = (typeof ToastTypes)[keyof typeof ToastTypes];

/** Maps the names of the durations to milliseconds, and back. */
export const ToastDurations = Object.freeze({
  short: 2000,
  medium: 4000,
  long: 7000,
  2000: 'short',
  4000: 'medium',
  7000: 'long',
});

export interface ToastItem {
  id: string;
  type: ToastTypes;
  position: Position;
  /** How long the toast is shown after it has slid in, in milliseconds. */
  duration: number;
  /** An error toast shows a general text if both `title` and `message` are missing. */
  title?: string;
  message?: string;
  /** Replaces the icon of the type. */
  icon?: ReactNode;
  /** Hides the close button. The toast still closes by itself. */
  persistent?: boolean;
  onPress?: () => void;
  onRemove?: () => void;
}

export type ToastOptions = Partial<Omit<ToastItem, 'id'>>;
