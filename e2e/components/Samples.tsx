import { Typography } from 'halvora-components';
import type { ReactNode } from 'react';
import { View } from 'react-native';

export const LONG_TEXT = 'Wholegrain porridge with caramelised bananas, walnuts and a spoon of cinnamon yoghurt';

interface SamplesProps {
  title: string;
  row?: boolean;
  children: ReactNode;
}

export const Samples = ({ title, row = false, children }: SamplesProps) => (
  <View style={{ gap: 8 }}>
    <Typography size="small" role="tertiary">
      {title}
    </Typography>
    <View style={row ? { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: 12 } : { gap: 12 }}>
      {children}
    </View>
  </View>
);
