import { useEventEmitters } from 'halvora-elements';
import { useFocused } from 'hooks';

/**
 * Runs `action` when the user presses a button in the header. It only listens while the screen is focused, because the
 * previous screens in the stack are still mounted and may use the same event.
 */
export const useHeaderAction = (event: string, action: () => void) =>
  void useEventEmitters(event, useFocused() ? action : undefined);
