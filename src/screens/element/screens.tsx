import { ERRORS } from 'core';
import { type ComponentType, type ReactNode, useMemo } from 'react';
import { useElementStack } from '../../data/common/ElementStack';
import { createPageAccessor } from '../../elements/createPageAccessor';
import { ElementFrame } from '../../elements/frame/ElementFrame';
import type { Elements } from '../../elements/kinds';
import type { ElementKind, ElementPage } from '../../pages/elementPages';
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

function createScreen({ kind, ancestor }: ElementPage, { placeholder, render }: View<never>) {
  const useElement = createPageAccessor({ kind, ancestor });
  return function ElementScreen() {
    const { item, params, isMissing, ...state } = useElement();
    const { params: inFront } = useElementStack();
    const view = useMemo(() => item && render(item as never), [item]);
    // Just back from another one's page, the stack still has that one.
    const isOwn = inFront[`${ancestor}Id`] === params[`${ancestor}Id`];
    const isNotFound = isMissing && isOwn && state.resolved && !state.forkLoading;
    return (
      <ElementFrame {...state} error={state.error ?? (isNotFound ? ERRORS.NOT_FOUND : null)} placeholder={placeholder}>
        {view}
      </ElementFrame>
    );
  };
}

/** Without a key: whoever schedules it anew puts another plan in its place, and goes on from there. */
const DAY_PLAN: View<Elements['plan']> = { placeholder: DAYS, render: (plan) => <PlanView plan={plan} /> };

/** The screen that shows an element, in the stack of an ancestor or its own. */
export const createViewScreen = (page: ElementPage): ComponentType =>
  createScreen(page, page.kind === 'plan' && page.ancestor === 'day' ? DAY_PLAN : VIEWS[page.kind]);

/** The screen that lists the ingredients of a recipe or a meal. */
export const createIngredientsScreen = (page: ElementPage): ComponentType =>
  createScreen(page, INGREDIENTS[page.kind as keyof typeof INGREDIENTS]);
