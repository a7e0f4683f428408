import { noop } from 'core';
import {
  Clickable,
  DraggableList,
  Radio,
  Segment,
  Slider,
  SvgNames,
  Swipeable,
  Toggle,
  Typography,
  useColors,
} from 'halvora-components';
import { useState } from 'react';
import { View } from 'react-native';
import { Samples } from '../Samples';

const DAYS = [1, 2, 3, 4].map((day) => ({ day, name: `Day ${day}` }));

export function Controls() {
  const { base, primary } = useColors();
  const [segment, setSegment] = useState('discover');
  const [page, setPage] = useState('ingredients');
  const [value, setValue] = useState(30);
  const [days, setDays] = useState(DAYS);
  const card = { padding: 16, borderRadius: 12, backgroundColor: base.b_2.color };
  return (
    <>
      <Samples title="Segment">
        <Segment
          size="small"
          selected={segment}
          onChange={setSegment}
          items={[
            { label: 'Discover', value: 'discover', iconLeft: SvgNames.Search },
            { label: 'Library', value: 'library', iconLeft: SvgNames.Bookmark },
          ]}
        />
        <Segment
          type="round"
          selected={segment}
          onChange={setSegment}
          items={[
            { label: 'Discover', value: 'discover' },
            { label: 'Everything that is your own', value: 'library' },
          ]}
        />
        <Segment
          itemsMaxWidth="compact"
          selected={segment}
          onChange={setSegment}
          items={[
            { label: 'Day', value: 'discover' },
            { label: 'All days', value: 'library' },
            { label: 'Disabled', value: 'none', disabled: true },
          ]}
        />
        <Segment
          itemsMaxWidth={90}
          selected={segment}
          onChange={setSegment}
          items={[
            { label: 'kg', value: 'discover' },
            { label: 'lb', value: 'library', color: base.b_2.color, inverted: true },
          ]}
        />
        <Segment
          view="tab"
          selected={page}
          onChange={setPage}
          items={[
            { label: 'Ingredients', value: 'ingredients' },
            { label: 'Instructions', value: 'instructions' },
          ]}
        >
          <View style={card}>
            <Typography>Oats</Typography>
          </View>
          <View style={card}>
            <Typography>Stir well.{'\n'}Let it rest.</Typography>
          </View>
        </Segment>
      </Samples>
      <Samples title={`Slider, released at ${value}`}>
        <Slider max={100} value={value} onChange={setValue} withValue aria-label="Ratio" />
      </Samples>
      <Samples title="Toggle" row>
        <Toggle active onChange={noop} text="Notifications" />
        <Toggle onChange={noop} aria-label="Off" />
        <Toggle disabled onChange={noop} aria-label="Disabled" />
        <Toggle disabled active onChange={noop} aria-label="On, disabled" />
      </Samples>
      <Samples title="Radio" row>
        <Radio selected text="Chosen" />
        <Radio text="Empty" />
        <Radio selected disabled text="Disabled" />
      </Samples>
      <Samples title="Swipeable">
        <Swipeable showsDots height="auto">
          {[1, 2, 3].map((number) => (
            <View key={number} style={{ padding: 24, backgroundColor: primary.p_10.color }}>
              <Typography>Page {number}</Typography>
            </View>
          ))}
        </Swipeable>
      </Samples>
      <Samples title="DraggableList">
        <DraggableList
          items={days}
          keyId="day"
          onChange={({ items }) => setDays(items)}
          renderItem={({ name }, drag) => (
            <Clickable onLongPress={drag} style={[card, { marginBottom: 8 }]}>
              <Typography>{name}</Typography>
            </Clickable>
          )}
        />
      </Samples>
    </>
  );
}
