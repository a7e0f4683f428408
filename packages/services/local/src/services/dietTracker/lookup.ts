import { isRecord } from 'core';
import type { Condition, ListParams, QueryDescriptor } from 'queries';
import { ANY_USER_ID } from 'queries';
import { compare } from '../../documents/values.js';
import type { Element } from './elements.js';

/** Converts query parameters to an object. Parameters that occur more than once become arrays. */
export const toQuery = (params: URLSearchParams) =>
  Object.fromEntries(
    [...new Set(params.keys())].map((key) => {
      const values = params.getAll(key);
      return [key, values.length > 1 ? values : values[0]];
    }),
  );

const toList = (value: unknown): unknown[] => (Array.isArray(value) ? value : value === undefined ? [] : [value]);
const read = (element: object, path: string) =>
  path.split('.').reduce<unknown>((value, key) => (isRecord(value) ? value[key] : undefined), element);

const TESTS: Readonly<Record<Condition[1], (found: unknown, wanted: unknown) => boolean>> = {
  '==': (found, wanted) => found === wanted,
  '<=': (found, wanted) => compare(found, wanted) <= 0,
  '>=': (found, wanted) => compare(found, wanted) >= 0,
  in: (found, wanted) => toList(wanted).includes(found),
  'array-contains': (found, wanted) => toList(found).includes(wanted),
  'array-contains-any': (found, wanted) => toList(found).some((item) => toList(wanted).includes(item)),
};

type BuildQuery = (userId: string, params: ListParams, documentId: () => string) => QueryDescriptor;

/** Runs one of the app's Firestore list queries on the given elements, because the REST API has the same filters. */
export function runQuery(elements: readonly Element[], build: BuildQuery, query: Readonly<Record<string, unknown>>) {
  const { condition, limit, orderBy } = build(ANY_USER_ID, { query }, () => 'id');
  const conditions = condition as readonly Condition[];
  const found = elements.filter((element) =>
    conditions.every(([field, test, wanted]) => TESTS[test](read(element, String(field)), wanted)),
  );
  if (orderBy) {
    const sign = orderBy.directionStr === 'desc' ? -1 : 1;
    found.sort((a, b) => sign * compare(read(a, orderBy.fieldPath), read(b, orderBy.fieldPath)));
  }
  return limit ? found.slice(0, limit) : found;
}

const getCalories = (element: object) =>
  Number(
    ['nutrients', 'ingredients.combined.nutrients', 'meals.combined.nutrients', 'plans.combined.nutrients']
      .map((path) => read(element, `${path}.calories`))
      .find((calories) => calories !== undefined) ?? 0,
  );

const PAGE = 10;

/**
 * Returns one page of search results: up to 10 of the user's own elements, starting at `paginatedForks`, and up to 10
 * other elements, starting at `paginatedBase`. With `public: 'false'`, it contains only the user's own elements. The
 * newest of the user's own elements come first.
 */
export function search(
  { own, others }: { own: readonly Element[]; others: readonly Element[] },
  build: BuildQuery,
  { name = '', calories, offset = 0, paginatedForks, paginatedBase, ...filters }: Readonly<Record<string, unknown>>,
  findNamed: (elements: readonly Element[], name: string, byStem: boolean) => readonly Element[],
) {
  const [lowest = 0, highest = Number.POSITIVE_INFINITY] = toList(calories).map(Number);
  const find = (elements: readonly Element[], byStem: boolean) => {
    const found = runQuery(elements, build, { ...filters, limit: 0 }).filter(
      (element) => !calories || (getCalories(element) >= lowest && getCalories(element) <= highest),
    );
    return findNamed(found, String(name), byStem).map(({ id }) => id);
  };
  const isLibrary = filters.public === 'false';
  const newest = [...own].sort((a, b) => b.createdAt - a.createdAt);
  const findAll = (byStem: boolean) => [find(newest, byStem), isLibrary ? [] : find(others, byStem)] as const;
  // People also search for another form of a name, such as its plural.
  const exact = findAll(false);
  const pages = exact.some(({ length }) => length) ? exact : findAll(true);
  const from = [Number(paginatedForks) || 0, Number(paginatedBase) || 0] as const;
  const page = pages.map((ids, i) => ids.slice(from[i], (from[i] ?? 0) + PAGE));
  return {
    allIds: page.flat(),
    page: Math.floor(Number(offset) / PAGE) + 1,
    pages: Math.ceil((pages[0].length + pages[1].length) / PAGE),
    paginatedForks: from[0] + (page[0]?.length ?? 0),
    paginatedBase: from[1] + (page[1]?.length ?? 0),
  };
}
