import { ERRORS } from 'core';
import { type RouteParams, useParams } from 'halvora-navigation';
import { type ComponentType, type ReactNode, useMemo } from 'react';
import type { ElementState } from '../../data/common/createElementProvider';
import { useElementStack } from '../../data/common/ElementStack';
import { useDayContext } from '../../data/day/accessors';
import { useDietContext } from '../../data/diet/accessors';
import { useMealContext } from '../../data/meal/accessors';
import { usePlanContext } from '../../data/plan/accessors';
import { useForkProduct, useRawProduct } from '../../data/product/accessors';
import { useRecipeContext } from '../../data/recipe/accessors';
import { ElementFrame, useRegisterElementStackParams } from '../../elements/frame/ElementFrame';
import { FINDERS, type HeldKind, HOLDERS } from '../../elements/holders';
import type { AncestorKind, ElementKind, ElementPage } from '../../pages/elementPages';
import { IngredientsView } from '../ingredients/IngredientsView';
import { DietView } from './DietView';
import { MealView } from './MealView';
import { PlanView } from './PlanView';
import { ProductView } from './ProductView';
import { RecipeView } from './RecipeView';

/** A kind of element that is shown inside others: how it is found there, and what shows it. */
interface ChildSpec {
  /** The heights of the blocks that will come. */
  readonly placeholder: readonly number[];
  readonly render: (params: RouteParams, entities?: object) => ReactNode;
}

const PRODUCT = [313, 157];
const RECIPE = [313, 77, 157];
const MEAL = [237, 108, 110];
const PLAN = [313, 77, 157, 84, 84];
const RECIPE_INGREDIENTS = [260, 50, 121, 84, 84];
const MEAL_INGREDIENTS = [237, 121, 84, 84];

/** The page of a food is opened anew when it is come to with another portion. */
const getFoodKey = (id: string, { portionWeight, portionsNumber }: RouteParams) =>
  [id, portionWeight, portionsNumber].join();

/** A page that is come to from elsewhere begins at its top, also when its screen was open already. */
const getPageKey = (params: Params) => Object.values(params).join();

/** The elements themselves, inside others. */
const VIEWS: Readonly<Record<HeldKind, ChildSpec>> = {
  product: {
    placeholder: PRODUCT,
    render: (params, entities) => {
      const product = FINDERS.product(params.elementId, entities);
      return product && <ProductView product={product} />;
    },
  },
  recipe: {
    placeholder: RECIPE,
    render: (params, entities) => {
      const recipe = FINDERS.recipe(params.elementId, entities);
      return recipe && <RecipeView recipe={recipe} />;
    },
  },
  meal: {
    placeholder: MEAL,
    render: ({ mealId }, entities) => {
      const meal = FINDERS.meal(mealId, entities);
      return meal && <MealView meal={meal} />;
    },
  },
  plan: {
    placeholder: PLAN,
    render: ({ planId }, entities) => {
      const plan = FINDERS.plan(planId, entities);
      return plan && <PlanView key={plan.id} plan={plan} />;
    },
  },
};

const INGREDIENTS: Readonly<Record<'recipe' | 'meal', ChildSpec>> = {
  recipe: {
    placeholder: RECIPE_INGREDIENTS,
    render: ({ elementId }, entities) => {
      const recipe = FINDERS.recipe(elementId, entities);
      return recipe && <IngredientsView kind="recipe" element={recipe} />;
    },
  },
  meal: {
    placeholder: MEAL_INGREDIENTS,
    render: ({ mealId }, entities) => {
      const meal = FINDERS.meal(mealId, entities);
      return meal && <IngredientsView kind="meal" element={meal} />;
    },
  },
};

/** The screen of an element inside another one, which holds all that there is to show. */
function createChildScreen(ancestor: AncestorKind, { placeholder, render }: ChildSpec) {
  const { useElement, getEntities } = HOLDERS[ancestor];
  return function ElementChildScreen() {
    const params = useRegisterElementStackParams();
    const { item, ...state } = useElement();
    const { params: inFront } = useElementStack();
    const child = useMemo(() => render(params, item ? getEntities(item as never) : undefined), [params, item]);
    // Just back from another one's page, the stack still has that one.
    const isOwn = inFront[`${ancestor}Id`] === params[`${ancestor}Id`];
    const isMissing = !child && !!item && isOwn && state.resolved && !state.forkLoading;
    return (
      <ElementFrame
        key={getPageKey(params)}
        {...state}
        error={state.error ?? (isMissing ? ERRORS.NOT_FOUND : null)}
        placeholder={placeholder}
      >
        {child}
      </ElementFrame>
    );
  };
}

function createOwnScreen<T>(
  useElement: () => ElementState<T>,
  placeholder: readonly number[],
  render: (item: T, params: RouteParams) => ReactNode,
) {
  return function ElementScreen() {
    const params = useRegisterElementStackParams();
    const { item, ...state } = useElement();
    return (
      <ElementFrame {...state} placeholder={placeholder}>
        {item && render(item, params)}
      </ElementFrame>
    );
  };
}

/** A food has no stack of screens: it reads itself. */
function ProductScreen() {
  const { params } = useParams();
  const { item, error, loading } = useRawProduct(params.productId);
  const fork = useForkProduct(params.productId, { providerId: params.providerId });
  const product = fork.item ?? item;
  return (
    <ElementFrame
      refetch={fork.refetch}
      forkLoading={fork.loading}
      loading={loading && !product}
      error={error ?? fork.error}
      placeholder={PRODUCT}
    >
      {product && <ProductView key={getFoodKey(product.id, params)} product={product} />}
    </ElementFrame>
  );
}

/** The elements themselves, in stacks of their own. */
const OWN_VIEWS: Readonly<Record<ElementKind, ComponentType>> = {
  product: ProductScreen,
  recipe: createOwnScreen(useRecipeContext, RECIPE, (recipe, params) => (
    <RecipeView key={getFoodKey(recipe.id, params)} recipe={recipe} />
  )),
  meal: createOwnScreen(useMealContext, MEAL, (meal) => <MealView meal={meal} />),
  plan: createOwnScreen(usePlanContext, PLAN, (plan) => <PlanView key={plan.id} plan={plan} />),
  diet: createOwnScreen(useDietContext, PLAN, (diet) => <DietView key={diet.id} diet={diet} />),
};

const OWN_INGREDIENTS = {
  recipe: createOwnScreen(useRecipeContext, RECIPE_INGREDIENTS, (recipe) => (
    <IngredientsView kind="recipe" element={recipe} />
  )),
  meal: createOwnScreen(useMealContext, MEAL_INGREDIENTS, (meal) => <IngredientsView kind="meal" element={meal} />),
};

const DayPlanScreen = createOwnScreen(useDayContext, PLAN, ({ plan }) => <PlanView plan={plan} />);

/** The screen that shows an element, in the stack of an ancestor or its own. */
export function createViewScreen({ kind, ancestor }: ElementPage): ComponentType {
  if (!ancestor) return OWN_VIEWS[kind];
  if (ancestor === 'day' && kind === 'plan') return DayPlanScreen;
  return createChildScreen(ancestor, VIEWS[kind as HeldKind]);
}

/** The screen that lists the ingredients of a recipe or a meal. */
export function createIngredientsScreen({ kind, ancestor }: ElementPage): ComponentType {
  const holder = kind as keyof typeof INGREDIENTS;
  return ancestor ? createChildScreen(ancestor, INGREDIENTS[holder]) : OWN_INGREDIENTS[holder];
}
