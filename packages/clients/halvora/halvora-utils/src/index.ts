export * from './analytics/facade';
export { analytics } from './analytics/service';
export * from './config/config';
export * from './config/family';
export * from './deviceEvents';
export * from './errors/captureError';
export * from './openAddress';
export * from './readStored';
export * from './storeReview';
