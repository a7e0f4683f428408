import { ERRORS, Meal } from 'core';
import { BannerScreen, InfoElement } from 'halvora-elements';
import { useParams } from 'halvora-navigation';
import { type ComponentType, useCallback } from 'react';
import { useRegisterElementStackParams } from '../../data/common/ElementStack';
import { useDayContext } from '../../data/day/accessors';
import { createPageAccessor } from '../../elements/createPageAccessor';
import { useDayEnd } from '../../elements/frame/useDayEnd';
import type { Ingredient, IngredientKind } from '../../elements/kinds';
import { useDayContainer } from '../../elements/portion/useDayContainer';
import { useIngredientPopup } from '../../elements/portion/useIngredientPopup';
import type { IngredientContainer } from '../../elements/portion/useIngredientWrites';
import { CardsLoading, ElementSearch } from '../../elements/search/ElementSearch';
import { RecipeSearch } from '../../elements/search/RecipeSearch';
import { useElementPlace } from '../../elements/useElementPlace';
import type { AncestorKind, IngredientsPlace } from '../../pages/elementPages';
import { withGroupParams } from '../../pages/groupParams';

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

type Body = ComponentType<{ kind: IngredientKind }>;

/** Adds to a meal of a date. */
function AddToSlot({ kind, timestamp, meal }: { kind: IngredientKind; timestamp: number; meal: Meal }) {
  return <AddIngredients kind={kind} container={useDayContainer(timestamp, meal)} />;
}

/** Adds to a day that may have nothing recorded yet. */
function AddToDate({ kind }: { kind: IngredientKind }) {
  const { timestamp, mealType } = useParams().params;
  useDayEnd();
  return <AddToSlot kind={kind} timestamp={Number(timestamp)} meal={(mealType as Meal) ?? Meal.other} />;
}

/** Adds to a meal of a recorded day. The day tells its date and, if the way here did not, which meal it is. */
function AddToDayMeal({ kind }: { kind: IngredientKind }) {
  const { mealId, type } = useRegisterElementStackParams();
  const { item: day, error } = useDayContext();
  if (!day) return error ? <InfoElement error={error} /> : <CardsLoading height={84} />;
  const slot = day.plan.meals.meals.find((entry) => entry.mealId === mealId);
  const meal = (type as Meal) ?? slot?.meal ?? Meal.other;
  return <AddToSlot kind={kind} timestamp={day.timestamp} meal={meal} />;
}

/** Adds to a meal or a recipe, which may itself be part of something. */
function addTo(type: 'meal' | 'recipe', holder?: AncestorKind): Body {
  const useElement = createPageAccessor({ kind: type, ancestor: holder });
  return function AddToElement({ kind }) {
    const { id = '', item, isMissing, resolved, refetch, ...state } = useElement();
    const { ancestor, providerId } = useElementPlace(type, id);
    // Just back from another one's page, the stack still has that one.
    const ingredients = resolved && item?.id === id ? item.ingredients : undefined;
    const error = state.error ?? (resolved && isMissing ? ERRORS.NOT_FOUND : null);
    return (
      <AddIngredients
        kind={kind}
        container={{ type, id, providerId, ancestor, ingredients, error, onRetry: refetch }}
      />
    );
  };
}

function getBody(place: IngredientsPlace): Body {
  if (place === 'dayMeal') return AddToDayMeal;
  if (place === 'dayShallowMeal') return AddToDate;
  return addTo(place.kind as 'meal' | 'recipe', place.ancestor);
}

/** The screen that adds foods, or recipes, to whatever holds some. */
export function createAddScreen(kind: IngredientKind, place: IngredientsPlace) {
  const AddTo = getBody(place);
  return withGroupParams(function AddIngredientsScreen() {
    const { forkLoading } = useDayContext();
    return (
      <BannerScreen staticScreen avoidKeyboard loading={forkLoading} topSpace={0} sideSpace={0}>
        <AddTo kind={kind} />
      </BannerScreen>
    );
  });
}
