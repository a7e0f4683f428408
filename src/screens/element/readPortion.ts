import type { PathParams } from 'halvora-navigation';
import type { PortionChoice } from '../../elements/portions';

/** Returns the portion that a link specifies, or `undefined` if it specifies none. */
export function readPortion({ portionWeight, portionsNumber }: PathParams): PortionChoice | undefined {
  const choice = { portionWeight: Number(portionWeight), portionsNumber: Number(portionsNumber) };
  return choice.portionWeight > 0 && choice.portionsNumber > 0 ? choice : undefined;
}
