import { usePreventRemove } from '@react-navigation/native';
import { useFocused, useLatest } from 'hooks';
import { useEffect } from 'react';
import { BackHandler, Platform } from 'react-native';
import { navigationRef } from './navigationRef';

/** Android's back key does what the screen says, and an iPhone's swipe no longer leaves it. */
export function useWayBack(onBackKey: () => void) {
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
}
