export * from './accessors';
export * from './app';
export * from './entities';
export * from './reducer';
export * from './requestState';
export * from './useRead';
