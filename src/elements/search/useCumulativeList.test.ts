import { renderHook } from '@testing-library/react-native';
import { useCumulativeList } from './useCumulativeList';

test('drops the earlier pages when the next search only finds the last one again', () => {
  const [first, last] = [[{ id: 'a' }], [{ id: 'b' }]];
  const { result, rerender } = renderHook(
    (args: Parameters<typeof useCumulativeList<{ id: string }>>) => useCumulativeList(...args),
    { initialProps: [first, false] },
  );
  rerender([last, true]);
  expect(result.current).toEqual([...first, ...last]);
  rerender([last, false]);
  expect(result.current).toEqual(last);
});
