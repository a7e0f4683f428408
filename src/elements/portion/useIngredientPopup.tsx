import { useEditPopup } from '../useEditPopup';
import { type ChosenIngredient, UpdateIngredientPopup } from './UpdateIngredientPopup';
import type { IngredientContainer, IngredientSource } from './useIngredientWrites';

export const useIngredientPopup = (container: IngredientContainer, source?: IngredientSource) =>
  useEditPopup<ChosenIngredient>((chosen, state) => (
    <UpdateIngredientPopup {...chosen} {...state} container={container} source={source} />
  ));
