import { useFocused } from 'hooks';
import { type ReactNode, useLayoutEffect, useRef } from 'react';
import { View } from 'react-native';

/** Sets the role on the DOM element. If the `role` prop changed, React Native Web would remount the whole screen. */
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
