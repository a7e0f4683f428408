import type { Meal } from 'core';
import { useEventEmitters, usePopupControls } from 'halvora-elements';
import { getPathWithParams, useHistory } from 'halvora-navigation';
import { EMITTER_DAY_MEAL_SELECT } from '../../data/common/vocabulary';
import { useTargetDay } from '../../data/day/accessors';
import { NavigationPaths } from '../../pages/paths';
import { TrackersPopup } from './TrackersPopup';

/** When the user presses a button for recording food, this popup asks for the meal and then opens the list of foods. */
export function MainBottomActionButton() {
  const { push } = useHistory();
  const { dayTimestamp: timestamp } = useTargetDay();
  const { visible, onOpen, onClose, onStatus } = usePopupControls();
  useEventEmitters(EMITTER_DAY_MEAL_SELECT, onOpen);

  const select = (mealType: Meal) => {
    if (!visible) return; // ignore the second of two quick taps
    onClose();
    push(getPathWithParams(NavigationPaths.dayShallowMealIngredientsProductsAdd, { timestamp, mealType }), {
      type: mealType,
    });
  };
  return <TrackersPopup visible={visible} onStatus={onStatus} onSelect={select} onCancel={onClose} />;
}
