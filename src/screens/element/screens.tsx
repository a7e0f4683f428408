import { ERRORS } from 'core';
import type { DietTrackerDay, DietTrackerDiet, DietTrackerMeal, DietTrackerPlan, DietTrackerRecipe } from 'documents';
import { useParams } from 'halvora-navigation';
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
import { ANCESTORS, type AncestorKind, type ElementKind, getScreenName, HELD } from '../../pages/elementPages';
import { IngredientsView } from '../ingredients/IngredientsView';
import { DietView } from './DietView';
import { FINDERS, HOLDERS } from './holders';
import { MealView } from './MealView';
import { PlanView } from './PlanView';
import { ProductView } from './ProductView';
import { RecipeView } from './RecipeView';

type Params = Readonly<Record<string, string | undefined>>;

/** A kind of element that is shown inside others: how it is found there, and what shows it. */
interface ChildSpec {
  /** The heights of the blocks that will come. */
  readonly placeholder: readonly number[];
  readonly draw: (params: Params, entities?: object) => ReactNode;
}

const PRODUCT = [313, 157];
const RECIPE = [313, 77, 157];
const MEAL = [237, 108, 110];
const PLAN = [313, 77, 157, 84, 84];
const RECIPE_INGREDIENTS = [260, 50, 121, 84, 84];
const MEAL_INGREDIENTS = [237, 121, 84, 84];

/** The page of a food is opened anew when it is come to with another portion. */
const getFoodKey = (id: string, { portionWeight, portionsNumber }: Params) =>
  [id, portionWeight, portionsNumber].join();

/** The elements themselves. */
const VIEWS: Readonly<Partial<Record<ElementKind, ChildSpec>>> = {
  product: {
    placeholder: PRODUCT,
    draw: (params, entities) => {
      const product = FINDERS.product(params.elementId, entities);
      return product && <ProductView key={getFoodKey(product.id, params)} product={product} />;
    },
  },
  recipe: {
    placeholder: RECIPE,
    draw: (params, entities) => {
      const recipe = FINDERS.recipe(params.elementId, entities);
      return recipe && <RecipeView key={getFoodKey(recipe.id, params)} recipe={recipe} />;
    },
  },
  meal: {
    placeholder: MEAL,
    draw: ({ mealId }, entities) => {
      const meal = FINDERS.meal(mealId, entities);
      return meal && <MealView meal={meal} />;
    },
  },
  plan: {
    placeholder: PLAN,
    draw: ({ planId }, entities) => {
      const plan = FINDERS.plan(planId, entities);
      return plan && <PlanView key={plan.id} plan={plan} />;
    },
  },
};

/** What they are made of; the meals of a plan have screens of their own. */
const PARTS: Readonly<Partial<Record<ElementKind, ChildSpec>>> = {
  recipe: {
    placeholder: RECIPE_INGREDIENTS,
    draw: ({ elementId }, entities) => {
      const recipe = FINDERS.recipe(elementId, entities);
      return recipe && <IngredientsView kind="recipe" element={recipe} />;
    },
  },
  meal: {
    placeholder: MEAL_INGREDIENTS,
    draw: ({ mealId }, entities) => {
      const meal = FINDERS.meal(mealId, entities);
      return meal && <IngredientsView kind="meal" element={meal} />;
    },
  },
};

/** The screen of an element inside another one, which holds all that there is to show. */
function createChildScreen(ancestor: AncestorKind, { placeholder, draw }: ChildSpec) {
  const { useElement, getEntities } = HOLDERS[ancestor];
  return function ElementChildScreen() {
    const params = useRegisterElementStackParams();
    const { item, ...state } = useElement();
    const { params: inFront } = useElementStack();
    const child = useMemo(() => draw(params, item ? getEntities(item as never) : undefined), [params, item]);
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

function createOwnScreen<T>(
  useElement: () => ElementState<T>,
  placeholder: readonly number[],
  draw: (item: T, params: Params) => ReactNode,
) {
  return function ElementScreen() {
    const params = useRegisterElementStackParams();
    const { item, ...state } = useElement();
    return (
      <ElementFrame {...state} placeholder={placeholder}>
        {item && draw(item, params)}
      </ElementFrame>
    );
  };
}

/** A food has no stack of screens: it reads itself. */
function ProductScreen() {
  const { params } = useParams<Params>();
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

const createChildScreens = (to: 'view' | 'parts', specs: Readonly<Partial<Record<ElementKind, ChildSpec>>>) =>
  ANCESTORS.flatMap((ancestor) =>
    HELD[ancestor].flatMap((kind) => {
      const spec = specs[kind];
      return spec ? [[getScreenName({ kind, to, ancestor }), createChildScreen(ancestor, spec)] as const] : [];
    }),
  );

/** All screens that show an element, by their names. */
export const elementScreens: Readonly<Record<string, ComponentType>> = {
  ...Object.fromEntries([...createChildScreens('view', VIEWS), ...createChildScreens('parts', PARTS)]),
  ProductScreen,
  RecipeScreen: createOwnScreen(useRecipeContext, RECIPE, (recipe: DietTrackerRecipe, params) => (
    <RecipeView key={getFoodKey(recipe.id, params)} recipe={recipe} />
  )),
  RecipeIngredientsScreen: createOwnScreen(useRecipeContext, RECIPE_INGREDIENTS, (recipe: DietTrackerRecipe) => (
    <IngredientsView kind="recipe" element={recipe} />
  )),
  MealScreen: createOwnScreen(useMealContext, MEAL, (meal: DietTrackerMeal) => <MealView meal={meal} />),
  PlanScreen: createOwnScreen(usePlanContext, PLAN, (plan: DietTrackerPlan) => <PlanView key={plan.id} plan={plan} />),
  DietScreen: createOwnScreen(useDietContext, PLAN, (diet: DietTrackerDiet) => <DietView key={diet.id} diet={diet} />),
  DayChildrenPlanScreen: createOwnScreen(useDayContext, PLAN, ({ plan }: DietTrackerDay) => <PlanView plan={plan} />),
  MealIngredientsScreen: createOwnScreen(useMealContext, MEAL_INGREDIENTS, (meal: DietTrackerMeal) => (
    <IngredientsView kind="meal" element={meal} />
  )),
};
