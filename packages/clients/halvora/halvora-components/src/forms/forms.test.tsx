import { fireEvent, render, screen } from '@testing-library/react-native';
import {
  Checkbox,
  Form,
  FormSubmitButton,
  Input,
  InputButton,
  InputTypes,
  invalid,
  ToastProvider,
  useFormField,
} from 'halvora-components';
import type { ComponentProps, ReactNode } from 'react';
import { TextInput } from 'react-native';

const WARNING = 'Validation error, please check your data';
const REQUIRED = 'This field is required';

const onSubmit = jest.fn();
beforeEach(() => onSubmit.mockClear());

function renderForm(fields: ReactNode, props: Omit<ComponentProps<typeof Form>, 'children'> = {}) {
  render(
    <ToastProvider>
      <Form {...props}>
        {fields}
        <FormSubmitButton onSubmit={onSubmit}>Save</FormSubmitButton>
      </Form>
    </ToastProvider>,
  );
}
const submit = () => fireEvent.press(screen.getByRole('button', { name: 'Save' }));

it('validates the last edited field last, and submits when all are valid', () => {
  renderForm(
    <>
      <Input name="a" label="A" required />
      <Input name="b" label="B" required description="About B" />
    </>,
  );
  submit();
  screen.getByText(REQUIRED);
  screen.getByText('About B');
  screen.getByText(WARNING);

  fireEvent.changeText(screen.getByLabelText('A'), 'x');
  expect(screen.queryByText(REQUIRED)).toBeNull();
  fireEvent.changeText(screen.getByLabelText('A'), '');
  submit();
  expect(screen.queryByText('About B')).toBeNull(); // the error message has replaced it
  expect(onSubmit).not.toHaveBeenCalled();

  fireEvent.changeText(screen.getByLabelText('A'), 'x');
  fireEvent.changeText(screen.getByLabelText('B'), 'y');
  submit();
  expect(onSubmit).toHaveBeenCalledTimes(1);
});

it.each<[string, ComponentProps<typeof Input>, string | undefined]>([
  ['required, only blanks', { required: true, value: '  ' }, REQUIRED],
  ['optional and short', { minLength: 3, value: 'ab' }, undefined],
  [
    'required and short',
    { required: true, minLength: 3, value: 'ab' },
    'Value should have length more than 3 (or equal) characters',
  ],
  ['too long', { value: 'x'.repeat(257) }, 'Value should have length less than 256 (or equal) characters'],
  ['a forbidden pattern without a text', { pattern: '[0-9]', value: 'a1' }, 'This field has invalid format'],
  ['a number below the limit', { type: InputTypes.Decimal, value: -5 }, 'Value should be more than 0 (or equal)'],
  [
    'a number above the limit',
    { type: InputTypes.Number, max: 10, value: 11 },
    'Value should be less than 10 (or equal)',
  ],
  ['the number 0', { type: InputTypes.Number, required: true, value: 0 }, undefined],
])('checks %s', (_, props, message) => {
  renderForm(<Input name="field" {...props} />);
  submit();
  if (message) screen.getByText(message);
  expect(onSubmit).toHaveBeenCalledTimes(message ? 0 : 1);
});

it('shows the message of a forbidden pattern, but reports a text that is no translation key', () => {
  const warn = jest.spyOn(console, 'warn').mockImplementation();
  renderForm(<Input name="field" pattern="[0-9]" patternMessage="No digits" value="a1" />);
  submit();
  screen.getByText('No digits');
  expect(onSubmit).not.toHaveBeenCalled();
  expect(warn.mock.calls).toEqual([[new Error('Key No digits not found in translations!')]]);
  warn.mockRestore();
});

it('treats a lone decimal point as a missing number', () => {
  renderForm(<Input name="field" label="Weight" type={InputTypes.Decimal} required />);
  fireEvent.changeText(screen.getByLabelText('Weight'), '.');
  submit();
  screen.getByText(REQUIRED);
});

it('focuses an invalid field each time the user submits the form', () => {
  renderForm(<Input name="field" required />);
  const focus = jest.spyOn(screen.UNSAFE_getByType(TextInput).instance, 'focus').mockClear();
  submit();
  submit();
  expect(focus).toHaveBeenCalledTimes(2);
});

it('ignores an unmounted field, and accepts an unticked checkbox as an answer', () => {
  const fields = (withDay: boolean) => (
    <Form>
      {withDay && <InputButton name="day" required onPress={() => undefined} />}
      <Checkbox name="rules" label="Rules" required value={false} />
      <FormSubmitButton onSubmit={onSubmit}>Save</FormSubmitButton>
    </Form>
  );
  render(fields(true));
  submit();
  screen.getByText(REQUIRED);
  screen.rerender(fields(false));
  submit();
  expect(onSubmit).toHaveBeenCalledTimes(1);
});

it('shows no toast in a quiet form, and the fallback message for an error that has none', () => {
  function OwnCheck() {
    const { message } = useFormField('own', () => invalid('max', { max: 1 }));
    return <Input label={message} />;
  }
  renderForm(<OwnCheck />, {
    quiet: true,
    validationMessages: { unrecognized: 'UNKNOWN' },
    prepareValidationMessage: (key) => `text of ${key}`,
  });
  submit();
  screen.getByText('text of UNKNOWN');
  expect(screen.queryByText(WARNING)).toBeNull();
});
