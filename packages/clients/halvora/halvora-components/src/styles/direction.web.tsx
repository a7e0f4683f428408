import { type ReactNode, useSyncExternalStore } from 'react';
import { View, type ViewProps } from 'react-native';

const isRightToLeft = () => document.documentElement.dir === 'rtl';

function subscribe(onChange: () => void) {
  const observer = new MutationObserver(onChange);
  observer.observe(document.documentElement, { attributeFilter: ['dir'] });
  return () => observer.disconnect();
}

export const useRightToLeft = () => useSyncExternalStore(subscribe, isRightToLeft);

export function LayoutDirection({ children }: { children: ReactNode }) {
  const direction = { dir: useRightToLeft() ? 'rtl' : 'ltr' } as ViewProps;
  return (
    <View {...direction} style={{ flex: 1 }}>
      {children}
    </View>
  );
}
