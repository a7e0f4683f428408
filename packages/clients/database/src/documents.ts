import {
  collection,
  type DocumentReference,
  type DocumentSnapshot,
  doc,
  type Firestore,
  limit as limitTo,
  orderBy as order,
  type Query,
  type QueryConstraint,
  type QuerySnapshot,
  query,
  startAt,
  where,
} from 'firebase/firestore';
import type { Condition, QueryDescriptor } from 'queries';

/** Pass this id to a hook that shouldn't read any document. */
export const EMPTY_ITEM_ID = 'empty:item';

export interface PlainDocument {
  readonly id: string;
  readonly [field: string]: unknown;
}

export const prepareFBDocument = (snapshot?: DocumentSnapshot | null): PlainDocument | null =>
  snapshot?.exists() ? { ...snapshot.data(), id: snapshot.id } : null;

export const prepareFBCollection = (snapshot?: QuerySnapshot | null): PlainDocument[] =>
  snapshot?.docs.map((document) => ({ id: document.id, ...document.data() })) ?? [];

/** Ids can come from URLs. One with a slash could even refer to a document in another collection. */
const isValidId = (id: string) => id !== EMPTY_ITEM_ID && !/\/|^\.\.?$|^__.*__$/.test(id);

export const prepareFBRef = (database: Firestore, name: string, id?: string | null): DocumentReference | undefined =>
  id && isValidId(id) ? doc(database, name, id) : undefined;

const isOne = (condition: readonly Condition[] | Condition): condition is Condition => !Array.isArray(condition[0]);

/**
 * Creates a Firestore query. Returns `undefined` if a condition has an empty array: nothing matches it, and Firestore
 * throws.
 */
export function prepareFBQuery(
  database: Firestore,
  name: string,
  { condition, limit, orderBy, offset }: QueryDescriptor,
): Query | undefined {
  const conditions = condition.length && isOne(condition) ? [condition] : (condition as readonly Condition[]);
  if (conditions.some(([, , value]) => Array.isArray(value) && !value.length)) return undefined;
  const constraints: QueryConstraint[] = conditions.map(([field, comparison, value]) =>
    where(field as string, comparison, value),
  );
  if (orderBy) constraints.push(order(orderBy.fieldPath, orderBy.directionStr));
  if (limit) constraints.push(limitTo(limit));
  if (offset) constraints.push(startAt(offset));
  return query(collection(database, name), ...constraints);
}
