import {
  arePortionsUniq,
  chunk,
  createUuid,
  deepMerge,
  dotGet,
  dryObj,
  getHash,
  getMealStartTime,
  getRandomArrayElements,
  getUserNotificationConvenientTime,
  getUserNotificationMorningEveningTime,
  LANG_OPTIONS_VALUES,
  LangSet,
  numericWeekDayToWeekDay,
  omit,
  percentsDiff,
  prepareFloat,
  preparePercents,
  resolveLangSet,
} from '.';

describe('deepMerge', () => {
  test.each([
    ['merges objects at every depth', { a: { b: 1, c: 2 } }, { a: { c: 3 }, d: 4 }, { a: { b: 1, c: 3 }, d: 4 }],
    ['concatenates arrays', { a: [1] }, { a: [2, 1] }, { a: [1, 2, 1] }],
    ['replaces a value with null', { a: { b: 1 } }, { a: null }, { a: null }],
    [
      'keeps fields that have the names of inherited ones',
      {},
      { constructor: 1, a: { toString: 2 } },
      { constructor: 1, a: { toString: 2 } },
    ],
    ['replaces a string with an object', { name: '' }, { name: { en: 'Egg' } }, { name: { en: 'Egg' } }],
    [
      'replaces an object with an array, and an array with an object',
      { a: {}, b: [] },
      { a: [1], b: { c: 1 } },
      { a: [1], b: { c: 1 } },
    ],
  ])('%s', (_, base, over, merged) => {
    expect(deepMerge<unknown>(base, over)).toEqual(merged);
  });

  test('returns a deep copy, with the keys in the order of the base', () => {
    const base = { z: { list: [{ x: 1 }] }, a: 1 };
    const over = { b: { y: [1] }, a: 2 };
    const merged = deepMerge<typeof base & Partial<typeof over>>(base, over);
    merged.z.list.push({ x: 2 });
    merged.b?.y.push(2);
    expect(base.z.list).toHaveLength(1);
    expect(over.b.y).toHaveLength(1);
    expect(Object.keys(merged)).toEqual(['z', 'a', 'b']);
  });
});

test('dryObj removes empty values at every depth, but keeps empty strings, 0 and false', () => {
  expect(dryObj({ a: null, b: [], c: { d: null }, e: '', f: 0, g: false, h: [{}, 1] })).toEqual({
    e: '',
    f: 0,
    g: false,
    h: [1],
  });
  expect(dryObj(null)).toBeNull();
  expect(() => dryObj('text')).toThrow('Only objects could be dried');
});

test('rounds numbers by their exact value, limits percentages and hashes strings', () => {
  expect([percentsDiff(150, 100), percentsDiff(100, 150), percentsDiff(1, 0)]).toEqual([
    50,
    33.33,
    Number.POSITIVE_INFINITY,
  ]);
  const cases = [{ value: 12.34 }, { value: 2.25 }, { value: 12.35 }, { value: -3.75 }, { value: 12.9, trim: true }];
  expect(cases.map((options) => prepareFloat(options))).toEqual([12.3, 2.3, 12.3, -3.8, 12]);
  expect([preparePercents(150), preparePercents(-5), preparePercents(Number.NaN), preparePercents(99.9, true)]).toEqual(
    [100, 0, 0, 99],
  );
  expect([getHash(''), getHash('abc'), getHash('polygenelubricants')]).toEqual([0, 96354, 2147483648]);
});

test('splits lists, picks random elements and reads values by path', () => {
  expect(chunk([1, 2, 3, 4, 5], 2)).toEqual([[1, 2], [3, 4], [5]]);
  expect(chunk([1], 0)).toEqual([]);
  expect(getRandomArrayElements(['a', 'b', 'c'], 3).sort()).toEqual(['a', 'b', 'c']);
  expect(() => getRandomArrayElements([1], 2)).toThrow('bigger than array length');
  expect(dotGet({ a: { b: [{ c: 7 }] } }, 'a.b[0].c')).toBe(7);
  expect([dotGet({ a: 0 }, 'a.b'), dotGet({}, '.', 'none'), dotGet({}, '')]).toEqual([0, 'none', undefined]);
  expect(
    arePortionsUniq([
      { alias: '', weight: 100.2 },
      { alias: '', weight: 101 },
    ]),
  ).toBe(false);
});

