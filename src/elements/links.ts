import { getPathWithParams, type PathParams, useParams } from 'halvora-navigation';
import { useMemo } from 'react';
import {
  ANCESTORS,
  type AncestorKind,
  canContain,
  type ElementKind,
  getIdName,
  getPagePath,
} from '../pages/elementPages';

/** The element that contains the one on the page, for example the plan of a meal. */
export interface Ancestor {
  readonly type: AncestorKind;
  readonly id: string;
}

export const toAncestorQuery = (ancestor?: Ancestor) => ({ ancestorId: ancestor?.id, ancestorType: ancestor?.type });

interface Destination {
  kind: ElementKind;
  id: string;
  /** The user whose own version of the element, the fork, is shown. */
  providerId?: string | null;
  ancestor?: Ancestor;
  /** What to open: the element, its form, the list of its parts, or a search for parts to add. */
  to?: 'view' | 'edit' | 'parts' | 'add';
}

/** Returns the path of an element's page. Ignores `ancestor` if that can't contain this kind of element. */
export function getElementPath({ kind, id, providerId, ancestor, to = 'view' }: Destination): string {
  const holder = ancestor?.id && canContain(ancestor.type, kind) ? ancestor : undefined;
  const page = { kind, to, ancestor: holder?.type };
  return getPathWithParams(getPagePath(page), {
    providerId,
    [getIdName(page)]: id,
    ...(holder && { [`${holder.type}Id`]: holder.id }),
  });
}

/** Reads the ancestor of a page's element from the route parameters. Returns `undefined` if there is none. */
export function readAncestor(kind: ElementKind, params: PathParams): Ancestor | undefined {
  if ((kind === 'product' || kind === 'recipe') && !params.elementId) return;
  const type = ANCESTORS.find((name) => canContain(name, kind) && params[`${name}Id`]);
  return type && { type, id: String(params[`${type}Id`]) };
}

export function useAncestor(kind: ElementKind) {
  const { params } = useParams();
  return useMemo(() => readAncestor(kind, params), [kind, params]);
}
