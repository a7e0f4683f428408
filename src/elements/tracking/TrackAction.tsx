import { areDeepEqual, Meal } from 'core';
import { SvgNames } from 'halvora-components';
import { usePopupControls } from 'halvora-elements';
import { useTranslate } from 'halvora-localization';
import { useState } from 'react';
import { useTargetDay } from '../../data/day/accessors';
import { QuickAction } from '../head/ElementHead';
import type { Ingredient } from '../kinds';
import { UpdateIngredientPopup } from '../portion/UpdateIngredientPopup';
import { useDayContainer } from '../portion/useDayContainer';
import type { PortionChoice } from '../portions';
import { useEditPopup } from '../useEditPopup';
import { useElementPlace } from '../useElementPlace';
import { TrackersPopup } from './TrackersPopup';

/**
 * A button that records a food or recipe for today. The amount is added to what was already recorded. But if the page
 * was opened from one of today's meals, and the user records the food for the same meal, the amount can also replace the
 * one in the meal: if a plan contains the meal, or if the user has changed the amount on the page.
 */
export function TrackAction({ ingredient, choice }: { ingredient: Ingredient; choice: PortionChoice }) {
  const { t } = useTranslate();
  const { dayTimestamp: timestamp } = useTargetDay();
  const { params, ancestor, providerId } = useElementPlace(ingredient.kind, ingredient.element.id);
  const { visible, onOpen, onClose } = usePopupControls();
  const [meal, setMeal] = useState<Meal>(Meal.other);
  const container = useDayContainer(timestamp, meal);
  const isSameMeal = !!ancestor && ancestor.id === container.dayId && params.type === meal;
  /**
   * The amount in the meal from which the page was opened, as long as the page shows it. Undefined once the user has added
   * another portion: the meal then has more, and replacing it would lose the earlier portions.
   */
  const [recorded, setRecorded] = useState<PortionChoice | undefined>(choice);
  const [isConfirmed, setConfirmed] = useState(false);
  // Recording one food of a planned meal marks the whole meal as eaten, but the user may still record its other foods.
  const isPending = !isConfirmed && (container.isPlanned || !container.isEaten);
  const replaces = (start: PortionChoice) => isSameMeal && !!recorded && (isPending || !areDeepEqual(start, recorded));

  const { open, popup } = useEditPopup<PortionChoice>((start, state) => (
    <UpdateIngredientPopup
      {...state}
      ingredient={ingredient}
      start={start}
      replaces={replaces(start)}
      container={container}
      source={{ ancestor, providerId }}
      onConfirm={() => {
        if (isSameMeal) {
          setRecorded(replaces(start) ? start : undefined);
          setConfirmed(true);
        }
        state.onConfirm();
      }}
    />
  ));
  const select = (chosen: Meal) => {
    setMeal(chosen);
    onClose();
    open(choice);
  };
  return (
    <>
      <QuickAction
        icon={SvgNames.Book}
        label={t(ingredient.kind === 'product' ? 'TRACK_FOOD' : 'TRACK_RECIPE')}
        onPress={onOpen}
      />
      <TrackersPopup visible={visible} onSelect={select} onCancel={onClose} />
      {popup}
    </>
  );
}
