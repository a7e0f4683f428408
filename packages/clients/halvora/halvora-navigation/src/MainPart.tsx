import type { ReactNode } from 'react';
import { View } from 'react-native';

/**
 * Contains a screen, without its header. Without this view, the `KeyboardAvoidingView` of `ScreenWrapper` would count
 * the header's height twice on phones, and leave a gap above the keyboard. The version for browsers,
 * `MainPart.web.tsx`, marks the main landmark.
 */
export const MainPart = ({ children }: { children: ReactNode }) => <View style={{ flex: 1 }}>{children}</View>;
