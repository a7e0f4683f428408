import { createListeners } from 'core';

/**
 * The phases of a popup, in order. After "leaving", the popup is removed from `phases`. Until then, the app opens no
 * other popup by itself.
 */
type Phase =
  | 'waiting' // until other popups have finished closing
  | 'shown'
  | 'fading' // closed, but still fading out
  | 'leaving' // hidden, but its `onStatus` callback has not been called yet
  // iOS is still dismissing the modal of a closed popup, and can't show another one yet. This is stored under a second
  // id (`layer` in `usePopupTransition`), because the popup itself may already be waiting to open again.
  | 'sliding';

const phases = new Map<string, Phase>();
const { subscribe, notify } = createListeners();

const isAny = (...some: Phase[]) => [...phases.values()].some((phase) => some.includes(phase));

function isShown(id: string) {
  const phase = phases.get(id);
  return phase === 'shown' || phase === 'fading';
}

function set(id: string, phase?: Phase) {
  if (phases.get(id) === phase) return;
  if (phase) phases.set(id, phase);
  else phases.delete(id);
  if (!isAny('fading', 'leaving', 'sliding'))
    for (const [next, its] of phases) if (its === 'waiting') phases.set(next, 'shown');
  notify();
}

/**
 * Keeps track of all popups. A popup that is opened while another one is closing waits until that has closed, because
 * iOS can't show a modal while it dismisses another.
 */
export const openPopups = {
  subscribe,
  isShown,
  isAwaited: () => isAny('waiting'),
  count: () => [...phases.values()].filter((phase) => phase !== 'sliding').length,
  open: (id: string) => set(id, isShown(id) ? 'shown' : 'waiting'),
  close: (id: string) => set(id, isShown(id) ? 'fading' : undefined),
  remove: (id: string) => set(id),
  set,
};
