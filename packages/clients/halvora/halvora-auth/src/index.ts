export * from './globalUser/accessors';
export * from './globalUser/requests';
export * from './globalUser/slice';
export * from './one/OrvaneOneInfo';
export * from './session/AuthProvider';
export { FirebaseAuthWrapper } from './session/FirebaseAuthWrapper';
export * from './token/token';
