import { useFocused } from 'hooks';
import { type ReactNode, useLayoutEffect, useRef } from 'react';
import { View } from 'react-native';

/**
 * Marks the focused screen as the main landmark. Sets the role directly on the DOM element: if the `role` prop changed,
 * React Native Web would remount the whole screen.
 */
export function MainPart({ children }: { children: ReactNode }) {
  const part = useRef<View>(null);
  const isFocused = useFocused();
  useLayoutEffect(() => {
    const element = part.current as unknown as HTMLElement;
    if (isFocused) element.setAttribute('role', 'main');
    else element.removeAttribute('role');
  }, [isFocused]);
  return (
    <View ref={part} style={{ flex: 1 }}>
      {children}
    </View>
  );
}
