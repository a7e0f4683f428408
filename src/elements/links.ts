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

/** The element that another one is shown in. */
export interface Ancestor {
  readonly type: AncestorKind;
  readonly id: string;
}

export const toAncestorQuery = (ancestor?: Ancestor) => ({ ancestorId: ancestor?.id, ancestorType: ancestor?.type });

interface Destination {
  kind: ElementKind;
  id: string;
  /** The user whose fork is shown. */
  providerId?: string | null;
  ancestor?: Ancestor;
  /** The element, its form, the list of its parts, or a search for parts to add. */
  to?: 'view' | 'edit' | 'parts' | 'add';
}

/** Returns the path to an element. It opens inside the ancestor if that can contain this kind of element. */
export function getElementPath({ kind, id, providerId, ancestor, to = 'view' }: Destination): string {
  const holder = ancestor?.id && canContain(ancestor.type, kind) ? ancestor : undefined;
  const page = { kind, to, ancestor: holder?.type };
  return getPathWithParams(getPagePath(page), {
    providerId,
    [getIdName(page)]: id,
    ...(holder && { [`${holder.type}Id`]: holder.id }),
  });
}

/** Returns the element that a page's element is shown in, according to the parameters of the route. */
export function readAncestor(kind: ElementKind, params: PathParams): Ancestor | undefined {
  if ((kind === 'product' || kind === 'recipe') && !params.elementId) return;
  const type = ANCESTORS.find((name) => canContain(name, kind) && params[`${name}Id`]);
  return type && { type, id: String(params[`${type}Id`]) };
}

export function useAncestor(kind: ElementKind) {
  const { params } = useParams();
  return useMemo(() => readAncestor(kind, params), [kind, params]);
}
