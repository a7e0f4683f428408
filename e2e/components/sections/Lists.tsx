import { noop } from 'core';
import { Divider, SvgIcon, SvgNames, Typography, useColors } from 'halvora-components';
import { InfiniteScrollList, Loading, Search } from 'halvora-elements';
import { memo, useMemo, useState } from 'react';
import { View } from 'react-native';

interface Food {
  id: string;
  calories: number;
}

const FOODS = Array.from({ length: 10_000 }, (_, index): Food => ({ id: `Food ${index + 1}`, calories: index % 500 }));

const FoodRow = memo(function FoodRow({ item: { id, calories } }: { item: Food }) {
  const { accents, base } = useColors();
  return (
    <View style={{ backgroundColor: base.b_2.color }}>
      <View style={{ height: 64, flexDirection: 'row', alignItems: 'center', gap: 12, paddingHorizontal: 16 }}>
        <SvgIcon name={SvgNames.Leaf} height={24} color={accents.a_4.default.color} />
        <View style={{ flex: 1 }}>
          <Typography fontWeight="medium">{id}</Typography>
          <Typography size="small" role="tertiary">
            100 g
          </Typography>
        </View>
        <Typography role="secondary">{`${calories} Kcal`}</Typography>
      </View>
      <Divider type="horizontal" />
    </View>
  );
});

export function Lists() {
  const [text, setText] = useState('');
  const found = useMemo(() => FOODS.filter(({ id }) => id.includes(text)), [text]);
  return (
    <View style={{ flex: 1, gap: 12, padding: 16, paddingBottom: 0 }}>
      <Search onChange={setText} />
      <InfiniteScrollList items={found} keyField="id" Item={FoodRow} onNext={noop} footer={<Loading />} />
    </View>
  );
}
