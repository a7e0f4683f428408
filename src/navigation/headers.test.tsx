import { NavigationRouteContext } from '@react-navigation/native';
import { fireEvent, render, screen } from '@testing-library/react-native';
import { ElementsProvider } from 'halvora-components';
import { useEventEmitters } from 'halvora-elements';
import { SearchContext, SearchProvider } from 'halvora-navigation';
import { useContext, useEffect } from 'react';
import { EMITTER_ELEMENT_DELETE, EMITTER_ELEMENT_EDIT } from '../data/common/vocabulary';
import { getHeader, type ScreenHeadersList } from './headers';

const renderHeader = (kind: ScreenHeadersList) => getHeader(kind)({ options: { title: 'Title' } });

test('keeps a search text for each tab, and passes it to the list once the list has mounted', () => {
  const lists = { diets: jest.fn(), plans: jest.fn() };
  type Tab = keyof typeof lists;
  function List({ of }: { of: Tab }) {
    const { registerSearchCallback } = useContext(SearchContext);
    useEffect(() => registerSearchCallback(lists[of]), [of, registerSearchCallback]);
    return null;
  }
  const draft = (tab: Tab, list?: Tab) => (
    <SearchProvider>
      <NavigationRouteContext.Provider value={{ key: 'discover', name: 'discover', params: { screen: tab } }}>
        {renderHeader('discover')}
      </NavigationRouteContext.Provider>
      {list && <List of={list} />}
    </SearchProvider>
  );
  const { rerender } = render(draft('diets'));
  const box = () => screen.getByPlaceholderText('Search anything');
  // The list of diets isn't rendered yet. The header keeps the text, and passes it on as soon as the list is there.
  fireEvent.changeText(box(), 'apple');
  rerender(draft('diets', 'diets'));
  rerender(draft('plans', 'diets'));
  rerender(draft('plans', 'plans'));
  expect(box().props.value).toBe('');
  fireEvent.changeText(box(), 'soup');
  rerender(draft('diets', 'diets'));
  expect(box().props.value).toBe('apple');
  expect(lists.diets.mock.calls).toEqual([['apple']]);
  expect(lists.plans.mock.calls).toEqual([['soup']]);
});

test('shows the remove button only while the screen listens for its event', () => {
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

test('delivers the press of a header button to a screen that mounts later', () => {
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
