import { useCallback, useMemo, useRef, useState } from 'react';

const LINK_MS = 1000;

/** The visibility of a popup, in the hands of its owner. */
export function usePopupControls(initial = false) {
  const [visible, setVisible] = useState(initial);
  const [status, setStatus] = useState(initial);
  const gone = useRef(!initial);
  const waiting = useRef<() => void>(undefined);

  const onOpen = useCallback(() => {
    gone.current = false;
    setVisible(true);
  }, []);
  const onClose = useCallback(() => setVisible(false), []);
  const onStatus = useCallback((shown: boolean) => {
    setStatus(shown);
    gone.current = !shown;
    if (shown) return;
    waiting.current?.();
    waiting.current = undefined;
  }, []);
  /** Closes the popup, and resolves when it has gone. Only the latest call does. */
  const onCloseAsync = useCallback(() => {
    setVisible(false);
    if (gone.current) return Promise.resolve();
    return new Promise<void>((resolve) => {
      waiting.current = resolve;
    });
  }, []);

  return useMemo(
    () => ({ visible, status, onOpen, onClose, onStatus, onCloseAsync }),
    [visible, status, onOpen, onClose, onStatus, onCloseAsync],
  );
}

export type PopupControls = ReturnType<typeof usePopupControls>;

/** Runs an action, such as a navigation, once the popup is gone that a link inside it has closed. */
export function usePopupModalNavigation(action: () => void, onOwnStatus?: (shown: boolean) => void) {
  const pressed = useRef(0);
  const onLink = useCallback(() => {
    pressed.current = Date.now();
  }, []);
  const onStatus = useCallback(
    (shown: boolean) => {
      onOwnStatus?.(shown);
      if (shown || Date.now() - pressed.current > LINK_MS) return;
      pressed.current = 0;
      action();
    },
    [action, onOwnStatus],
  );
  return { onStatus, onLink };
}
