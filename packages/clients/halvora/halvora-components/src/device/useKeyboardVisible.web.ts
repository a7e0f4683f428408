import { useSyncExternalStore } from 'react';

/** The least share of the window that an on-screen keyboard takes; the browser's own bars take less. */
const KEYBOARD_SHARE = 0.25;

// A browser reports no keyboard, but it shrinks the part of the page that can be seen.
function isVisible() {
  const view = window.visualViewport;
  return !!view && view.height * view.scale < window.innerHeight * (1 - KEYBOARD_SHARE);
}

function subscribe(onChange: () => void) {
  window.visualViewport?.addEventListener('resize', onChange);
  return () => window.visualViewport?.removeEventListener('resize', onChange);
}

export const useKeyboardVisible = () => useSyncExternalStore(subscribe, isVisible);
