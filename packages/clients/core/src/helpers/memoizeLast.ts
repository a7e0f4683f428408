type Equal = (a: readonly unknown[], b: readonly unknown[]) => boolean;

const areIdentical: Equal = (a, b) => a.length === b.length && a.every((value, i) => Object.is(value, b[i]));

/**
 * Caches the result of the last call only, and returns the same object if the call is repeated. So callers must mutate
 * neither the result nor the arguments.
 */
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
