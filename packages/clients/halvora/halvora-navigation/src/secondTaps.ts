import { navigationRef } from './navigationRef';

/** Slow hands need this long for a double tap. Nobody can read a new screen within that time. */
const DOUBLE_TAP_MS = 500;
const NEAR_PX = 20;

function getName({ target }: MouseEvent) {
  const pressed = (target as Element).closest('a, button, [role]');
  return pressed?.getAttribute('aria-label') ?? pressed?.textContent;
}

/**
 * Ignores the second of two quick taps if the first one has opened another screen. Browsers show the new screen at
 * once, so the second tap would press whatever is there now. If both buttons have the same name, the second tap is not
 * ignored: a user who taps "Back" twice wants to go back twice. A popup counts as a screen, too, but there the name makes
 * no difference.
 */
export function dropSecondTaps() {
  let last:
    | { time: number; x: number; y: number; name?: string | null; screen?: string; popup: Element | null }
    | undefined;
  const onClick = (event: MouseEvent) => {
    if (!event.detail || !navigationRef.isReady()) return; // a click without `detail` comes from the keyboard
    const { timeStamp: time, clientX: x, clientY: y } = event;
    const first = last;
    const popup = (event.target as Element).closest('[aria-modal]');
    last = { time, x, y, name: getName(event), screen: navigationRef.getCurrentRoute()?.key, popup };
    if (!first || time > first.time + DOUBLE_TAP_MS || Math.hypot(x - first.x, y - first.y) > NEAR_PX) return;
    const isNewPopup = !!popup && popup !== first.popup;
    if (!isNewPopup && (last.screen === first.screen || last.name === first.name)) return;
    event.preventDefault();
    event.stopImmediatePropagation();
  };
  window.addEventListener('click', onClick, true);
}
