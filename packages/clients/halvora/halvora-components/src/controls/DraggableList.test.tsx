import { render, screen } from '@testing-library/react-native';
import { DraggableList } from 'halvora-components';
import { Text } from 'react-native';

let mockFile: () => object = () => {
  throw new Error('cut off');
};
jest.mock('./ReorderableRows', () => mockFile());

const list = (
  <DraggableList items={[{ id: 1 }]} keyId="id" onChange={jest.fn()} renderItem={() => <Text>Monday</Text>} />
);

test('shows plain rows when the drag-and-drop code fails to load, and tries again for the next list', async () => {
  const warn = jest.spyOn(console, 'warn').mockReturnValue();
  render(list);
  await screen.findByText('Monday');
  expect(warn.mock.calls).toEqual([[new Error('cut off')]]);
  mockFile = () => ({ __esModule: true, default: () => <Text>Draggable</Text> });
  render(list);
  await screen.findByText('Draggable');
});
