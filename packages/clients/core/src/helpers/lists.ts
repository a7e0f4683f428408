import { memoizeLast } from './memoizeLast';

export const uniqArray = <T>(list: readonly T[]): T[] => [...new Set(list)];

/** Splits a list into chunks of `size` items and appends them to `acc`. */
export const chunk = memoizeLast((list: readonly unknown[], size = 1, acc: unknown[][] = []) => {
  const length = Math.trunc(size);
  if (length > 0) for (let start = 0; start < list.length; start += length) acc.push(list.slice(start, start + length));
  return acc;
}) as <T>(list: readonly T[], size?: number, acc?: T[][]) => T[][];

export const getRandomArrayElement = <T>(list: readonly T[]): T | undefined =>
  list[Math.floor(Math.random() * list.length)];

/** Returns a random integer from `min` to `max`, both inclusive. */
export const getRandomIntBetween = (min: number, max: number) => Math.floor(Math.random() * (max - min + 1) + min);

/** Picks random elements in random order. Each position of the list is picked at most once. */
export function getRandomArrayElements<T>(list: readonly T[], count: number): T[] {
  if (list.length < count) throw new Error('getRandomArrayElements count provided bigger than array length');
  const left = [...list];
  const drawn: T[] = [];
  while (drawn.length < count) drawn.push(...left.splice(getRandomIntBetween(0, left.length - 1), 1));
  return drawn;
}
