import { createListeners } from 'core';

/** The way of a popup, from when it is asked for. It counts as open in all phases but the last. */
type Phase =
  | 'waiting' // until those before it have gone
  | 'shown'
  | 'fading' // asked to go, with its layer still there
  | 'leaving' // until it has really gone
  | 'sliding'; // the layer that an iPhone still takes away, under an id of its own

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

/** What popups know of one another: of two that change places, one has gone before the other comes. */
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
