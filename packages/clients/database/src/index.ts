export * from './accessors';
export * from './apps';
export * from './documents';
export * from './sources';
