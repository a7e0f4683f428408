import { type ComponentType, type ReactNode, useMemo } from 'react';
import { createPageAccessor } from '../../elements/createPageAccessor';
import { ElementFrame } from '../../elements/frame/ElementFrame';
import type { Elements } from '../../elements/kinds';
import type { ElementKind, ElementPage } from '../../pages/elementPages';
import { DietPlansView } from '../composition/DietPlansView';
import { PlanMealsView } from '../composition/PlanMealsView';
import { IngredientsView } from '../ingredients/IngredientsView';
import { DietView } from './DietView';
import { MealView } from './MealView';
import { PlanView } from './PlanView';
import { ProductView } from './ProductView';
import { RecipeView } from './RecipeView';

interface View<Element> {
  /** The heights of the skeleton blocks that are shown during loading. */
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

/**
 * Has no `key`, unlike `VIEWS.plan`. The user can schedule the plan again for the same day, which gives it a new id. A
 * remount would then close the popup for scheduling before it has finished.
 */
const DAY_PLAN: View<Elements['plan']> = { placeholder: DAYS, render: (plan) => <PlanView plan={plan} /> };

const PARTS: Views<Exclude<ElementKind, 'product'>> = {
  recipe: {
    placeholder: [260, 50, 121, 84, 84],
    render: (recipe) => <IngredientsView kind="recipe" element={recipe} />,
  },
  meal: { placeholder: [237, 121, 84, 84], render: (meal) => <IngredientsView kind="meal" element={meal} /> },
  plan: { placeholder: [237, 121, 24, 200], render: (plan) => <PlanMealsView plan={plan} /> },
  diet: { placeholder: [237, 121, 24, 205], render: (diet) => <DietPlansView diet={diet} /> },
};

function getView({ kind, to, ancestor }: ElementPage): View<never> {
  if (to === 'parts') return PARTS[kind as keyof typeof PARTS];
  return kind === 'plan' && ancestor === 'day' ? DAY_PLAN : VIEWS[kind];
}

/** Creates the screen that shows an element or, if `page.to` is "parts", lists its ingredients, meals or plans. */
export function createViewScreen(page: ElementPage): ComponentType {
  const { placeholder, render } = getView(page);
  const useElement = createPageAccessor(page);
  return function ElementScreen() {
    const { item, ...state } = useElement();
    const view = useMemo(() => item && render(item as never), [item]);
    return (
      <ElementFrame {...state} placeholder={placeholder}>
        {view}
      </ElementFrame>
    );
  };
}
