import { noop } from 'core';
import {
  Checkbox,
  DatePicker,
  Dropdown,
  FilePicker,
  Form,
  FormContext,
  FormSubmitButton,
  Input,
  InputButton,
  InputTypes,
  SvgIcon,
  SvgNames,
  Typography,
  useToasts,
} from 'halvora-components';
import { DateTime } from 'luxon';
import { type ReactNode, useContext, useEffect, useState } from 'react';
import { LONG_TEXT, Samples } from '../Samples';

const MEALS = ['Breakfast', 'Lunch', 'Dinner'].map((label) => ({ label, value: label }));

export const Fields = () => (
  <>
    <MealForm />
    <Samples title="Input">
      <Input size="small" kind="round" iconLeft={SvgNames.Search} placeholder="Search anything" localState />
      <Input size="medium" iconRight={SvgNames.Edit} label="Medium" value="Porridge" />
      <Input
        size="large"
        type={InputTypes.Number}
        label="Large"
        value={250}
        additional={<Typography style={{ marginEnd: 14 }}>g</Typography>}
      />
      <Input label="Disabled" value="Porridge" disabled />
      <Input label={LONG_TEXT} required value={LONG_TEXT} description={LONG_TEXT} />
      <Input label="Description" placeholder="Several lines" numberOfLines={4} />
      <Input label="Long description" value={`${LONG_TEXT}\n${LONG_TEXT}`} numberOfLines={4} />
    </Samples>
    <Samples title="Failed">
      <WithError>
        <Input name="failed" label="Text" required description="As it stands on the package" />
      </WithError>
      <WithError>
        <Input name="failed" label="Number" type={InputTypes.Number} value={3000} max={2000} />
      </WithError>
      <WithError>
        <Dropdown name="failed" label="Choice" required values={MEALS} />
      </WithError>
      <WithError>
        <InputButton name="failed" label="Button" required placeholder="Choose" onPress={noop} />
      </WithError>
      <WithError>
        <Checkbox name="failed" label="I agree" required inline reverse />
      </WithError>
    </Samples>
    <Samples title="InputButton">
      <InputButton label="Chosen" iconLeft={SvgNames.Calendar} value={LONG_TEXT} onPress={noop} />
      <InputButton label="Disabled" value="Porridge" disabled onPress={noop} />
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
        onChange={noop}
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

const WithError = ({ children }: { children: ReactNode }) => (
  <Form>
    {children}
    <ValidateOnMount />
  </Form>
);

function ValidateOnMount() {
  const { validate } = useContext(FormContext);
  useEffect(() => void validate(), [validate]);
  return null;
}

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
        <InputButton name="chosen" label="Chosen elsewhere" placeholder="Choose" onPress={noop} />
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
