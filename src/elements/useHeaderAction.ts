import { useEventEmitters } from 'halvora-elements';
import { useFocused } from 'hooks';

/** Handles a button in the header while the screen is focused. The screens below it may listen for the same event. */
export const useHeaderAction = (event: string, action: () => void) =>
  void useEventEmitters(event, useFocused() ? action : undefined);
