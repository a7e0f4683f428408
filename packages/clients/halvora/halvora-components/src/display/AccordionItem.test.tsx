import { fireEvent, render, screen, within } from '@testing-library/react-native';
import { AccordionItem, Toggle } from 'halvora-components';

it("renders the control outside the row's button, so that both can be pressed", () => {
  const [open, flip] = [jest.fn(), jest.fn()];
  render(<AccordionItem title="08:00" onPress={open} control={<Toggle aria-label="At eight" onChange={flip} />} />);
  const button = screen.getByRole('button', { name: '08:00' });
  expect(within(button).queryByRole('switch')).toBeNull();
  fireEvent(screen.getByRole('switch', { name: 'At eight' }), 'valueChange', true);
  fireEvent.press(button);
  expect([flip.mock.calls, open.mock.calls]).toEqual([[[true]], [[]]]);
});
