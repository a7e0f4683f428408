import { type DrawingProps, type StyleFactoryInput, Typography, useStyles } from 'halvora-components';
import type { ComponentType } from 'react';
import { StyleSheet, View } from 'react-native';

export function AverageGoal({ message, Icon }: { message: string; Icon: ComponentType<DrawingProps> }) {
  const styles = useStyles(createStyles);
  return (
    <View style={styles.card}>
      <View style={styles.icon}>
        <Icon />
      </View>
      <View style={styles.text}>
        <Typography role="secondary">{message}</Typography>
      </View>
    </View>
  );
}

const createStyles = ({ colors }: StyleFactoryInput) =>
  StyleSheet.create({
    card: {
      width: '100%',
      minHeight: 66,
      flexDirection: 'row',
      alignItems: 'center',
      gap: 15,
      paddingHorizontal: 16,
      paddingVertical: 13,
      borderRadius: 15,
      backgroundColor: colors.neutral.n_10.color,
    },
    icon: { width: 40, height: 40, alignItems: 'center', justifyContent: 'center' },
    text: { flexBasis: '65%', flexShrink: 1 },
  });
