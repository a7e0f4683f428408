import type { ReactNode } from 'react';
import { View } from 'react-native';

/**
 * The screen that the user sees, for who reads a page by its parts; phones know no such parts. There it begins below the
 * header, as what ends above the keyboard takes for granted.
 */
export const MainPart = ({ children }: { children: ReactNode }) => <View style={{ flex: 1 }}>{children}</View>;
