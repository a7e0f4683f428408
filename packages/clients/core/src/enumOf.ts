export type EnumOf<T> = T[keyof T];

/** Creates a string enum: each value equals its name, and `Object.values` returns them in the order of `names`. */
export function enumOf<const Names extends readonly string[]>(...names: Names): { readonly [N in Names[number]]: N } {
  return Object.freeze(Object.fromEntries(names.map((name) => [name, name]))) as { readonly [N in Names[number]]: N };
}
