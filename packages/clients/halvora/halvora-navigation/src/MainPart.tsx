import type { ReactNode } from 'react';
import { View } from 'react-native';

/**
 * Contains a screen, without its header. Phones need this view: the `KeyboardAvoidingView` of `ScreenWrapper` measures
 * its position in it, and then adds the header's height. In browsers, it also marks the focused screen as the main
 * landmark.
 */
export const MainPart = ({ children }: { children: ReactNode }) => <View style={{ flex: 1 }}>{children}</View>;
