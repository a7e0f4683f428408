import { usePreventRemove } from '@react-navigation/native';
import { useFocused, useLatest } from 'hooks';
import { useEffect } from 'react';
import { BackHandler, Platform } from 'react-native';
import { frontLayers } from './frontLayers';
import { navigationRef } from './navigationRef';

/**
 * Calls `onBackKey` when the user presses the back button of Android or the browser. Disables swiping back on iOS,
 * because that would leave the screen without calling `onBackKey`. Set `leaves` while `onBackKey` would leave the
 * screen: browsers then do that themselves, without calling it.
 */
export function useWayBack(onBackKey: () => void, leaves = false) {
  usePreventRemove(Platform.OS === 'ios', ({ data: { action } }) => {
    // This hook blocks everything that would leave the screen. Only swipes should stay blocked, which are "POP" actions
    // with a `source`. Dispatch all others again, since the app itself must be able to leave the screen.
    const isSwipe = action.type === 'POP' && !!action.source;
    if (!isSwipe) navigationRef.dispatch(action);
  });

  const isFocused = useFocused();
  const latest = useLatest(onBackKey);
  useEffect(() => {
    if (!isFocused || Platform.OS !== 'android') return;
    const subscription = BackHandler.addEventListener('hardwareBackPress', () => {
      latest.current();
      return true;
    });
    return () => subscription.remove();
  }, [isFocused, latest]);
  useEffect(
    () => (isFocused && !leaves ? frontLayers.add({ close: () => latest.current() }) : undefined),
    [isFocused, leaves, latest],
  );
}
