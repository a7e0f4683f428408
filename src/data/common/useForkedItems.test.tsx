import { configureStore } from '@reduxjs/toolkit';
import { renderHook, waitFor } from '@testing-library/react-native';
import { Provider } from 'react-redux';
import { rootReducer } from '../../store/rootReducer';
import { useForkedItems } from './useForkedItems';

test("requests a user's version that could not be loaded again for the next list", async () => {
  const asked: unknown[] = [];
  const read = ({ params }: { params: object }) => {
    asked.push(params);
    return () => Promise.reject(new Error('offline'));
  };
  const spec = { kind: 'product', select: () => () => undefined, read };
  const store = configureStore({ reducer: rootReducer });
  const { rerender } = renderHook(
    ({ items }: { items: readonly { id: string }[] }) => useForkedItems(items, 'me', spec),
    {
      initialProps: { items: [{ id: 'milk' }] },
      wrapper: ({ children }) => <Provider store={store}>{children}</Provider>,
    },
  );
  await waitFor(() => expect(asked).toEqual([{ productId: 'milk' }]));
  rerender({ items: [{ id: 'milk' }] });
  await waitFor(() => expect(asked).toHaveLength(2));
});
