import { useSyncExternalStore } from 'react';

/** The least share of the window that an on-screen keyboard takes; the browser's own bars take less. */
const KEYBOARD_SHARE = 0.25;

const view = globalThis.visualViewport;
let isVisible = false;

// A browser reports no keyboard, but it shrinks the part of the page that can be seen. Asked for while something is
// rendered, these heights would make it lay the whole page out.
view?.addEventListener('resize', () => {
  isVisible = view.height * view.scale < window.innerHeight * (1 - KEYBOARD_SHARE);
});

function subscribe(onChange: () => void) {
  view?.addEventListener('resize', onChange);
  return () => view?.removeEventListener('resize', onChange);
}

export const useKeyboardVisible = () => useSyncExternalStore(subscribe, () => isVisible);
