export { RefreshControl } from 'react-native';

/** Stands in headers. Only a browser needs one: a phone's screen is pulled down. */
export const RefreshButton = () => null;
