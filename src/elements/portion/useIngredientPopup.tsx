import { useEditPopup } from '../useEditPopup';
import { type ChosenIngredient, UpdateIngredientPopup } from './UpdateIngredientPopup';
import type { IngredientContainer, IngredientSource } from './useIngredientWrites';

/** Returns the popup that adds an ingredient to a container or changes its amount, and a function that opens it. */
export const useIngredientPopup = (container: IngredientContainer, source?: IngredientSource) =>
  useEditPopup<ChosenIngredient>((chosen, state) => (
    <UpdateIngredientPopup {...chosen} {...state} container={container} source={source} />
  ));
