/** A closed, ordered set of texts: each member's value is its own name. */
export type EnumOf<T> = T[keyof T];

export function enumOf<const Names extends readonly string[]>(...names: Names): { readonly [N in Names[number]]: N } {
  return Object.freeze(Object.fromEntries(names.map((name) => [name, name]))) as { readonly [N in Names[number]]: N };
}
