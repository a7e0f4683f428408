import { fireEvent, render, screen } from '@testing-library/react-native';
import { Typography } from 'halvora-components';
import { InfiniteScrollList } from 'halvora-elements';
import { FlatList } from 'react-native';

interface Food {
  id: string;
}
const makeFoods = (count: number, name = 'food') =>
  Array.from({ length: count }, (_, index): Food => ({ id: `${name} ${index}` }));
const Row = ({ item }: { item: Food }) => <Typography>{item.id}</Typography>;

it('loads the next page once, when the user has seen enough of the latest one', () => {
  const onNext = jest.fn();
  const build = (items: readonly Food[], accumulate: boolean, isSearching = false) => (
    <InfiniteScrollList
      items={items}
      keyField="id"
      Item={Row}
      onNext={isSearching ? undefined : onNext}
      accumulate={accumulate}
    />
  );
  /** Scrolls an 800-point window until its lower edge is at `bottom`. Returns how often `onNext` was called. */
  const scrollTo = (bottom: number, height: number) => {
    onNext.mockClear();
    const nativeEvent = {
      contentOffset: { x: 0, y: bottom - 800 },
      layoutMeasurement: { width: 390, height: 800 },
      contentSize: { width: 390, height },
    };
    fireEvent.scroll(screen.UNSAFE_getByType(FlatList), { nativeEvent });
    return onNext.mock.calls.length;
  };

  const { rerender } = render(build([], false));
  expect(scrollTo(800, 800)).toBe(0);
  rerender(build(makeFoods(10), false));
  expect(scrollTo(1199, 2000)).toBe(0);
  expect(scrollTo(1200, 2000)).toBe(1);
  expect(scrollTo(1900, 2000)).toBe(0);
  rerender(build(makeFoods(12), true));
  expect(scrollTo(2119, 2400)).toBe(0);
  expect(scrollTo(2121, 2400)).toBe(1);
  // Another search with the same number of results has to load its own next page.
  rerender(build(makeFoods(12, 'soup'), false));
  expect(scrollTo(1500, 2400)).toBe(1);
  const stews = makeFoods(12, 'stew');
  rerender(build(stews, false));
  expect(scrollTo(1500, 2400)).toBe(1);
  // So does a search that finds the same items as the one before, and the same search after a failure.
  rerender(build(stews, false, true));
  expect(scrollTo(1500, 2400)).toBe(0);
  rerender(build(stews, false));
  expect(scrollTo(1500, 2400)).toBe(1);
  // A list that is too short to be scrolled also loads its next page.
  rerender(build(makeFoods(3), false));
  fireEvent(screen.UNSAFE_getByType(FlatList), 'endReached');
  expect(onNext).toHaveBeenCalledTimes(2);
  rerender(build(makeFoods(4), false));
  fireEvent(screen.UNSAFE_getByType(FlatList), 'layout', { nativeEvent: { layout: { height: 800 } } });
  fireEvent(screen.UNSAFE_getByType(FlatList), 'contentSizeChange', 390, 400);
  expect(onNext).toHaveBeenCalledTimes(3);
});
