import { useEditPopup } from '../useEditPopup';
import { type ChosenIngredient, UpdateIngredientPopup } from './UpdateIngredientPopup';
import type { IngredientContainer, IngredientSource } from './useIngredientWrites';

/** Opens the popup that puts a food into a container, or changes how much of it is there. */
export const useIngredientPopup = (container: IngredientContainer, source?: IngredientSource) =>
  useEditPopup<ChosenIngredient>((chosen, state) => (
    <UpdateIngredientPopup {...chosen} {...state} container={container} source={source} />
  ));
