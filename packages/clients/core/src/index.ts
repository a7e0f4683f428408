export * from './enumOf';
export * from './errors';
