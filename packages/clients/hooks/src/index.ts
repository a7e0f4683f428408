export * from './useFocused';
export * from './useIsMounted';
export * from './useLatest';
export * from './useOneAtATime';
