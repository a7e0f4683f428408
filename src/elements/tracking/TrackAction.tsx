import type { Meal } from 'core';
import { SvgNames, useToasts } from 'halvora-components';
import { usePopupControls } from 'halvora-elements';
import { useTranslate } from 'halvora-localization';
import { useState } from 'react';
import { View } from 'react-native';
import { useTargetDay } from '../../data/day/accessors';
import { QuickAction } from '../head/ElementHead';
import type { Ingredient } from '../kinds';
import { UpdateIngredientPopup } from '../portion/UpdateIngredientPopup';
import type { PortionChoice } from '../portions';
import { TrackersPopup } from './TrackersPopup';

/** Records a food for today, as much of it as is shown. */
export function TrackAction({ ingredient, choice }: { ingredient: Ingredient; choice: PortionChoice }) {
  const { t } = useTranslate();
  const { showToast } = useToasts();
  const { dayTimestamp: timestamp, day } = useTargetDay();
  const picker = usePopupControls();
  const editor = usePopupControls();
  const [meal, setMeal] = useState<Meal>();

  const select = (chosen: Meal) => {
    setMeal(chosen);
    picker.onClose();
    editor.onOpen();
  };
  const confirm = () => {
    editor.onClose();
    showToast({ title: t('INFORMATION_UPDATED') });
  };
  return (
    <View>
      <QuickAction
        icon={SvgNames.Book}
        label={t(ingredient.kind === 'product' ? 'TRACK_FOOD' : 'TRACK_RECIPE')}
        onPress={picker.onOpen}
      />
      <TrackersPopup visible={picker.visible} onStatus={picker.onStatus} onSelect={select} onCancel={picker.onClose} />
      {meal && (
        <UpdateIngredientPopup
          key={`${meal} ${choice.portionWeight} ${choice.portionsNumber}`}
          ingredient={ingredient}
          initial={choice}
          container={{ type: 'day', timestamp, dayId: day?.id, meal }}
          visible={editor.visible && !picker.status}
          onConfirm={confirm}
          onCancel={editor.onClose}
        />
      )}
    </View>
  );
}
