import { SplitDivider, Typography, useTheme } from 'halvora-components';
import type { ComponentProps } from 'react';
import { StyleSheet, View } from 'react-native';

interface StepDividerProps extends Pick<ComponentProps<typeof SplitDivider>, 'power'> {
  number: number;
}

export function StepDivider({ number, power }: StepDividerProps) {
  const backgroundColor = useTheme().buttons.roles.primary.colors.default;
  return (
    <SplitDivider power={power}>
      <View style={[styles.badge, { backgroundColor }]}>
        <Typography size="small" fontWeight="bold" role="inverted">
          {number}
        </Typography>
      </View>
    </SplitDivider>
  );
}

const styles = StyleSheet.create({
  badge: { width: 28, height: 28, borderRadius: 14, alignItems: 'center', justifyContent: 'center' },
});
