import { ERRORS } from 'core';
import type { DietTrackerDay } from 'documents';
import { useParams } from 'halvora-navigation';
import { type ComponentType, type ReactNode, useMemo } from 'react';
import { useElementStack } from '../../data/common/ElementStack';
import { useProductState } from '../../data/product/accessors';
import { ElementFrame, useRegisterElementStackParams } from '../../elements/frame/ElementFrame';
import { findHeld, type HeldKind, HOLDERS } from '../../elements/holders';
import type { Elements } from '../../elements/kinds';
import type { AncestorKind, ElementKind, ElementPage } from '../../pages/elementPages';
import { IngredientsView } from '../ingredients/IngredientsView';
import { DietView } from './DietView';
import { MealView } from './MealView';
import { PlanView } from './PlanView';
import { ProductView } from './ProductView';
import { RecipeView } from './RecipeView';

/** What shows an element. */
interface View<Element> {
  /** The heights of the blocks that will come. */
  readonly placeholder: readonly number[];
  readonly render: (element: Element) => ReactNode;
}
type Views<Kind extends ElementKind> = { readonly [K in Kind]: View<Elements[K]> };

const DAYS = [313, 77, 157, 84, 84];
const VIEWS: Views<ElementKind> = {
  product: {
    placeholder: [313, 157],
    render: (product) => <ProductView key={product.id} product={product} />,
  },
  recipe: {
    placeholder: [313, 77, 157],
    render: (recipe) => <RecipeView key={recipe.id} recipe={recipe} />,
  },
  meal: { placeholder: [237, 108, 110], render: (meal) => <MealView meal={meal} /> },
  plan: { placeholder: DAYS, render: (plan) => <PlanView key={plan.id} plan={plan} /> },
  diet: { placeholder: DAYS, render: (diet) => <DietView key={diet.id} diet={diet} /> },
};

const INGREDIENTS: Views<'recipe' | 'meal'> = {
  recipe: {
    placeholder: [260, 50, 121, 84, 84],
    render: (recipe) => <IngredientsView kind="recipe" element={recipe} />,
  },
  meal: { placeholder: [237, 121, 84, 84], render: (meal) => <IngredientsView kind="meal" element={meal} /> },
};

/** The screen of an element inside another one, which holds all that there is to show. */
function createChildScreen(ancestor: AncestorKind, kind: HeldKind, { placeholder, render }: View<never>) {
  const useElement = HOLDERS[ancestor];
  return function ElementChildScreen() {
    const params = useRegisterElementStackParams();
    const { item, ...state } = useElement();
    const { params: inFront } = useElementStack();
    const child = useMemo(() => {
      const element = findHeld(kind, ancestor, params, item);
      return element && render(element as never);
    }, [params, item]);
    // Just back from another one's page, the stack still has that one.
    const isOwn = inFront[`${ancestor}Id`] === params[`${ancestor}Id`];
    const isMissing = !child && !!item && isOwn && state.resolved && !state.forkLoading;
    return (
      <ElementFrame {...state} error={state.error ?? (isMissing ? ERRORS.NOT_FOUND : null)} placeholder={placeholder}>
        {child}
      </ElementFrame>
    );
  };
}

function createOwnScreen(kind: AncestorKind, { placeholder, render }: View<never>) {
  const useElement = HOLDERS[kind];
  return function ElementScreen() {
    useRegisterElementStackParams();
    const { item, ...state } = useElement();
    return (
      <ElementFrame {...state} placeholder={placeholder}>
        {!!item && render(item as never)}
      </ElementFrame>
    );
  };
}

/** A food has no stack of screens: it reads itself. */
function ProductScreen() {
  const { productId, providerId } = useParams().params;
  const { item, ...state } = useProductState({ itemId: productId, providerId });
  return (
    <ElementFrame {...state} placeholder={VIEWS.product.placeholder}>
      {item && VIEWS.product.render(item)}
    </ElementFrame>
  );
}

const DAY_PLAN: View<DietTrackerDay> = { placeholder: DAYS, render: ({ plan }) => <PlanView plan={plan} /> };

/** The screen that shows an element, in the stack of an ancestor or its own. */
export function createViewScreen({ kind, ancestor }: ElementPage): ComponentType {
  if (!ancestor) return kind === 'product' ? ProductScreen : createOwnScreen(kind, VIEWS[kind]);
  if (ancestor === 'day' && kind === 'plan') return createOwnScreen('day', DAY_PLAN);
  return createChildScreen(ancestor, kind as HeldKind, VIEWS[kind]);
}

/** The screen that lists the ingredients of a recipe or a meal. */
export function createIngredientsScreen({ kind, ancestor }: ElementPage): ComponentType {
  const holder = kind as keyof typeof INGREDIENTS;
  const view = INGREDIENTS[holder];
  return ancestor ? createChildScreen(ancestor, holder, view) : createOwnScreen(holder, view);
}
