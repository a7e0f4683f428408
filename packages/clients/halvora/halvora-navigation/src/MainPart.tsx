import type { ReactNode } from 'react';
import { View } from 'react-native';

/**
 * Marks the focused screen as the main landmark in browsers. Phones need the plain view, because it begins below the
 * header: `KeyboardAvoidingView` measures its position in this view, and `ScreenWrapper` adds the height of the header.
 */
export const MainPart = ({ children }: { children: ReactNode }) => <View style={{ flex: 1 }}>{children}</View>;
