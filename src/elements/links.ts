import { capitalize } from 'halvora-components';
import { getPathWithParams, type PathParams, useParams } from 'halvora-navigation';
import { useMemo } from 'react';
import { type NavigationPath, NavigationPaths } from '../navigation/paths';
import type { Elements } from './kinds';

type ElementKind = keyof Elements;
export type AncestorKind = 'recipe' | 'meal' | 'plan' | 'diet' | 'day';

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
  /** Whose copy of the element is shown. */
  providerId?: string | null;
  ancestor?: Ancestor;
  /** The element itself, its form, the list of its parts, or what can be added to them. */
  to?: 'view' | 'edit' | 'parts' | 'add';
}

const PARTS = { product: '', recipe: 'Ingredients', meal: 'Ingredients', plan: 'Meals', diet: 'Plans' };

/** The path to an element, within its ancestor where that kind can be opened in it. */
export function getElementPath({ kind, id, providerId, ancestor, to = 'view' }: Destination): string {
  const added = kind === 'plan' || kind === 'diet' ? '' : 'Products';
  const endings = { view: '', edit: '', parts: PARTS[kind], add: `${PARTS[kind]}${added}Add` };
  const name = `${to === 'edit' ? 'Edit' : ''}${capitalize(kind)}${endings[to]}`;
  const inside = `${ancestor?.type}Children${name}` as NavigationPath;
  if (ancestor?.id && inside in NavigationPaths) {
    const ownName = kind === 'product' || kind === 'recipe' ? 'elementId' : `${kind}Id`;
    // The ancestor's id goes last: a recipe inside a recipe has the same name for it as the ancestor.
    return getPathWithParams(NavigationPaths[inside], {
      providerId,
      [ownName]: id,
      [`${ancestor.type}Id`]: ancestor.id,
    });
  }
  const own = (name[0]?.toLowerCase() + name.slice(1)) as NavigationPath;
  return getPathWithParams(NavigationPaths[own], { providerId, [`${kind}Id`]: id });
}

const ANCESTORS: Readonly<Record<ElementKind, readonly AncestorKind[]>> = {
  product: ['recipe', 'meal', 'plan', 'diet', 'day'],
  recipe: ['recipe', 'meal', 'plan', 'diet', 'day'],
  meal: ['plan', 'diet', 'day'],
  plan: ['diet', 'day'],
  diet: [],
};

/** What the route says of where an element of that kind is shown. */
export function readAncestor(kind: ElementKind, params: PathParams): Ancestor | undefined {
  if ((kind === 'product' || kind === 'recipe') && !params.elementId) return;
  const type = ANCESTORS[kind].find((name) => params[`${name}Id`]);
  return type && { type, id: String(params[`${type}Id`]) };
}

export function useAncestor(kind: ElementKind) {
  const { params } = useParams<Record<string, string | undefined>>();
  return useMemo(() => readAncestor(kind, params), [kind, params]);
}
