import { ToastDurations, ToastTypes, useToasts } from 'halvora-components';
import { useTranslate } from 'halvora-localization';
import { Fragment, type ReactNode, useCallback, useState } from 'react';

interface EditPopupState {
  readonly visible: boolean;
  /** Called once the change is saved. */
  readonly onConfirm: () => void;
  readonly onCancel: () => void;
}

/**
 * Returns a popup that edits an item, and a function that opens it. The popup is mounted anew each time it opens, so
 * that it doesn't keep its previous state.
 */
export function useEditPopup<Chosen>(render: (chosen: Chosen, state: EditPopupState) => ReactNode) {
  const { t } = useTranslate();
  const { showToast } = useToasts();
  const [opened, setOpened] = useState<{ chosen: Chosen; opening: number; visible: boolean }>();

  const open = useCallback(
    (chosen: Chosen) => setOpened((before) => ({ chosen, opening: (before?.opening ?? 0) + 1, visible: true })),
    [],
  );
  // Close only this popup. On a slow connection, the user may have opened the next one when the response arrives.
  const onCancel = () => setOpened((now) => now && { ...now, visible: now.visible && now.opening !== opened?.opening });
  const onConfirm = () => {
    onCancel();
    // The toast covers the button that adds the next food, so it has to disappear soon.
    showToast({ type: ToastTypes.success, title: t('INFORMATION_UPDATED'), duration: ToastDurations.short });
  };
  const popup = opened && (
    <Fragment key={opened.opening}>{render(opened.chosen, { visible: opened.visible, onConfirm, onCancel })}</Fragment>
  );
  return { open, popup };
}
