import { fireEvent, render, screen } from '@testing-library/react-native';
import { Image } from 'halvora-components';
import { Text } from 'react-native';

const picture = (source?: string) => <Image source={source} fallback={<Text>Drawing</Text>} />;

it('shows the fallback without a source or after a failure, until the source changes', () => {
  const { rerender } = render(picture());
  screen.getByText('Drawing');
  rerender(picture('https://example.com/lost.jpg'));
  expect(screen.queryByText('Drawing')).toBeNull();
  fireEvent(screen.root, 'error', { nativeEvent: { error: 'Not found' } });
  screen.getByText('Drawing');
  rerender(picture('https://example.com/soup.jpg'));
  expect(screen.queryByText('Drawing')).toBeNull();
});
