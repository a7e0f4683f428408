export * from './account';
export * from './blog';
export * from './connection';
export * from './dietTracker/composition';
export * from './dietTracker/elements';
export * from './dietTracker/user';
export type { Text } from './shape';
