export * from './actions';
export { responseCache } from './cache';
export { stopSharingAll } from './inFlight';
export * from './request';
export * from './requestFunction';
export {
  type Headers,
  removeHeader,
  setCacheOptions,
  setErrorTracker,
  setHeader,
  setOnHeaders,
  setOnServerError,
  setUpthrow,
} from './settings';
