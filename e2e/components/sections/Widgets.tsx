import { noop } from 'core';
import { SvgNames, useColors } from 'halvora-components';
import {
  AverageGoal,
  Community,
  ElementHeader,
  HorizontalSelect,
  ImageHeaderBlock,
  InlineHint,
  PibboCooking,
  PibboThinking,
  ProgressCard,
  QuickActionsBlock,
  Version,
} from 'halvora-elements';
import { useState } from 'react';
import { LONG_TEXT, Samples } from '../Samples';

const WEIGHTS = [50, 100, 150, 200, 250, 300].map((weight) => ({ label: `${weight} g`, weight }));

export function Widgets() {
  const [weight, setWeight] = useState(150);
  const red = useColors().states.error.color;
  const actions = [
    { name: 'Track food', icon: SvgNames.Plus, action: noop },
    { name: 'Schedule', icon: SvgNames.Calendar, action: noop, loading: true },
    { name: 'Remove it for good', icon: SvgNames.Trash, action: noop, color: red },
  ];
  return (
    <>
      <Samples title="ElementHeader">
        <ElementHeader
          name={LONG_TEXT}
          icon={SvgNames.VerifiedStatus}
          DefaultImage={PibboCooking}
          quickActions={<QuickActionsBlock actions={actions} />}
        />
      </Samples>
      <Samples title="ImageHeaderBlock">
        <ImageHeaderBlock full previewUrl="http://127.0.0.1:1/none.png" DefaultImage={PibboCooking} />
      </Samples>
      <Samples title="QuickActionsBlock">
        <QuickActionsBlock actions={actions.slice(0, 2)} />
      </Samples>
      <Samples title="HorizontalSelect">
        <HorizontalSelect
          items={WEIGHTS}
          valuePath="weight"
          selectedValue={weight}
          onChange={setWeight}
          itemWidth={90}
          itemOffset={10}
        />
      </Samples>
      <Samples title="ProgressCard">
        <ProgressCard Icon={PibboCooking} title={LONG_TEXT} additional="2000 Kcal" day={3} days={7} />
      </Samples>
      <Samples title="AverageGoal">
        <AverageGoal Icon={() => <PibboThinking height={40} />} message={LONG_TEXT} />
      </Samples>
      <Samples title="InlineHint">
        <InlineHint Icon={PibboThinking} message="Sign up to save your data" />
      </Samples>
      <Samples title="Community">
        <Community currentApp="dietTracker" />
        <Community apps={['water', 'habits']} />
      </Samples>
      <Samples title="Version">
        <Version />
      </Samples>
    </>
  );
}
