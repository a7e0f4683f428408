export * from './useFocused';
export * from './useIsHere';
export * from './useLatest';
export * from './useOneAtATime';
