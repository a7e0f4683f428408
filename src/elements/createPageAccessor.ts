import { getOwn } from 'core';
import type { DietTrackerDay, DietTrackerPlan, DietTrackerProduct } from 'documents';
import { useParams } from 'halvora-navigation';
import { useMemo } from 'react';
import { type ElementState, NOT_FOUND } from '../data/common/createElementProvider';
import { useElementStack, useRegisterElementStackParams } from '../data/common/ElementStack';
import { useDayContext } from '../data/day/accessors';
import { useDietContext } from '../data/diet/accessors';
import { useMealContext } from '../data/meal/accessors';
import { usePlanContext } from '../data/plan/accessors';
import { useProductState } from '../data/product/accessors';
import { useRecipeContext } from '../data/recipe/accessors';
import { type AncestorKind, type ElementKind, getIdName } from '../pages/elementPages';
import { getMealFromEntities, getPlanFromEntities, getRecipeFromEntities } from './entities';
import type { Elements } from './kinds';

const STACK_ELEMENT_HOOKS: Readonly<Record<AncestorKind, () => ElementState<unknown>>> = {
  day: useDayContext,
  diet: useDietContext,
  plan: usePlanContext,
  meal: useMealContext,
  recipe: useRecipeContext,
};

/** Returns the children of a day: those of its plan, and the food outside the plan. */
function getDayEntities({ plan, otherMeal }: DietTrackerDay): object {
  const planned = plan.children.entities;
  const others = otherMeal.children.entities;
  return {
    products: { ...others.products, ...planned.products },
    recipes: { ...others.recipes, ...planned.recipes },
    meals: otherMeal.id ? { ...planned.meals, [otherMeal.id]: otherMeal } : planned.meals,
  };
}

const FINDERS = {
  product: (id: string | undefined, entities: object): DietTrackerProduct | undefined =>
    getOwn((entities as { products?: Record<string, DietTrackerProduct> }).products, id),
  recipe: getRecipeFromEntities,
  meal: getMealFromEntities,
  plan: getPlanFromEntities,
};

function findChild(kind: ElementKind, ancestor: AncestorKind, id: string | undefined, holder: unknown) {
  if (!holder) return;
  const entities =
    ancestor === 'day'
      ? getDayEntities(holder as DietTrackerDay)
      : (holder as { children: { entities: object } }).children.entities;
  return FINDERS[kind as keyof typeof FINDERS](id, entities);
}

interface Page<Kind extends ElementKind> {
  readonly kind: Kind;
  /** The kind of element whose navigation stack contains the page. By default, this is `kind`. */
  readonly ancestor?: AncestorKind;
}

interface PageElement<Element> extends ElementState<Element> {
  /** Undefined while the user creates a new element. */
  readonly id?: string;
}

/** Loads the food of a page. All other elements are loaded by the navigation stack that contains their pages. */
function useProduct(): PageElement<DietTrackerProduct> {
  const { productId: id, providerId } = useParams().params;
  return { ...useProductState({ itemId: id, providerId }), id };
}

/**
 * Returns the day's only plan without checking its id. If the user schedules the plan again for the same day, it gets a
 * new id, but the path of its open page keeps the old one.
 */
function useDayPlan(): PageElement<DietTrackerPlan> {
  const { planId: id } = useRegisterElementStackParams();
  const { item: day, ...state } = useDayContext();
  return { ...state, item: day?.plan ?? null, id };
}

/**
 * Creates a hook that returns the element of a page. With `ancestor`, it finds the element among the ancestor's
 * children. If it isn't there, the error is `NOT_FOUND`.
 */
export function createPageAccessor<Kind extends ElementKind>({
  kind,
  ancestor,
}: Page<Kind>): () => PageElement<Elements[Kind]> {
  if (kind === 'product' && !ancestor) return useProduct as () => PageElement<never>;
  if (kind === 'plan' && ancestor === 'day') return useDayPlan as () => PageElement<never>;
  const holderKind = ancestor ?? (kind as AncestorKind);
  const useHolder = STACK_ELEMENT_HOOKS[holderKind];
  return function usePageElement() {
    const params = useRegisterElementStackParams();
    const { params: focusedParams } = useElementStack();
    const { item: holder, ...state } = useHolder();
    const id = params[getIdName({ kind, ancestor })];
    const item = useMemo(() => (ancestor ? findChild(kind, ancestor, id, holder) : holder), [id, holder]);
    // When the user comes back from the page of another element, `holder` is still that other element for a moment. It
    // doesn't contain the item of this page, but the item isn't missing.
    const isCurrent = focusedParams[`${holderKind}Id`] === params[`${holderKind}Id`];
    const isMissing = isCurrent && !!holder && !item && state.resolved && !state.forkLoading;
    const error = state.error ?? (isMissing ? NOT_FOUND : null);
    return { ...state, item: (item ?? null) as Elements[Kind] | null, id, error };
  };
}
