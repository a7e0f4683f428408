import { Skeleton } from 'halvora-components';
import { View } from 'react-native';

export const BlocksLoading = ({ heights }: { heights: readonly number[] }) => (
  <View style={{ gap: 12 }}>
    {heights.map((height, index) => (
      <Skeleton key={index} height={height} radius={16} />
    ))}
  </View>
);
