import { Skeleton } from 'halvora-components';
import { View } from 'react-native';

/** Placeholders of the given heights, shown while a page loads. */
export const BlocksLoading = ({ heights }: { heights: readonly number[] }) => (
  <View style={{ gap: 12 }}>
    {heights.map((height, index) => (
      <Skeleton key={index} height={height} radius={16} />
    ))}
  </View>
);
