import type { ReactNode } from 'react';
import { type FlexAlignType, StyleSheet, View } from 'react-native';
import { Clickable } from '../buttons/Clickable';
import { Typography } from '../text/Typography';
import { useColors, useTheme } from '../theme/AppThemeProvider';
import type { Theme } from '../theme/theme';

interface TagProps {
  children?: ReactNode;
  role?: keyof Theme['tags']['roles'];
  type?: 'solid' | 'inverted' | 'outlined';
  align?: FlexAlignType;
  onPress?: () => void;
}

export function Tag({ children, role = 'neutral', type = 'solid', align = 'center', onPress }: TagProps) {
  const surface = useColors().base.b_1.color;
  const { default: main, inverted } = useTheme().tags.roles[role].colors;
  const look = {
    solid: { backgroundColor: main },
    inverted: { backgroundColor: inverted },
    outlined: { borderWidth: 1, borderColor: main },
  }[type];
  const style = [styles.tag, look, { alignSelf: align }];
  const label = (
    <Typography fontWeight="medium" lineHeight={24} numberOfLines={1} color={type === 'solid' ? surface : main}>
      {children}
    </Typography>
  );
  if (!onPress) return <View style={style}>{label}</View>;
  return (
    <Clickable activeOpacity={0.9} hitSlop={8} onPress={() => onPress()} style={style}>
      {label}
    </Clickable>
  );
}

const styles = StyleSheet.create({
  tag: {
    maxWidth: '100%',
    borderRadius: 8,
    paddingHorizontal: 8,
    paddingVertical: 2,
    alignItems: 'center',
    justifyContent: 'center',
  },
});
