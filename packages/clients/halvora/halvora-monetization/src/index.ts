import { admob } from './admob';

export * from './AdmobTips';
export * from './banners';
export * from './Commerce';
export * from './fullScreenAds';
export { AdmobBannerAdSize, AdmobTipsTheme } from './types';

export const useAdmob = () => admob;
export const requestAdmobTrackingPermissions = admob.requestTracking;
