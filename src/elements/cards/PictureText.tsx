import { Typography } from 'halvora-components';
import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';

interface PictureTextProps {
  /** Whether the picture behind the text is loaded. As it may be bright, the text then gets a dark background. */
  loaded: boolean;
  style?: StyleProp<ViewStyle>;
  children: ReactNode;
}

export const PictureText = ({ loaded, style, children }: PictureTextProps) => (
  <View style={[styles.ground, loaded && styles.dark, style]}>
    <Typography size="small" fontWeight="medium" role={loaded ? 'inverted' : 'secondary'}>
      {children}
    </Typography>
  </View>
);

const styles = StyleSheet.create({
  ground: { alignSelf: 'flex-start', borderRadius: 10, paddingHorizontal: 8, paddingVertical: 1 },
  dark: { backgroundColor: 'rgba(0, 0, 0, 0.5)' },
});
