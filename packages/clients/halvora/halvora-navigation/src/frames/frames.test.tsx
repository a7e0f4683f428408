import { act, fireEvent, render, renderHook, screen } from '@testing-library/react-native';
import { Header, ModalWrapper, useAnimatedHeader } from 'halvora-navigation';
import { Keyboard, Text } from 'react-native';

const mockGoBack = jest.fn();
jest.mock('../history', () => ({ useHistory: () => ({ goBack: mockGoBack }) }));
beforeEach(() => mockGoBack.mockClear());

const button = (name: string) => screen.queryByRole('button', { name });

test('the header shows a back button unless other content replaces it', () => {
  const options = { title: 'Diary', headerTitle: 'Today' };
  const { rerender } = render(<Header options={options} />);
  screen.getByText('Today');
  fireEvent.press(button('Back')!);
  expect(mockGoBack).toHaveBeenCalledTimes(1);
  rerender(<Header options={options} leftContent={<Text>Date</Text>} />);
  expect(button('Back')).toBeNull();
});

test('a modal calls `onClose` before it closes', () => {
  const onClose = jest.fn(() => expect(mockGoBack).not.toHaveBeenCalled());
  render(<ModalWrapper onClose={onClose} rightIcon={<Text>Right</Text>} />);
  expect(screen.queryByText('Right')).toBeNull();
  fireEvent.press(button('Close')!);
  expect(onClose).toHaveBeenCalled();
  expect(mockGoBack).toHaveBeenCalled();
});

test('hides the bottom button while the keyboard is open', () => {
  const listen = jest.spyOn(Keyboard, 'addListener');
  render(<ModalWrapper withoutClose rightIcon={<Text>Right</Text>} bottomPart={{ text: 'Save' }} />);
  const emit = (event: string) =>
    act(() => {
      for (const [name, listener] of listen.mock.calls) if (name === event) listener({} as never);
    });
  screen.getByText('Right');
  expect(button('Close')).toBeNull();
  emit('keyboardDidShow');
  expect(screen.queryByText('Save')).toBeNull();
  emit('keyboardDidHide');
  screen.getByText('Save');
});

test.each([
  [90, -30],
  [-20, 0],
])('when the screen is scrolled by %i, the picture behind it moves by %i', (y, moved) => {
  const { result } = renderHook(useAnimatedHeader);
  act(() => result.current.onScroll({ nativeEvent: { contentOffset: { x: 0, y } } } as never));
  expect(result.current.scrolled).toBe(y);
  expect(JSON.stringify(result.current.scrollY)).toBe(String(moved));
});