test('memoized helpers return the same object only if the call is repeated', () => {
  const element = { id: 1, children: {} };
  const keys = ['children'] as const;
  const first = omit(element, keys);
  expect(first).toEqual({ id: 1 });
  expect(omit(element, keys)).toBe(first);
  expect(omit({ ...element, id: 2 }, keys)).toEqual({ id: 2 });

  const list = dotGet({ a: [1] }, 'a');
  expect(dotGet({ a: [1] }, 'a')).toBe(list);
  expect([dotGet({ a: Number.NaN }, 'a'), dotGet({ a: null }, 'a')]).toEqual([Number.NaN, null]);
});

test.each([
  ['keeps its time during the day', '14:00', 24, true, 24],
  ['moves from the early morning to after 9:00', '03:30', 1, true, 6],
  ['moves from the late evening back to after 21:00', '20:00', 3.5, true, 1.5],
  ['stays late if it would otherwise come too soon', '22:30', 0.75, true, 0.75],
  ['stays late if it must not come earlier', '20:00', 3.5, false, 3.5],
])('a notification %s', (_, time, hours, allowEarlier, expected) => {
  const now = new Date(`2026-03-10T${time}:00`);
  expect(getUserNotificationConvenientTime(hours * 3600, allowEarlier, 3600, now)).toBe(expected * 3600);
});

test.each([
  ['08:15', 'the same evening', 11, 12],
  ['17:20', 'the next morning', 17, 18],
])('the first notification after %s comes %s', (time, _, from, to) => {
  jest.useFakeTimers({ now: new Date(`2026-03-10T${time}:00`) });
  const hours = getUserNotificationMorningEveningTime() / 3600;
  jest.useRealTimers();
  expect(hours).toBeGreaterThanOrEqual(from);
  expect(hours).toBeLessThanOrEqual(to);
});

test("getMealStartTime returns the user's setting for that weekday, or else the default time", () => {
  const meals = (time: number) => ({ meals: { lunch: { time } } });
  const dietTrackerUser = { settings: { days: { default: meals(0), sunday: meals(50000) } } };
  const sundayLateUtc = Date.UTC(2026, 2, 8, 23, 30) / 1000;
  expect(getMealStartTime({ meal: 'lunch' })).toBe(46800);
  expect(getMealStartTime({ meal: 'lunch', dietTrackerUser })).toBe(0);
  expect(getMealStartTime({ meal: 'lunch', dietTrackerUser, timestamp: sundayLateUtc })).toBe(50000);
  expect(getMealStartTime({ meal: 'lunch', dietTrackerUser, timestamp: sundayLateUtc, zone: 'Europe/Berlin' })).toBe(
    46800,
  );
  expect(numericWeekDayToWeekDay(7)).toBe('sunday');
  expect(() => numericWeekDayToWeekDay(0)).toThrow('Numeric weekday should be [1,7]. Got value 0');
});

test('resolveLangSet falls back to other languages and always returns a string', () => {
  const text = { en: 'Meals', de: 'Mahlzeiten' };
  expect(resolveLangSet(text, 'de')).toBe('Mahlzeiten');
  expect(resolveLangSet(text, 'fr')).toBe('Meals');
  expect(resolveLangSet(text, 'fr', 'de')).toBe('Mahlzeiten');
  expect(resolveLangSet({ de: 'Mahlzeiten' }, 'fr')).toBe('Mahlzeiten');
  expect([{}, null, undefined, 0, 'plain'].map((value) => resolveLangSet(value, 'en'))).toEqual([
    '',
    '',
    '',
    '',
    'plain',
  ]);
});

test('every language has exactly one option, with a locale in that language', () => {
  const languages = LANG_OPTIONS_VALUES.map(({ locale }) => locale.split('-')[0]);
  expect([...languages].sort()).toEqual(Object.values(LangSet).sort());
  expect(LANG_OPTIONS_VALUES.every(({ value, locale }) => locale.startsWith(`${value}-`))).toBe(true);
});

test('createUuid returns version-4 UUIDs', () => {
  expect(createUuid()).toMatch(/^[0-9a-f]{8}-[0-9a-f]{4}-4[0-9a-f]{3}-[89ab][0-9a-f]{3}-[0-9a-f]{12}$/);
});
