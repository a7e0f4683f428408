import { OrderByDirection } from 'core';

/** The `userId` of public documents. */
export const PUBLIC_USER_ID = '';
/** Matches the documents of all users. */
export const ANY_USER_ID = 'any';
export const FIREBASE_IN_ARRAY_ITEMS_LIMIT = 10;
export const FIREBASE_MAX_LIST_LIMIT = 100;

export type Comparison = '==' | '<=' | '>=' | 'in' | 'array-contains' | 'array-contains-any';

/** `field` is a path such as "plan.id" or, to find documents by id, the result of Firestore's `documentId()`. */
export type Condition = readonly [field: unknown, comparison: Comparison, value: unknown];

/** A list query as plain data. The app turns it into a Firestore query, and the local backend evaluates it itself. */
export interface QueryDescriptor {
  readonly condition: readonly Condition[] | Condition;
  /** 0 means no limit. */
  readonly limit?: number;
  readonly orderBy?: { readonly fieldPath: string; readonly directionStr: OrderByDirection };
  /** The value of the sort field at which the list starts. */
  readonly offset?: number;
}

/** The values are strings, as in a URL: "true", "25". */
export type ListQuery = Readonly<Record<string, unknown>>;
export interface ListParams {
  readonly query: ListQuery;
}
export type DocumentId = () => unknown;

type Convert = (value: unknown) => unknown;
export const asIs: Convert = (value) => value;
const flag: Convert = (value) => value === 'true';
export const number = (value: unknown) => Number.parseInt(String(value), 10);

/**
 * A filter that compares a document field with the value of `key` in the `ListQuery`. By default, `field` is the same
 * as `key`. `convert` turns the value into the type of the field, for example "25" into 25.
 */
export type Filter = readonly [key: string, field?: string, comparison?: Comparison, convert?: Convert];

export const is = (key: string, field = key): Filter => [key, field, '==', flag];
export const anyOf = (key: string, field = key): Filter => [key, field, 'array-contains-any'];

export type OwnerRule = (userId: string, query: ListQuery) => readonly Condition[];

/** Selects public documents and the user's own. `query.public` limits them to public ("true") or own ones ("false"). */
export const catalogueOwner: OwnerRule = (userId, query) => {
  if (userId === ANY_USER_ID) return [];
  if (query.public) return [query.public === 'true' ? ['public', '==', true] : ['userId', '==', userId]];
  return [['userId', 'in', [...new Set([PUBLIC_USER_ID, userId])]]];
};

export const daysOwner: OwnerRule = (userId) =>
  userId === PUBLIC_USER_ID || userId === ANY_USER_ID ? [] : [['userId', '==', userId]];

export function validateFirebaseListLimit(limit?: number) {
  if (limit === undefined || limit < 0 || limit > FIREBASE_MAX_LIST_LIMIT)
    throw new Error(`Firebase list limit is out of range with value = ${limit}`);
  return true;
}

export const prepareInArrayCondition = (value: unknown): unknown[] =>
  (Array.isArray(value) ? value : [value]).slice(0, FIREBASE_IN_ARRAY_ITEMS_LIMIT);

export const getConditions = (filters: readonly Filter[], query: ListQuery): Condition[] =>
  filters
    .filter(([key]) => query[key])
    .map(([key, field = key, comparison = '==', convert = asIs]) => [field, comparison, convert(query[key])]);

export function toDescriptor(condition: readonly Condition[], query: ListQuery, withOffset = false): QueryDescriptor {
  const limit = number(query.limit) || 0;
  validateFirebaseListLimit(limit);
  return {
    condition,
    limit,
    orderBy: query.orderBy
      ? {
          fieldPath: String(query.orderBy),
          directionStr: (query.orderByDirection as OrderByDirection) || OrderByDirection.desc,
        }
      : undefined,
    ...(withOffset && { offset: query.offset ? number(query.offset) : undefined }),
  };
}

interface ListSpec {
  readonly owner: OwnerRule;
  readonly filters: readonly Filter[];
  /** The query parameter that contains document ids, for example "lookupProductIds". */
  readonly lookup?: string;
  /**
   * If this returns true, the list only contains documents that are not deleted or, if `query.deleted` is "true", only
   * deleted ones. Otherwise, it contains both.
   */
  readonly hidesDeleted?: (query: ListQuery) => boolean;
  readonly withOffset?: boolean;
}

export const NO_PARAMS: ListParams = { query: { limit: 0 } };

/**
 * Returns a function that creates the list queries of a collection. Pass Firestore's `documentId` to the returned
 * function, because this package doesn't import Firebase. Without it, the function throws if it has to look up ids.
 */
export const listOf =
  ({ owner, filters, lookup, hidesDeleted, withOffset }: ListSpec) =>
  (userId: string, { query }: ListParams = NO_PARAMS, documentId?: DocumentId): QueryDescriptor => {
    const condition = [...owner(userId, query), ...getConditions(filters, query)];
    const ids = lookup && query[lookup];
    if (ids) {
      if (!documentId) throw new Error('documentId was not provided');
      condition.push([documentId(), 'in', prepareInArrayCondition(ids)]);
    } else if (hidesDeleted?.(query)) condition.push(['deleted', '==', query.deleted === 'true']);
    return toDescriptor(condition, query, withOffset);
  };

/** Like `listOf`, but the queries find the documents of all users. */
export const ownerlessListOf =
  (filters: readonly Filter[], withOffset = false) =>
  ({ query }: ListParams = NO_PARAMS): QueryDescriptor =>
    toDescriptor(getConditions(filters, query), query, withOffset);
