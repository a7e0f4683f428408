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

/** The id that stands for no document. */
export const EMPTY_ITEM_ID = 'empty:item';

/** A document as plain data with its id. */
export interface PlainDocument {
  readonly id: string;
  readonly [field: string]: unknown;
}

export const prepareFBDocument = (snapshot?: DocumentSnapshot | null): PlainDocument | null =>
  snapshot?.exists() ? { ...snapshot.data(), id: snapshot.id } : null;

export const prepareFBCollection = (snapshot?: QuerySnapshot | null): PlainDocument[] =>
  snapshot?.docs.map((document) => ({ id: document.id, ...document.data() })) ?? [];

/** Ids come from addresses, too. One with a slash would even name a document of another collection. */
const isPossible = (id: string) => id !== EMPTY_ITEM_ID && !/\/|^\.\.?$|^__.*__$/.test(id);

export const prepareFBRef = (database: Firestore, name: string, id?: string | null): DocumentReference | undefined =>
  id && isPossible(id) ? doc(database, name, id) : undefined;

const isOne = (condition: readonly Condition[] | Condition): condition is Condition => !Array.isArray(condition[0]);

/** A query on a collection; none when it asks for one of no values, which nothing can match. */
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
