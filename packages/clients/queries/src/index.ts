export * from './dietTracker';
export {
  ANY_USER_ID,
  type Comparison,
  type Condition,
  type DocumentId,
  FIREBASE_IN_ARRAY_ITEMS_LIMIT,
  FIREBASE_MAX_LIST_LIMIT,
  type ListParams,
  type ListQuery,
  NO_PARAMS,
  PUBLIC_USER_ID,
  prepareInArrayCondition,
  type QueryDescriptor,
  validateFirebaseListLimit,
} from './list';
export * from './services';
