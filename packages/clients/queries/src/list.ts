import { OrderByDirection } from 'core';

/** The owner of what everybody sees. */
export const PUBLIC_USER_ID = '';
/** Asks for documents of any owner. */
export const ANY_USER_ID = 'any';
export const FIREBASE_IN_ARRAY_ITEMS_LIMIT = 10;
export const FIREBASE_MAX_LIST_LIMIT = 100;

export type Comparison = '==' | '<=' | '>=' | 'in' | 'array-contains' | 'array-contains-any';

/** The field is a path such as "plan.id", or the database's own path of the document's id. */
export type Condition = readonly [field: unknown, comparison: Comparison, value: unknown];

/** A list query as plain data. */
export interface QueryDescriptor {
  readonly condition: readonly Condition[] | Condition;
  /** 0 asks for all. */
  readonly limit?: number;
  readonly orderBy?: { readonly fieldPath: string; readonly directionStr: OrderByDirection };
  /** Where the list starts in the field that orders it. */
  readonly offset?: number;
}

/** Filter values are texts, as in an address: "true", "25". */
export type ListQuery = Readonly<Record<string, unknown>>;
export interface ListParams {
  readonly query: ListQuery;
}
export type DocumentId = () => unknown;

type Convert = (value: unknown) => unknown;
export const asIs: Convert = (value) => value;
const flag: Convert = (value) => value === 'true';
export const number = (value: unknown) => Number.parseInt(String(value), 10);

/** One filter: its key in the query, the field (when it has another name), how they compare, how the value is read. */
export type Filter = readonly [key: string, field?: string, comparison?: Comparison, convert?: Convert];

export const is = (key: string, field = key): Filter => [key, field, '==', flag];
export const anyOf = (key: string, field = key): Filter => [key, field, 'array-contains-any'];

export type OwnerRule = (userId: string, query: ListQuery) => readonly Condition[];

/** What is public, or one's own; with `public` one of the two. */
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
  /** The key that holds the ids of a lookup. */
  readonly lookup?: string;
  /** Whether removed documents are left out, unless they are asked for. */
  readonly hidesDeleted?: (query: ListQuery) => boolean;
  readonly withOffset?: boolean;
}

export const NO_PARAMS: ListParams = { query: { limit: 0 } };

/** The builder of one collection's list queries. */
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

/** The same for a collection whose documents have no owner. */
export const ownerlessListOf =
  (filters: readonly Filter[], withOffset = false) =>
  ({ query }: ListParams = NO_PARAMS): QueryDescriptor =>
    toDescriptor(getConditions(filters, query), query, withOffset);
