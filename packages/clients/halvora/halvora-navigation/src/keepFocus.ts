import { navigationRef } from './navigationRef';

/** After this time, browsers have dropped the focus of a covered screen, and the new screen has its title. */
const WAIT_MS = 100;

/** Moves the focus to the title of the open screen, so that a browser's screen reader reads it out. */
export function focusTitle() {
  const titles = [...document.querySelectorAll<HTMLElement>('h1, [role=main] h2')];
  const title =
    titles.find((element) => element.getClientRects().length) ?? document.querySelector<HTMLElement>('[role=main]');
  if (!title) return;
  title.tabIndex = -1;
  title.style.outline = 'none';
  title.focus({ preventScroll: true });
}

/**
 * Browsers drop the focus when another screen covers the focused element. Moves it to the title of the new screen or, if
 * the user has come back, to the element that had it before.
 */
export function keepFocus() {
  const left = new Map<string | undefined, WeakRef<HTMLElement>>();
  const getScreen = () => (navigationRef.isReady() ? navigationRef.getCurrentRoute()?.key : undefined);
  const isLost = () => document.activeElement === document.body;
  // After the user has typed something, phones would draw an outline around the element until the next tap.
  const focusVisible = window.matchMedia('(hover: hover)').matches ? undefined : false;
  const restore = () => {
    if (document.querySelector('[aria-modal]')) return restoreLater(); // a popup keeps the focus until it is closed
    if (isLost()) left.get(getScreen())?.deref()?.focus({ preventScroll: true, focusVisible });
    if (isLost()) focusTitle();
  };
  const restoreLater = () => void setTimeout(restore, WAIT_MS);
  const remember = ({ target }: Event) => {
    const element = (target as Element).closest<HTMLElement>('a, button, input, select, textarea, [tabindex]');
    if (element && !element.closest('[aria-modal]')) left.set(getScreen(), new WeakRef(element));
  };
  document.addEventListener('focusin', remember);
  document.addEventListener('click', remember, true); // Safari doesn't focus pressed links and buttons
  navigationRef.addListener('state', restoreLater);
}
