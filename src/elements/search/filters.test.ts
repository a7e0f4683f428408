import { changeName, changePublic, type ListFilters } from './filters';

test.each<[before: ListFilters, typed: string, after: ListFilters]>([
  [{}, ' red\tapple  ', { name: 'red apple', public: 'true' }],
  [{ public: 'false' }, 'a  b', { name: 'a  b', public: 'false' }],
  [{ name: 'apple', public: 'false' }, ' \n', {}],
])('changes the filters %j when the user types %j: %j', (before, typed, after) => {
  expect(changeName(before, typed)).toEqual(after);
});

test('stores the catalogue as a filter only if there is a name or it is forced', () => {
  expect(changePublic({ public: 'false' }, 'true')).toEqual({});
  expect(changePublic({}, 'true', true)).toEqual({ public: 'true' });
  expect(changePublic({ name: 'apple', public: 'false' }, 'true')).toEqual({ name: 'apple', public: 'true' });
});
