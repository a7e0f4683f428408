import { useCallback, useMemo, useRef, useState } from 'react';

const LINK_MS = 1000;

/** Keeps the state of a popup. Pass `onStatus` to the popup as well: `status` and `onCloseAsync` depend on it. */
export function usePopupControls(initial = false) {
  const [visible, setVisible] = useState(initial);
  const [status, setStatus] = useState(initial);
  const isClosed = useRef(!initial);
  const onClosed = useRef<() => void>(undefined);

  const onOpen = useCallback(() => {
    isClosed.current = false;
    setVisible(true);
  }, []);
  const onClose = useCallback(() => setVisible(false), []);
  const onStatus = useCallback((shown: boolean) => {
    setStatus(shown);
    isClosed.current = !shown;
    if (shown) return;
    onClosed.current?.();
    onClosed.current = undefined;
  }, []);
  /** Closes the popup, and resolves when it has finished closing. Only the promise of the latest call resolves. */
  const onCloseAsync = useCallback(() => {
    setVisible(false);
    if (isClosed.current) return Promise.resolve();
    return new Promise<void>((resolve) => {
      onClosed.current = resolve;
    });
  }, []);

  return useMemo(
    () => ({ visible, status, onOpen, onClose, onStatus, onCloseAsync }),
    [visible, status, onOpen, onClose, onStatus, onCloseAsync],
  );
}

export type PopupControls = ReturnType<typeof usePopupControls>;

/**
 * Runs `action`, such as a navigation, after the user has pressed a link in a popup and the popup has closed. Before
 * that, a new screen would open behind the popup. Pass the returned `onStatus` to the popup. When the link is pressed,
 * call the returned `onLink` and close the popup.
 */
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
