import { getPathWithParams, type PathParams, useParams } from 'halvora-navigation';
import { useMemo } from 'react';
import { ANCESTORS, type AncestorKind, canHold, type ElementKind, getIdName, getPagePath } from '../pages/elementPages';

/** What an element is shown inside of. */
export interface Ancestor {
  readonly type: AncestorKind;
  readonly id: string;
}

/** Names it in the query of a request. */
export const toAncestorQuery = (ancestor?: Ancestor) => ({ ancestorId: ancestor?.id, ancestorType: ancestor?.type });

interface Destination {
  kind: ElementKind;
  id: string;
  /** Whose fork of the element is shown. */
  providerId?: string | null;
  ancestor?: Ancestor;
  /** The element itself, its form, the list of its parts, or what can be added to them. */
  to?: 'view' | 'edit' | 'parts' | 'add';
}

/** The path to an element, within its ancestor where that kind can be opened in it. */
export function getElementPath({ kind, id, providerId, ancestor, to = 'view' }: Destination): string {
  const holder = ancestor?.id && canHold(ancestor.type, kind) ? ancestor : undefined;
  const page = { kind, to, ancestor: holder?.type };
  return getPathWithParams(getPagePath(page), {
    providerId,
    [getIdName(page)]: id,
    // Last: a recipe in a recipe has the same name for its own.
    ...(holder && { [`${holder.type}Id`]: holder.id }),
  });
}

/** What the route says of where an element of that kind is shown. */
export function readAncestor(kind: ElementKind, params: PathParams): Ancestor | undefined {
  if ((kind === 'product' || kind === 'recipe') && !params.elementId) return;
  const type = ANCESTORS.find((name) => canHold(name, kind) && params[`${name}Id`]);
  return type && { type, id: String(params[`${type}Id`]) };
}

export function useAncestor(kind: ElementKind) {
  const { params } = useParams();
  return useMemo(() => readAncestor(kind, params), [kind, params]);
}
