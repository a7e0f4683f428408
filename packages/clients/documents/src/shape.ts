import { deepMerge, type LangSetText } from 'core';

/** A text in a single language, or in several. */
export type Text = string | LangSetText;
export const text = '' as Text;

/** Returns a function that merges a fetched document into the defaults, so that every field is present. */
export const createNormalizer =
  <T>(defaults: T) =>
  (document: object): T =>
    deepMerge(defaults, document);

interface LookupPage {
  allIds: string[];
  page: number;
  pages: number;
  /**
   * The number of the user's own elements on all pages so far. `paginatedBase` is the number of other elements. The
   * client sends both when it requests the next page, which continues from there.
   */
  paginatedForks: number;
  paginatedBase: number;
}
type Ok<T = unknown> = { ok: true } & T;
const ok = <T extends object>(body: T): Ok<T> => ({ ok: true, ...body });

export const defaultRes = () => ok({});

/** Returns functions with which the local backend creates its response bodies for one kind of document. */
export function envelopes<const K extends string, T>(key: K, prepare: (document: object) => T) {
  const one = (document: object) => ok({ [key]: prepare(document) } as Record<K, T>);
  const listOf = (documents: readonly object[]) =>
    ({ [`${key}List`]: documents.map((document) => prepare(document)) }) as Record<`${K}List`, T[]>;
  return {
    create: one,
    read: one,
    update: one,
    list: (documents: readonly object[]) => ok(listOf(documents)),
    search: (page: Omit<LookupPage, 'allIds'> & Record<`${K}List`, readonly object[]>) => {
      const { page: number, pages, paginatedForks, paginatedBase } = page;
      return ok({
        ...listOf(page[`${key}List`] as readonly object[]),
        page: number,
        pages,
        paginatedForks,
        paginatedBase,
      });
    },
    lookup: ({ allIds, page, pages, paginatedForks, paginatedBase }: LookupPage) =>
      ok({ allIds, page, pages, paginatedForks, paginatedBase }),
    remove: (id: string) => ok({ [`${key}Id`]: id } as Record<`${K}Id`, string>),
    withToken: (document: object, token: string) =>
      ok({ [key]: prepare(document), token } as Record<K, T> & { token: string }),
  };
}

export const COMMON_SORT_FIELDS = ['createdAt', 'updatedAt'] as const;
