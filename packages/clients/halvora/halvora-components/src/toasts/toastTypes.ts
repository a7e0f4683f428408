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

/** In milliseconds, and the name of each number. */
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
  /** How long it stands still, in milliseconds. */
  duration: number;
  /** An error with neither a title nor a message says that some error happened. */
  title?: string;
  message?: string;
  /** Stands in place of the type's icon. */
  icon?: ReactNode;
  /** Cannot be closed by hand. */
  persistent?: boolean;
  onPress?: () => void;
  /** Runs after the toast has gone. */
  onRemove?: () => void;
}

export type ToastOptions = Partial<Omit<ToastItem, 'id'>>;
