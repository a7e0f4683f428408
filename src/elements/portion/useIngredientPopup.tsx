import { ToastTypes, useToasts } from 'halvora-components';
import { usePopupControls } from 'halvora-elements';
import { useTranslate } from 'halvora-localization';
import { useCallback, useState } from 'react';
import { type ChosenIngredient, UpdateIngredientPopup } from './UpdateIngredientPopup';
import type { IngredientContainer, IngredientSource } from './useIngredientWrites';

/** Opens the popup that puts a food into a container, or changes how much of it is there. */
export function useIngredientPopup(container: IngredientContainer, source?: IngredientSource) {
  const { t } = useTranslate();
  const { showToast } = useToasts();
  const { visible, onOpen, onClose } = usePopupControls();
  const [chosen, setChosen] = useState<ChosenIngredient>();
  /** Each opening starts afresh. */
  const [opening, setOpening] = useState(0);

  const open = useCallback(
    (choice: ChosenIngredient) => {
      setChosen(choice);
      setOpening((count) => count + 1);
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
      key={opening}
      {...chosen}
      container={container}
      source={source}
      visible={visible}
      onConfirm={confirm}
      onCancel={onClose}
    />
  );
  return { open, popup };
}
