import { Fragment } from 'react';
import { I18nManager } from 'react-native';

/** Whether the layout runs from right to left. */
export const useRightToLeft = () => I18nManager.isRTL;

/** Tells the components below which way the layout runs; the phones know it by themselves. */
export const LayoutDirection = Fragment;
