import { fireEvent, render, screen } from '@testing-library/react-native';
import { ElementsProvider } from 'halvora-components';
import { useEventEmitters } from 'halvora-elements';
import { SearchContext, SearchProvider } from 'halvora-navigation';
import { useContext, useEffect } from 'react';
import { EMITTER_ELEMENT_DELETE, EMITTER_ELEMENT_EDIT } from '../data/common/vocabulary';
import { getHeader, type ScreenHeadersList } from './headers';

const renderHeader = (kind: ScreenHeadersList) => getHeader(kind)({ options: { title: 'Title' } });

test('the search box tells the list in front what stands in it', () => {
  const lists = [jest.fn(), jest.fn()] as const;
  function List({ front }: { front: 0 | 1 }) {
    const { registerSearchCallback } = useContext(SearchContext);
    useEffect(() => registerSearchCallback(lists[front]), [front, registerSearchCallback]);
    return null;
  }
  const draft = (front: 0 | 1) => (
    <SearchProvider>
      {renderHeader('discover')}
      <List front={front} />
    </SearchProvider>
  );
  const { rerender } = render(draft(0));
  const type = (text: string) => fireEvent.changeText(screen.getByPlaceholderText('Search anything'), text);
  expect(lists[0]).not.toHaveBeenCalled();
  type('apple');
  rerender(draft(1));
  type('');
  rerender(draft(0));
  expect(lists.map((list) => list.mock.calls.flat())).toEqual([
    ['apple', ''],
    ['apple', ''],
  ]);
});

test('an element can be removed while its screen listens for it', () => {
  const remove = jest.fn();
  const Screen = ({ removable }: { removable: boolean }) => {
    useEventEmitters(EMITTER_ELEMENT_DELETE, removable ? remove : undefined);
    return renderHeader('edit');
  };
  const draft = (removable: boolean) => (
    <ElementsProvider>
      <Screen removable={removable} />
    </ElementsProvider>
  );
  const { rerender } = render(draft(false));
  const trash = () => screen.queryByRole('button', { name: 'Remove' });
  expect(trash()).toBeNull();
  rerender(draft(true));
  fireEvent.press(trash()!);
  expect(remove).toHaveBeenCalledWith(true);
  rerender(draft(false));
  expect(trash()).toBeNull();
});

test('a press that comes before the screen is rendered reaches it', () => {
  const edit = jest.fn();
  function Screen() {
    useEventEmitters(EMITTER_ELEMENT_EDIT, edit);
    return null;
  }
  const draft = (rendered: boolean) => (
    <ElementsProvider>
      {renderHeader('element')}
      {rendered && <Screen />}
    </ElementsProvider>
  );
  const { rerender } = render(draft(false));
  fireEvent.press(screen.getByRole('button', { name: 'Edit' }));
  rerender(draft(true));
  expect(edit).toHaveBeenCalledTimes(1);
});
