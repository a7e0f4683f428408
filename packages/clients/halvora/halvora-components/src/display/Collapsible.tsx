import { type ReactNode, useEffect, useRef, useState } from 'react';
import { Animated, Easing, StyleSheet, View } from 'react-native';
import { makeWebStyles } from '../styles/useStyles';

const DURATION_MS = 300;

/** Expands and collapses its children with an animation. Collapsed children are unmounted. */
export function Collapsible({ open, children }: { open: boolean; children?: ReactNode }) {
  const [shown, setShown] = useState(open);
  const [contentHeight, setContentHeight] = useState(0);
  const unfolded = useRef(new Animated.Value(open ? 1 : 0)).current;
  if (open && !shown) setShown(true);

  useEffect(() => {
    const fold = Animated.timing(unfolded, {
      toValue: open ? 1 : 0,
      duration: DURATION_MS,
      easing: Easing.bezier(0.2, 0, 0, 1),
      useNativeDriver: false,
    });
    fold.start(({ finished }) => {
      if (finished && !open) setShown(false);
    });
    return () => fold.stop();
  }, [open, unfolded]);

  if (!shown) return null;
  const height = unfolded.interpolate({ inputRange: [0, 1], outputRange: [0, contentHeight] });
  return (
    <Animated.View style={[styles.window, { height }]}>
      <View style={styles.content} onLayout={({ nativeEvent }) => setContentHeight(nativeEvent.layout.height)}>
        {children}
      </View>
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  window: {
    width: '100%',
    overflow: 'hidden',
    // With `overflow: hidden`, browsers could scroll the content while it expands, for example when the focus moves to a
    // row that is still hidden. All rows would jump, and a tap at that moment would miss its target.
    ...makeWebStyles({ overflow: 'clip' }),
  },
  content: { position: 'absolute', top: 0, start: 0, end: 0 },
});
