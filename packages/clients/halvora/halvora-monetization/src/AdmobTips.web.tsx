import type { AdmobTipsProps } from './types';

/** Browsers have no ads. This separate file keeps the animations out of the web bundle. */
export const AdmobTips = (_: AdmobTipsProps) => null;
