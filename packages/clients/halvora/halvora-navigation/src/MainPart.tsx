import type { ReactNode } from 'react';
import { View } from 'react-native';

/**
 * Marks the screen in sight as the page's main part, for screen readers of browsers. Phones know no such parts, but need the
 * view: it begins below the header, and only measured from there does a screen end above the keyboard.
 */
export const MainPart = ({ children }: { children: ReactNode }) => <View style={{ flex: 1 }}>{children}</View>;
