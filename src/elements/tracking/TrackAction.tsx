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
 * one in the meal: if the meal was only planned, or if the user has changed the amount on the page.
 */
export function TrackAction({ ingredient, choice }: { ingredient: Ingredient; choice: PortionChoice }) {
  const { t } = useTranslate();
  const { dayTimestamp: timestamp } = useTargetDay();
  const { params, ancestor, providerId } = useElementPlace(ingredient.kind, ingredient.element.id);
  const { visible, onOpen, onClose } = usePopupControls();
  const [meal, setMeal] = useState<Meal>(Meal.other);
  const container = useDayContainer(timestamp, meal);
  const isSameMeal = !!ancestor && ancestor.id === container.dayId && params.type === meal;
  /** The amount that the page had when it was opened or when the user last recorded it for the same meal. */
  const [recorded, setRecorded] = useState(choice);

  const { open, popup } = useEditPopup<PortionChoice>((start, state) => (
    <UpdateIngredientPopup
      {...state}
      ingredient={ingredient}
      start={start}
      replaces={isSameMeal && !(container.isEaten && areDeepEqual(start, recorded))}
      container={container}
      source={{ ancestor, providerId }}
      onConfirm={() => {
        if (isSameMeal) setRecorded(start);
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
