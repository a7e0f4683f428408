import { isRecord } from 'core';
import type { Doc } from './store.js';
import { compare, decode, getTypeOrder, type WireValue } from './values.js';

interface Field {
  readonly fieldPath: string;
}
interface FieldFilter {
  readonly field: Field;
  readonly op: string;
  readonly value?: WireValue;
}
interface Where {
  readonly compositeFilter?: { readonly op: string; readonly filters: readonly Where[] };
  readonly fieldFilter?: FieldFilter;
  readonly unaryFilter?: FieldFilter;
}
interface Cursor {
  readonly values: readonly WireValue[];
  readonly before?: boolean;
}
export interface StructuredQuery {
  readonly from: readonly { readonly collectionId: string }[];
  readonly where?: Where;
  readonly orderBy?: readonly { readonly field: Field; readonly direction?: string }[];
  readonly startAt?: Cursor;
  readonly endAt?: Cursor;
  readonly limit?: number | { readonly value: number };
}

type Test = (doc: Doc) => boolean;

/** Returns a function that reads a field by its path, such as "a.b.`c.d`". A missing field is `undefined`. */
function createReader(fieldPath: string): (doc: Doc) => unknown {
  if (fieldPath === '__name__') return (doc) => doc.id;
  const path = [...fieldPath.matchAll(/`((?:\\.|[^`\\])*)`|([^.`]+)/g)].map(
    ([, quoted, plain]) => plain ?? quoted!.replace(/\\(.)/g, '$1'),
  );
  return (doc) =>
    path.reduce<unknown>(
      (value, key) => (isRecord(value) && Object.hasOwn(value, key) ? value[key] : undefined),
      doc.data,
    );
}

const BY_ORDER: Record<string, (order: number) => boolean> = {
  EQUAL: (order) => order === 0,
  LESS_THAN: (order) => order < 0,
  LESS_THAN_OR_EQUAL: (order) => order <= 0,
  GREATER_THAN: (order) => order > 0,
  GREATER_THAN_OR_EQUAL: (order) => order >= 0,
};

const includes = (list: unknown, value: unknown) =>
  Array.isArray(list) && list.some((item) => compare(item, value) === 0);

const BY_VALUE: Record<string, (found: unknown, wanted: unknown) => boolean> = {
  IS_NULL: (found) => found === null,
  IS_NOT_NULL: (found) => found !== null,
  NOT_EQUAL: (found, wanted) => found !== null && compare(found, wanted) !== 0,
  IN: (found, wanted) => found !== null && includes(wanted, found),
  NOT_IN: (found, wanted) => found !== null && !includes(wanted, found),
  ARRAY_CONTAINS: (found, wanted) => wanted !== null && includes(found, wanted),
  ARRAY_CONTAINS_ANY: (found, wanted) =>
    Array.isArray(found) && found.some((item) => item !== null && includes(wanted, item)),
};

const MAX_DISJUNCTIONS = 30;

/** Returns the conditions of a query. A document has to meet all of them. */
function getConditions({ compositeFilter, fieldFilter, unaryFilter }: Where): readonly FieldFilter[] {
  if (!compositeFilter) return [(fieldFilter ?? unaryFilter)!];
  if (compositeFilter.op !== 'AND') throw new Error(`unsupported operator: ${compositeFilter.op}`);
  return compositeFilter.filters.flatMap(getConditions);
}

/** Throws if the conditions exceed a limit of Firestore. */
function check(conditions: readonly FieldFilter[]) {
  const lists = conditions.filter(({ op }) => op === 'IN' || op === 'ARRAY_CONTAINS_ANY');
  const disjunctions = lists.reduce((n, { value }) => n * (decode(value!) as unknown[]).length, 1);
  if (conditions.filter(({ op }) => op.startsWith('ARRAY_CONTAINS')).length > 1)
    throw new Error('a query can have only one array condition');
  if (disjunctions > MAX_DISJUNCTIONS)
    throw new Error(`${disjunctions} disjunctions exceed the limit of ${MAX_DISJUNCTIONS}`);
}

function createTest({ field, op, value }: FieldFilter): Test {
  const read = createReader(field.fieldPath);
  const wanted = value && decode(value);
  const byOrder = BY_ORDER[op];
  const byValue = BY_VALUE[op];
  if (!byOrder && !byValue) throw new Error(`unsupported operator: ${op}`);
  return (doc) => {
    const found = read(doc);
    if (found === undefined) return false;
    return byOrder
      ? wanted !== null && getTypeOrder(found) === getTypeOrder(wanted) && byOrder(compare(found, wanted))
      : byValue!(found, wanted);
  };
}

export interface Query {
  readonly collection: string;
  readonly matches: Test;
  run(docs: Iterable<Doc>): Doc[];
}

/** Compiles a Firestore query. Throws if the query exceeds a limit of Firestore or has an unsupported operator. */
export function compile(query: StructuredQuery): Query {
  const orders = (query.orderBy ?? []).map(({ field, direction }) => ({
    read: createReader(field.fieldPath),
    sign: direction === 'DESCENDING' ? -1 : 1,
  }));
  const compareKeys = (a: readonly unknown[], b: readonly unknown[]) => {
    for (const [i, wanted] of b.entries()) {
      const order = compare(a[i], wanted) * orders[i]!.sign;
      if (order) return order;
    }
    return 0;
  };
  const keysOf = (doc: Doc) => orders.map(({ read }) => read(doc));

  /** Returns a function that compares a document with the cursor. */
  const position = (cursor: Cursor) => {
    const values = cursor.values.map(decode);
    return (doc: Doc) => compareKeys(keysOf(doc), values);
  };
  const { startAt, endAt } = query;
  const start = startAt && position(startAt);
  const end = endAt && position(endAt);
  const conditions = query.where ? getConditions(query.where) : [];
  check(conditions);
  const tests = conditions.map(createTest);
  const matches: Test = (doc) =>
    tests.every((test) => test(doc)) &&
    !keysOf(doc).includes(undefined) &&
    (!start || (startAt.before ? start(doc) >= 0 : start(doc) > 0)) &&
    (!end || (endAt.before ? end(doc) < 0 : end(doc) <= 0));

  const limit = typeof query.limit === 'object' ? query.limit.value : query.limit;
  return {
    collection: query.from[0]!.collectionId,
    matches,
    run(docs) {
      const found = [...docs].filter(matches);
      if (limit === undefined) return found; // the client sorts the documents itself
      return found
        .map((doc) => ({ doc, keys: keysOf(doc) }))
        .sort((a, b) => compareKeys(a.keys, b.keys))
        .slice(0, Number(limit))
        .map(({ doc }) => doc);
    },
  };
}
