export * from './useFocused';
export * from './useLatest';
export * from './useOneAtATime';
