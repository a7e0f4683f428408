import type { AdmobTipsProps } from './types';

/** A browser has no ads, and so need not load the animations around them. */
export const AdmobTips = (_: AdmobTipsProps) => null;
