import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { PullToRefreshControl, PullToRefreshProvider, RetryElement, useRefetch } from 'halvora-elements';
import { RefreshControl, ScrollView } from 'react-native';

function List({ refetch }: { refetch: () => unknown }) {
  useRefetch(refetch);
  return <RetryElement />;
}

test('reloads the whole screen by pulling and with "Retry", one run at a time, even if something fails', async () => {
  let end: () => void;
  const screenData = jest.fn(
    () =>
      new Promise<void>((resolve) => {
        end = resolve;
      }),
  );
  const [failing, gone] = [jest.fn().mockRejectedValue(new Error('offline')), jest.fn()];
  const build = (second: boolean) => (
    <PullToRefreshProvider onRefreshData={screenData}>
      <ScrollView refreshControl={<PullToRefreshControl />}>
        <List refetch={failing} />
        {second && <List refetch={gone} />}
      </ScrollView>
    </PullToRefreshProvider>
  );
  const { rerender } = render(build(true));
  rerender(build(false));
  const control = () => screen.UNSAFE_getByType(RefreshControl).props;

  fireEvent.press(screen.getByRole('button', { name: 'Retry' }));
  expect(control().refreshing).toBe(true);
  act(() => control().onRefresh());
  await act(async () => end());
  expect(control().refreshing).toBe(false);
  await act(async () => control().onRefresh());
  for (const read of [screenData, failing]) expect(read).toHaveBeenCalledTimes(2);
  expect(gone).not.toHaveBeenCalled();
});
