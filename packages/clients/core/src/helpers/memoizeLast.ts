type Equal = (a: readonly unknown[], b: readonly unknown[]) => boolean;

const areIdentical: Equal = (a, b) => a.length === b.length && a.every((value, i) => Object.is(value, b[i]));

/** Caches only the last call. All callers share its arguments and result, so they must not mutate them. */
export function memoizeLast<Args extends readonly unknown[], Result>(
  compute: (...args: Args) => Result,
  areEqual: Equal = areIdentical,
) {
  let last: { args: Args; result: Result } | undefined;
  return (...args: Args): Result => {
    if (!last || !areEqual(last.args, args)) last = { args, result: compute(...args) };
    return last.result;
  };
}
