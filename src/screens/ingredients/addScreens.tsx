import { Meal } from 'core';
import { BannerScreen, InfoElement } from 'halvora-elements';
import { useParams } from 'halvora-navigation';
import { type ComponentType, memo, useCallback } from 'react';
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

interface SearchProps {
  kind: IngredientKind;
  onAdd: (element: Ingredient['element']) => void;
}

/** Memoized, because the container changes several times when an ingredient is added. */
const Search = memo(({ kind, onAdd }: SearchProps) =>
  kind === 'product' ? <ElementSearch kind="product" onAdd={onAdd} /> : <RecipeSearch onAdd={onAdd} />,
);

function AddIngredients({ kind, container }: AddIngredientsProps) {
  const providerId = container.type === 'day' ? undefined : container.providerId;
  const { open, popup } = useIngredientPopup(container, { providerId });
  const choose = useCallback(
    (element: Ingredient['element']) => open({ ingredient: { kind, element } as Ingredient }),
    [kind, open],
  );
  return (
    <>
      <Search kind={kind} onAdd={choose} />
      {popup}
    </>
  );
}

type Body = ComponentType<{ kind: IngredientKind }>;

function AddToSlot({ kind, timestamp, meal }: { kind: IngredientKind; timestamp: number; meal: Meal }) {
  return <AddIngredients kind={kind} container={useDayContainer(timestamp, meal)} />;
}

/** Adds ingredients to a meal of a date. There may be no day document for this date yet. */
function AddToDate({ kind }: { kind: IngredientKind }) {
  const { timestamp, mealType } = useParams().params;
  useDayEnd();
  return <AddToSlot kind={kind} timestamp={Number(timestamp)} meal={(mealType as Meal) ?? Meal.other} />;
}

/** Adds ingredients to a meal of an existing day. If the path has no `type`, the day's plan tells which meal it is. */
function AddToDayMeal({ kind }: { kind: IngredientKind }) {
  const { mealId, type } = useRegisterElementStackParams();
  const { item: day, error } = useDayContext();
  if (!day) return error ? <InfoElement error={error} /> : <CardsLoading height={84} />;
  const slot = day.plan.meals.meals.find((entry) => entry.mealId === mealId);
  const meal = (type as Meal) ?? slot?.meal ?? Meal.other;
  return <AddToSlot kind={kind} timestamp={day.timestamp} meal={meal} />;
}

/** Creates a component that adds ingredients to a meal or recipe, which can be inside another element (`holder`). */
function addTo(type: 'meal' | 'recipe', holder?: AncestorKind): Body {
  const useElement = createPageAccessor({ kind: type, ancestor: holder });
  return function AddToElement({ kind }) {
    const { id = '', item, error, resolved, refetch } = useElement();
    const { ancestor, providerId } = useElementPlace(type, id);
    // When the user comes back from the page of another element, `item` is still that element for a moment.
    const ingredients = resolved && item?.id === id ? item.ingredients : undefined;
    return (
      <AddIngredients
        kind={kind}
        container={{ type, id, providerId, ancestor, ingredients, error, onRetry: refetch }}
      />
    );
  };
}

function getBody(place: IngredientsPlace): Body {
  if (place === 'dayShallowMeal') return AddToDate;
  if (place === 'dayMeal' || (place.kind === 'meal' && place.ancestor === 'day')) return AddToDayMeal;
  return addTo(place.kind as 'meal' | 'recipe', place.ancestor);
}

/** Creates the screen that adds foods or recipes to a meal, a recipe or a day. */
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
