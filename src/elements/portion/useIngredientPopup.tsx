import { ToastTypes, useToasts } from 'halvora-components';
import { usePopupControls } from 'halvora-elements';
import { useTranslate } from 'halvora-localization';
import { useCallback, useState } from 'react';
import type { Ingredient } from '../kinds';
import type { PortionChoice } from '../portions';
import { UpdateIngredientPopup } from './UpdateIngredientPopup';
import type { IngredientContainer } from './useIngredientWrites';

interface Chosen {
  readonly ingredient: Ingredient;
  readonly portion?: PortionChoice;
  /** Each opening starts afresh. */
  readonly opening: number;
}

/** Opens the popup that puts a food into a container, or changes how much of it is there. */
export function useIngredientPopup(container: IngredientContainer) {
  const { t } = useTranslate();
  const { showToast } = useToasts();
  const { visible, onOpen, onClose } = usePopupControls();
  const [chosen, setChosen] = useState<Chosen>();

  const open = useCallback(
    (ingredient: Ingredient, portion?: PortionChoice) => {
      setChosen((before) => ({ ingredient, portion, opening: (before?.opening ?? 0) + 1 }));
      onOpen();
    },
    [onOpen],
  );
  const confirm = () => {
    onClose();
    showToast({ type: ToastTypes.success, title: t('INFORMATION_UPDATED') });
  };
  const popup = chosen && (
    <UpdateIngredientPopup
      key={chosen.opening}
      ingredient={chosen.ingredient}
      portion={chosen.portion}
      container={container}
      visible={visible}
      onConfirm={confirm}
      onCancel={onClose}
    />
  );
  return { open, popup };
}
