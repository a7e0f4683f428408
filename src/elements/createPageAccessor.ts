import { getOwn } from 'core';
import type { DietTrackerDay, DietTrackerPlan, DietTrackerProduct } from 'documents';
import { useParams } from 'halvora-navigation';
import { useMemo } from 'react';
import type { ElementState } from '../data/common/createElementProvider';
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

/** What a stack of screens is about, by its kind. */
const HOLDERS: Readonly<Record<AncestorKind, () => ElementState<unknown>>> = {
  day: useDayContext,
  diet: useDietContext,
  plan: usePlanContext,
  meal: useMealContext,
  recipe: useRecipeContext,
};

/** A day holds the food outside its plan, too. */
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

/** An element out of those that its holder has. */
function findHeld(kind: ElementKind, ancestor: AncestorKind, id: string | undefined, holder: unknown) {
  if (!holder) return;
  const entities =
    ancestor === 'day'
      ? getDayEntities(holder as DietTrackerDay)
      : (holder as { children: { entities: object } }).children.entities;
  return FINDERS[kind as keyof typeof FINDERS](id, entities);
}

interface Page<Kind extends ElementKind> {
  readonly kind: Kind;
  /** In whose stack of screens it is; without one it is in its own. */
  readonly ancestor?: AncestorKind;
}

interface PageElement<Element> extends ElementState<Element> {
  /** Unset while a new element is made. */
  readonly id?: string;
  /** What should hold the element is there, but without it. */
  readonly isMissing: boolean;
}

/** A food has no stack of screens: it reads itself. */
function useProduct(): PageElement<DietTrackerProduct> {
  const { productId: id, providerId } = useParams().params;
  return { ...useProductState({ itemId: id, providerId }), id, isMissing: false };
}

/** A day has one plan, whichever the address names. */
function useDayPlan(): PageElement<DietTrackerPlan> {
  const { planId: id } = useRegisterElementStackParams();
  const { item: day, ...state } = useDayContext();
  return { ...state, item: day?.plan ?? null, id, isMissing: false };
}

/** Makes the accessor of a page's element: what its stack of screens is about, or something that this holds. */
export function createPageAccessor<Kind extends ElementKind>({
  kind,
  ancestor,
}: Page<Kind>): () => PageElement<Elements[Kind]> {
  if (kind === 'product' && !ancestor) return useProduct as () => PageElement<never>;
  if (kind === 'plan' && ancestor === 'day') return useDayPlan as () => PageElement<never>;
  const holderKind = ancestor ?? (kind as AncestorKind);
  const useHolder = HOLDERS[holderKind];
  return function usePageElement() {
    const params = useRegisterElementStackParams();
    const { params: inFront } = useElementStack();
    const { item: holder, ...state } = useHolder();
    const id = params[getIdName({ kind, ancestor })];
    const item = useMemo(() => (ancestor ? findHeld(kind, ancestor, id, holder) : holder), [id, holder]);
    // Just back from another one's page, the stack still has that one.
    const isCurrent = inFront[`${holderKind}Id`] === params[`${holderKind}Id`];
    const isMissing = isCurrent && !!holder && !item;
    return { ...state, item: (item ?? null) as Elements[Kind] | null, id, isMissing };
  };
}
