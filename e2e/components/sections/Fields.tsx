import {
  Checkbox,
  DatePicker,
  Dropdown,
  FilePicker,
  Form,
  FormSubmitButton,
  Input,
  InputButton,
  InputTypes,
  SvgIcon,
  SvgNames,
  useToasts,
} from 'halvora-components';
import { DateTime } from 'luxon';
import { useState } from 'react';
import { LONG_TEXT, nothing, Samples } from '../Samples';

const MEALS = ['Breakfast', 'Lunch', 'Dinner'].map((label) => ({ label, value: label }));

export const Fields = () => (
  <>
    <MealForm />
    <Samples title="Input">
      <Input name="search" size="small" iconLeft={SvgNames.Search} placeholder="Search anything" localState />
      <Input name="off" label="Disabled" value="Porridge" disabled />
      <Input name="long" label={LONG_TEXT} value={LONG_TEXT} description={LONG_TEXT} />
      <Input name="lines" label="Description" placeholder="Several lines" numberOfLines={4} />
    </Samples>
    <Samples title="Dropdown and DatePicker">
      <Dropdown name="round" label="Chosen" type="round" iconLeft={SvgNames.Leaf} values={MEALS} selected="Lunch" />
      <Dropdown name="late" label="Disabled" disabled values={MEALS} selected="Lunch" />
      <Dropdown
        name="longer"
        label={LONG_TEXT}
        description={LONG_TEXT}
        values={[{ label: LONG_TEXT, value: 1 }]}
        selected={1}
      />
      <Time />
      <DatePicker
        selected={NOON}
        onChange={nothing}
        additionalProps={{ name: 'fixed', label: 'Disabled', disabled: true }}
      />
    </Samples>
    <Samples title="Checkbox" row>
      <Checkbox name="one" label="Empty" inline />
      <Checkbox name="two" label="Chosen" inline value />
      <Checkbox aria-label="Rounded" value type="rounded" size="large" />
      <Checkbox aria-label="Disabled" value disabled />
      <Checkbox aria-label="Loading" value loading />
      <Checkbox name="lazy" label="Without a tick" lazyIcon inline reverse />
      <Checkbox name="described" label={LONG_TEXT} description={LONG_TEXT} value />
    </Samples>
  </>
);

const NOON = DateTime.utc(2026, 5, 10, 12);

function Time() {
  const [time, setTime] = useState(NOON);
  return (
    <DatePicker
      type="time"
      selected={time}
      onChange={setTime}
      additionalProps={{ name: 'time', label: 'Time', iconLeft: SvgNames.Clock, type: 'time' }}
    />
  );
}

/** A form as a screen has it, to be filled by mouse, finger or keyboard. */
function MealForm() {
  const { showToast } = useToasts();
  const [name, setName] = useState('');
  const [weight, setWeight] = useState<number>();
  const [meal, setMeal] = useState<string | number>();
  const [date, setDate] = useState<DateTime>();
  return (
    <Samples title="Form">
      <Form>
        <Input name="name" label="Name" placeholder="Enter a name" required minLength={3} onChange={setName} />
        <Input
          name="weight"
          type={InputTypes.Decimal}
          label="Portion, g"
          iconLeft={SvgNames.Weight}
          required
          max={2000}
          onChange={setWeight}
        />
        <Dropdown name="meal" label="Meal" required values={MEALS} selected={meal} onChange={setMeal} />
        <DatePicker
          selected={date}
          onChange={setDate}
          additionalProps={{
            name: 'date',
            label: 'Date',
            required: true,
            showPlaceholder: true,
            placeholderText: 'Select date',
          }}
        />
        <Input name="password" type={InputTypes.Password} label="Password" value="secret" />
        <InputButton name="chosen" label="Chosen elsewhere" placeholder="Choose" onPress={nothing} />
        <FilePicker
          name="picture"
          defaultImage={(drawing) => <SvgIcon name={SvgNames.BowlFilled} {...drawing} color="#8A51FF" />}
        />
        <FormSubmitButton
          full
          onSubmit={() => showToast({ title: [name, weight, meal, date?.toISODate()].join(', ') })}
        >
          Save
        </FormSubmitButton>
      </Form>
    </Samples>
  );
}
