import { createListeners } from 'core';

/** The phases of a popup, in their order. It counts as open in all but the last. */
type Phase =
  | 'waiting' // until those before it have gone
  | 'shown'
  | 'fading' // closed by its owner, but still to be seen
  | 'leaving' // until it has really gone
  | 'sliding'; // gone, but iOS still moves its layer away; kept under an id of its own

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

/** All popups that are open or wait to be: the next one is shown once the one before has gone. */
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
