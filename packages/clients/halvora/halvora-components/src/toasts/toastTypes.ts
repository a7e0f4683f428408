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

/** The durations in milliseconds, and the name of each duration. */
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
  /** An error without a title and a message shows a general text. */
  title?: string;
  message?: string;
  /** Replaces the icon of the type. */
  icon?: ReactNode;
  /** Hides the close button. */
  persistent?: boolean;
  onPress?: () => void;
  onRemove?: () => void;
}

export type ToastOptions = Partial<Omit<ToastItem, 'id'>>;
