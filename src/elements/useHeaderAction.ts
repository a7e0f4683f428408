import { useEventEmitters } from 'halvora-elements';
import { useFocused } from 'hooks';

/** Hears of a button in the header, but only in front: the screens below may wait for the same event. */
export const useHeaderAction = (event: string, action: () => void) =>
  void useEventEmitters(event, useFocused() ? action : undefined);
