import { usePreventRemove } from '@react-navigation/native';
import { useFocused, useLatest } from 'hooks';
import { useEffect } from 'react';
import { BackHandler, Platform } from 'react-native';
import { frontLayers } from './frontLayers';
import { navigationRef } from './navigationRef';

/**
 * Android's back key and the way back of browsers do what the screen says, and an iPhone's swipe no longer leaves it.
 * With `leaves`, the next step back leads out of the screen, which browsers do by themselves.
 */
export function useWayBack(onBackKey: () => void, leaves = false) {
  usePreventRemove(Platform.OS === 'ios', ({ data: { action } }) => {
    // The system's own ways back name the screen that they come from; what the app does goes on.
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
