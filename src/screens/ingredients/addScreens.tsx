import { Meal } from 'core';
import { BannerScreen, InfoElement } from 'halvora-elements';
import { useParams } from 'halvora-navigation';
import { type ComponentType, useCallback } from 'react';
import { useDayContext } from '../../data/day/accessors';
import { useRegisterElementStackParams } from '../../elements/frame/ElementFrame';
import type { Ingredient, IngredientKind } from '../../elements/kinds';
import { readAncestor } from '../../elements/links';
import { useIngredientPopup } from '../../elements/portion/useIngredientPopup';
import type { IngredientContainer } from '../../elements/portion/useIngredientWrites';
import { CardsLoading, ElementSearch } from '../../elements/search/ElementSearch';
import { RecipeSearch } from '../../elements/search/RecipeSearch';

interface AddIngredientsProps {
  kind: IngredientKind;
  container: IngredientContainer;
}

/** Lets the user find food, and put it into something with a portion. */
function AddIngredients({ kind, container }: AddIngredientsProps) {
  const providerId = container.type === 'day' ? undefined : container.providerId;
  const { open, popup } = useIngredientPopup(container, { providerId });
  const choose = useCallback(
    (element: Ingredient['element']) => open({ ingredient: { kind, element } as Ingredient }),
    [kind, open],
  );
  return (
    <>
      {kind === 'product' ? <ElementSearch kind="product" onAdd={choose} /> : <RecipeSearch onAdd={choose} />}
      {popup}
    </>
  );
}

type Params = Readonly<Record<string, string | undefined>>;
type Body = ComponentType<{ kind: IngredientKind }>;

/** Adds to a day that may have nothing recorded yet. */
function AddToDate({ kind }: { kind: IngredientKind }) {
  const { timestamp, mealType } = useParams<Params>().params;
  return (
    <AddIngredients
      kind={kind}
      container={{ type: 'day', timestamp: Number(timestamp), meal: (mealType as Meal) ?? Meal.other }}
    />
  );
}

/** Adds to a meal of a recorded day. The day tells its date and, if the way here did not, which meal it is. */
function AddToDayMeal({ kind }: { kind: IngredientKind }) {
  const { mealId, type } = useRegisterElementStackParams();
  const { item: day, error } = useDayContext();
  if (!day) return error ? <InfoElement error={error} /> : <CardsLoading height={84} />;
  const slot = day.plan.meals.meals.find((entry) => entry.mealId === mealId);
  const meal = (type as Meal) ?? slot?.meal ?? Meal.other;
  return <AddIngredients kind={kind} container={{ type: 'day', timestamp: day.timestamp, dayId: day.id, meal }} />;
}

/** Adds to a meal or a recipe, which may itself be part of something. */
const addTo = (type: 'meal' | 'recipe'): Body =>
  function AddToElement({ kind }) {
    const { params } = useParams<Params>();
    const id = type === 'meal' ? params.mealId : (params.elementId ?? params.recipeId);
    const ancestor = readAncestor(type, params);
    return <AddIngredients kind={kind} container={{ type, id: id ?? '', providerId: params.providerId, ancestor }} />;
  };

const [AddToMeal, AddToRecipe] = [addTo('meal'), addTo('recipe')];

/** By the first part of the names of their screens. */
const BODIES: Readonly<Record<string, Body>> = {
  RecipeIngredients: AddToRecipe,
  RecipeChildrenRecipeIngredients: AddToRecipe,
  MealIngredients: AddToMeal,
  MealChildrenRecipeIngredients: AddToRecipe,
  PlanChildrenMealIngredients: AddToMeal,
  PlanChildrenRecipeIngredients: AddToRecipe,
  DietChildrenMealIngredients: AddToMeal,
  DietChildrenRecipeIngredients: AddToRecipe,
  DayChildrenMealIngredients: AddToMeal,
  DayChildrenRecipeIngredients: AddToRecipe,
  DayMealIngredients: AddToDayMeal,
  DayShallowMealIngredients: AddToDate,
};

const createAddScreen = (kind: IngredientKind, AddTo: Body) =>
  function AddIngredientsScreen() {
    const { forkLoading } = useDayContext();
    return (
      <BannerScreen staticScreen loading={forkLoading} topSpace={0} sideSpace={0}>
        <AddTo kind={kind} />
      </BannerScreen>
    );
  };

/** The screens that add food to whatever holds some, by their names. */
export const addIngredientsScreens: Readonly<Record<string, ComponentType>> = Object.fromEntries(
  Object.entries(BODIES).flatMap(([name, Body]) => [
    [`${name}ProductsAddScreen`, createAddScreen('product', Body)],
    [`${name}RecipesAddScreen`, createAddScreen('recipe', Body)],
  ]),
);
