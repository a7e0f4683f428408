import { useColorScheme, useColors } from 'halvora-components';
import { useCallback, useMemo, useState } from 'react';
import { Animated, type NativeScrollEvent, type NativeSyntheticEvent } from 'react-native';

/** Screens with an animated header bind the position of their scroll view to this value. */
const headerValue = new Animated.Value(0);

const FADE = {
  light: ['rgba(255, 255, 255, 0)', 'rgba(255, 255, 255, 0.7)'],
  dark: ['rgba(0, 0, 0, 0)', 'rgba(0, 0, 0, 0.5)'],
} as const;

/** Returns the values for a header that fades in on scrolling, and for a picture that scrolls slower than the page. */
export function useAnimatedHeader() {
  const { isDarkMode } = useColorScheme();
  const ground = useColors().base.b_2.color;
  const [scrolled, setScrolled] = useState(0);
  const [scrollY] = useState(() => new Animated.Value(0));

  const onScroll = useCallback(
    ({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) => {
      const { y } = nativeEvent.contentOffset;
      setScrolled(y);
      scrollY.setValue(y > 0 ? -y / 3 : 0);
    },
    [scrollY],
  );
  const headerInterpolate = useMemo(
    () =>
      headerValue.interpolate({
        inputRange: [0, 5, 30, 10_000],
        outputRange: [...FADE[isDarkMode ? 'dark' : 'light'], ground, ground],
      }),
    [isDarkMode, ground],
  );
  return useMemo(
    () => ({ headerValue, headerInterpolate, scrolled, onScroll, scrollY }),
    [headerInterpolate, scrolled, onScroll, scrollY],
  );
}
