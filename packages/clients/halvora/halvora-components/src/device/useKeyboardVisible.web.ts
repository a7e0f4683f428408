import { useSyncExternalStore } from 'react';

/** The minimum fraction of the window that an on-screen keyboard covers. Browser toolbars cover less. */
const KEYBOARD_SHARE = 0.25;

const view = globalThis.visualViewport;
let isVisible = false;

// Browsers don't report the keyboard, but it shrinks the visual viewport. Read the heights here and not while
// rendering, where they would force a layout of the whole page.
view?.addEventListener('resize', () => {
  isVisible = view.height * view.scale < window.innerHeight * (1 - KEYBOARD_SHARE);
});

function subscribe(onChange: () => void) {
  view?.addEventListener('resize', onChange);
  return () => view?.removeEventListener('resize', onChange);
}

export const useKeyboardVisible = () => useSyncExternalStore(subscribe, () => isVisible);
