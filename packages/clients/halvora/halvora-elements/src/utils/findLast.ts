type Predicate<T> = (item: T, position: number) => unknown;

/** The predicate's second argument counts from the end of the list. */
export function findLastIndex<T>(list: readonly T[], predicate: Predicate<T>) {
  const found = [...list].reverse().findIndex(predicate);
  return found < 0 ? -1 : list.length - 1 - found;
}

export const findLast = <T>(list: readonly T[], predicate: Predicate<T>): T | undefined =>
  list[findLastIndex(list, predicate)];
