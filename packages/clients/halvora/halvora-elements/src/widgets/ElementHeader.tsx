import {
  type IconSource,
  Shadow,
  type StyleFactoryInput,
  Typography,
  useColors,
  useSetFCIcon,
  useStyles,
} from 'halvora-components';
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { ImageHeaderBlock, type ImageHeaderBlockProps } from './ImageHeaderBlock';

interface ElementHeaderProps extends ImageHeaderBlockProps {
  name: string;
  icon?: IconSource;
  iconColor?: string;
  quickActions?: ReactNode;
  /** Shown instead of the picture. */
  imageBlock?: ReactNode;
}

export function ElementHeader({ name, icon, iconColor, quickActions, imageBlock, ...picture }: ElementHeaderProps) {
  const styles = useStyles(createStyles);
  const setIcon = useSetFCIcon();
  const color = useColors().primary.default.color;
  return (
    <Shadow style={styles.card}>
      {imageBlock ?? <ImageHeaderBlock {...picture} />}
      <View style={styles.title}>
        {icon && <View style={styles.icon}>{setIcon({ Icon: icon, color: iconColor ?? color, height: 16 })}</View>}
        <Typography variant="h5" fontWeight="bold" align="center" numberOfLines={2} style={styles.name}>
          {name}
        </Typography>
      </View>
      {quickActions}
    </Shadow>
  );
}

const createStyles = ({ colors }: StyleFactoryInput) =>
  StyleSheet.create({
    card: { alignItems: 'center', gap: 16, padding: 16, borderRadius: 15, backgroundColor: colors.base.b_2.color },
    title: { maxWidth: '100%', flexDirection: 'row', alignItems: 'center', gap: 8 },
    icon: { width: 16, height: 16 },
    name: { flexShrink: 1 },
  });
