import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { Button, type ToastOptions, ToastProvider, ToastTypes, useToasts } from 'halvora-components';
import { AccessibilityInfo } from 'react-native';

jest.useFakeTimers();
const pass = (ms: number) => act(() => jest.advanceTimersByTime(ms));

const toasts: { show: ReturnType<typeof useToasts>['showToast']; hide: (id: string) => void } = {} as never;
function Screen() {
  const { showToast, hideToast } = useToasts();
  Object.assign(toasts, { show: showToast, hide: hideToast });
  return <Button onPress={() => undefined}>Screen</Button>;
}

const show = (options: ToastOptions) => {
  let id = '';
  act(() => {
    id = toasts.show(options);
  });
  return id;
};

beforeEach(() => {
  render(
    <ToastProvider>
      <Screen />
    </ToastProvider>,
  );
});

it('closes 4 s after it has slid in', () => {
  const onRemove = jest.fn();
  show({ title: 'Saved', duration: 0, onRemove });
  pass(4000);
  screen.getByText('Saved'); // the 4 s start when it has slid in
  pass(6000);
  expect(screen.queryByText('Saved')).toBeNull();
  expect(onRemove).toHaveBeenCalledTimes(1);
});

it('is announced to screen readers', () => {
  show({ title: 'Saved', message: 'Porridge' });
  pass(1000);
  const say = AccessibilityInfo.announceForAccessibilityWithOptions;
  expect(say).toHaveBeenLastCalledWith('Saved. Porridge', expect.anything());
});

it('shows a general text for an error without a message', () => {
  show({ type: ToastTypes.error, message: 'Wrong password' });
  expect(screen.queryByText('Some error happened')).toBeNull();
  show({ type: ToastTypes.error });
  screen.getByText('Some error happened');
});

it('shows two at a time, which can be closed separately', () => {
  show({ title: 'First' });
  const second = show({ title: 'Second', persistent: true });
  fireEvent.press(screen.getByRole('button', { name: 'Close' }));
  pass(3000);
  expect(screen.queryByText('First')).toBeNull();
  screen.getByText('Second');
  act(() => toasts.hide(second));
  expect(screen.queryByText('Second')).toBeNull();
  act(() => toasts.hide(second));
});

it('does not call onRemove when the provider is unmounted', () => {
  const onRemove = jest.fn();
  show({ title: 'Saved', onRemove });
  fireEvent.press(screen.getByRole('button', { name: 'Close' }));
  screen.unmount();
  pass(20_000);
  expect(onRemove).not.toHaveBeenCalled();
});
