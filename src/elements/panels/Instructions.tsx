import type { DietTrackerPlan } from 'documents';
import { Typography, useColors } from 'halvora-components';
import { useGetLangSet } from 'halvora-localization';
import { View } from 'react-native';

/** What a plan asks people to keep in mind. */
export function Instructions({ plan }: { plan: Pick<DietTrackerPlan, 'instructions'> }) {
  const getLangSet = useGetLangSet();
  const backgroundColor = useColors().actions.primary.default.color;
  return (
    <View style={{ gap: 12 }}>
      {plan.instructions.items.map(({ langs, description }, index) => (
        <View key={index} style={{ flexDirection: 'row', gap: 10 }}>
          <View style={{ width: 6, height: 6, borderRadius: 3, marginTop: 8, backgroundColor }} />
          <Typography role="secondary" style={{ flex: 1 }}>
            {getLangSet(langs?.description) || getLangSet(description)}
          </Typography>
        </View>
      ))}
    </View>
  );
}
