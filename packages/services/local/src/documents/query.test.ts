/** @jest-environment node */
import { compile } from './query';
import { encode } from './values';

const docs = Object.entries({
  a: { name: 'Apple', kcal: 52, tags: ['fruit'], owner: null },
  b: { name: 'Bread', kcal: 265, tags: ['grain', 'baked'], owner: 'me' },
  c: { name: 'Corn', kcal: 86, tags: ['grain'] },
  d: { name: 'Date', kcal: 277, tags: [], owner: 'you', langs: { 'pt-BR': 'Tâmara' } },
}).map(([id, data]) => ({ id, data, created: 0, version: 0 }));

const where = (fieldPath: string, op: string, value?: unknown) => ({
  [value === undefined ? 'unaryFilter' : 'fieldFilter']: { field: { fieldPath }, op, value: encode(value) },
});
const and = (...filters: object[]) => ({ compositeFilter: { op: 'AND', filters } });
const byCalories = [{ field: { fieldPath: 'kcal' }, direction: 'DESCENDING' }, { field: { fieldPath: '__name__' } }];

test.each([
  [{ where: where('kcal', 'GREATER_THAN', 86) }, 'b d'],
  [{ where: where('owner', 'IS_NULL') }, 'a'],
  [{ where: where('owner', 'NOT_EQUAL', 'me') }, 'd'],
  [{ where: where('owner', 'IN', ['me', 'you']) }, 'b d'],
  [{ where: where('tags', 'ARRAY_CONTAINS_ANY', ['fruit', 'baked']) }, 'a b'],
  [{ where: where('langs.`pt-BR`', 'EQUAL', 'Tâmara') }, 'd'],
  [{ where: and(where('tags', 'ARRAY_CONTAINS', 'grain'), where('kcal', 'LESS_THAN', 200)) }, 'c'],
  [{ where: where('__name__', 'IN', ['a', 'x']) }, 'a'],
  [{ orderBy: byCalories, limit: 2 }, 'd b'],
  [{ orderBy: byCalories, startAt: { values: [encode(265)], before: false }, limit: { value: 5 } }, 'c a'],
  [{ orderBy: [{ field: { fieldPath: 'owner' } }], limit: 9 }, 'a b d'],
])('%j', (query, found) => {
  const { run } = compile({ from: [{ collectionId: 'foods' }], ...query });
  expect(
    run(docs)
      .map(({ id }) => id)
      .join(' '),
  ).toBe(found);
});
