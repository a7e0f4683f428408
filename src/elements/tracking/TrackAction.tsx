import { Meal } from 'core';
import { SvgNames } from 'halvora-components';
import { usePopupControls } from 'halvora-elements';
import { useTranslate } from 'halvora-localization';
import { useState } from 'react';
import { useTargetDay } from '../../data/day/accessors';
import { QuickAction } from '../head/ElementHead';
import type { Ingredient } from '../kinds';
import { useDayContainer } from '../portion/useDayContainer';
import { useIngredientPopup } from '../portion/useIngredientPopup';
import type { PortionChoice } from '../portions';
import { useElementPlace } from '../useElementPlace';
import { TrackersPopup } from './TrackersPopup';

/** A button that records a food or recipe for today. The amount is added to what was already recorded. */
export function TrackAction({ ingredient, choice }: { ingredient: Ingredient; choice: PortionChoice }) {
  const { t } = useTranslate();
  const { dayTimestamp: timestamp } = useTargetDay();
  const source = useElementPlace(ingredient.kind, ingredient.element.id);
  const { visible, onOpen, onClose } = usePopupControls();
  const [meal, setMeal] = useState<Meal>(Meal.other);
  const { open, popup } = useIngredientPopup(useDayContainer(timestamp, meal), source);

  const select = (chosen: Meal) => {
    setMeal(chosen);
    onClose();
    open({ ingredient, added: choice });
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
