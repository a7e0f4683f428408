import { render } from '@testing-library/react-native';
import { ElementsProvider, useAppUser } from 'halvora-components';
import { useEventEmitters } from 'halvora-elements';

test('does not render other components when a screen starts to listen to an event', () => {
  const renderOther = jest.fn();
  function Other() {
    renderOther();
    useAppUser();
    useEventEmitters('save', jest.fn());
    return null;
  }
  function Screen({ onRemove }: { onRemove?: () => void }) {
    useEventEmitters('remove', onRemove);
    return null;
  }
  const other = <Other />;
  const draft = (onRemove?: () => void) => (
    <ElementsProvider>
      {other}
      <Screen onRemove={onRemove} />
    </ElementsProvider>
  );
  const { rerender } = render(draft());
  renderOther.mockClear();
  rerender(draft(jest.fn()));
  expect(renderOther).not.toHaveBeenCalled();
});
