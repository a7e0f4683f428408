import { act, renderHook } from '@testing-library/react-native';
import { useEditPopup } from './useEditPopup';

test('keeps the popup of the next food open when the previous one is saved late', () => {
  const shown: Record<string, { visible: boolean; onConfirm: () => void }> = {};
  const { result } = renderHook(() =>
    useEditPopup<string>((food, state) => {
      shown[food] = state;
      return null;
    }),
  );
  act(() => result.current.open('garlic'));
  const { onConfirm } = shown.garlic!;
  act(() => result.current.open('butter'));
  act(onConfirm);
  expect(shown.butter?.visible).toBe(true);
  act(() => shown.butter?.onConfirm());
  expect(shown.butter?.visible).toBe(false);
});
