import { Button, Strip, useAnyFields, useScroll } from 'halvora-components';
import { useState } from 'react';
import { useWindowDimensions, View } from 'react-native';

interface HorizontalSelectProps<Item extends { label: string }, Path extends keyof Item> {
  items: readonly Item[];
  /** The field of an item that holds its value. */
  valuePath: Path;
  selectedValue?: Item[Path];
  onChange: (value: Item[Path]) => void;
  itemWidth: number;
  itemOffset: number;
}

/** A row of options that scrolls the selected one to the centre. */
export function HorizontalSelect<Item extends { label: string }, Path extends keyof Item>({
  items,
  valuePath,
  selectedValue,
  onChange,
  itemWidth,
  itemOffset,
}: HorizontalSelectProps<Item, Path>) {
  const window = useWindowDimensions();
  const [width, setWidth] = useState(window.width - 20);
  const { fields, onChange: choose } = useAnyFields(items, valuePath, onChange, selectedValue);
  const chosen = Math.max(
    0,
    fields.findIndex(({ selected }) => selected),
  );
  const x = Math.max(0, chosen * (itemWidth + itemOffset) - Math.floor(itemOffset / 2));
  const { setScrollRef } = useScroll(x, 0, true);
  return (
    <Strip
      ref={setScrollRef}
      gap={itemOffset}
      inset={Math.round(width / 2) - Math.round(itemWidth / 2)}
      onLayout={({ nativeEvent }) => setWidth(nativeEvent.layout.width || width)}
    >
      {fields.map((field) => (
        <View key={field.label} style={{ width: itemWidth }}>
          <Button
            full
            ghost
            selected={field.selected}
            {...(field.selected ? { type: 'round' } : { role: 'neutral', type: 'border_less', inverted: true })}
            onPress={() => choose(field[valuePath])}
          >
            {field.label}
          </Button>
        </View>
      ))}
    </Strip>
  );
}
