import { fireEvent, render, screen } from '@testing-library/react-native';
import { ERRORS, noop } from 'core';
import { Divider } from 'halvora-components';
import {
  Description,
  getErrorByMessage,
  ImageHeaderBlock,
  InfoElement,
  InsertedTypography,
  PibboCooking,
  SummaryInfo,
} from 'halvora-elements';

jest.useFakeTimers();

test.each([
  ["Not found. Sorry, we can't find the element", ERRORS.NOT_FOUND],
  ['Check your rights', ERRORS.NOT_GRANTED],
  ['data', ERRORS.VALIDATION], // the messages of several errors contain "data": finds the first of these errors
  ['check your rights', null],
])('finds the error for the message "%s"', (message, error) => expect(getErrorByMessage(message)).toBe(error));

test.each([
  [undefined, 'Something went wrong'],
  [ERRORS.NO_CONTENT, 'There is nothing to show yet.'],
  [{ message: ERRORS.NOT_FOUND.message }, 'Not found'],
  [{ code: 'permission-denied' }, 'Permission is not granted'], // from Firestore
  [{ message: 'Request failed with status code 500' }, 'Something went wrong'],
])('explains the error %j', (error, title) => {
  render(<InfoElement error={error} onSecondaryAction={noop} secondaryButtonText="Close" />);
  screen.getByText(title);
  expect(screen.queryByRole('button')).toBeNull(); // the other buttons need a main action
});

test('inserts translations into a text, and lets the user press them', () => {
  const onPress = jest.fn();
  render(
    <InsertedTypography insertedItems={[{ key: 'LEARN_MORE', onPress, lowercase: true }]}>
      {'{{LEARN_MORE}} or {{CLOSE}} it'}
    </InsertedTypography>,
  );
  fireEvent.press(screen.getByText('learn more'));
  expect(onPress).toHaveBeenCalledTimes(1);
  screen.getByText('learn more or Close it');
});

test('a description can be expanded if it has a note', () => {
  const { rerender } = render(<Description description="Porridge" />);
  expect(screen.queryByRole('button')).toBeNull();
  rerender(<Description description="Porridge" note="Soak the oats" />);
  fireEvent.press(screen.getByRole('button', { name: 'More' }));
  screen.getByRole('button', { name: 'Close', expanded: true });
});

test('hides figures without a value', () => {
  const values = { Meals: 0, Tips: '', Days: '0', Goal: 'Lose weight' };
  render(<SummaryInfo items={Object.entries(values).map(([title, value]) => ({ title, value }))} />);
  expect(screen.queryByText(/Meals|Tips/)).toBeNull();
  screen.getByText('Days');
  expect(screen.UNSAFE_getAllByType(Divider)).toHaveLength(1);
});

test('shows the default picture after a picture failed to load, even if the URL changes', () => {
  const build = (previewUrl: string) => <ImageHeaderBlock previewUrl={previewUrl} DefaultImage={PibboCooking} />;
  const { rerender } = render(build('https://example.com/a.png'));
  fireEvent(screen.UNSAFE_getByProps({ source: 'https://example.com/a.png' }), 'loadError');
  screen.UNSAFE_getByType(PibboCooking);
  rerender(build('https://example.com/b.png'));
  screen.UNSAFE_getByType(PibboCooking);
});
