import { Fragment } from 'react';
import { I18nManager } from 'react-native';

export const useRightToLeft = () => I18nManager.isRTL;

/** Sets the layout direction of its children in browsers. Phones apply it by themselves. */
export const LayoutDirection = Fragment;
