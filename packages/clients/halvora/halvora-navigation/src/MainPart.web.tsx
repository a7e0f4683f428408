import { useFocused } from 'hooks';
import { type ReactNode, useLayoutEffect, useRef } from 'react';
import { View } from 'react-native';

/** Set on the element itself: a `role` that changes would make another element, and all in it anew. */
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
