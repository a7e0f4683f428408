import { getStateFromPath, type PartialState } from '@react-navigation/native';
import {
  getLinking,
  getScreenDetails,
  isNavigationEntity,
  type LazyScreen,
  type NavigationNode,
  setNavigationConfig,
} from 'halvora-navigation';
import { ADDRESSES } from './tree.fixture';
import { createTree } from './useAppNavigation';

const getInnermost = (state?: PartialState<never> | object): string => {
  const { name, state: inner } = (state as { routes: { name: string; state?: object }[] }).routes.at(-1)!;
  return inner ? getInnermost(inner) : name;
};

const tree = createTree((key) => key, {}, {});
beforeAll(() => setNavigationConfig(tree, []));

test.each(ADDRESSES)(
  '$address opens $screen, both from within the app and from a link',
  ({ address, screen, stack }) => {
    expect(getScreenDetails(address)).toMatchObject({ screenName: screen, navigation: [stack, {}] });
    expect(getInnermost(getStateFromPath(address, getLinking().config as never))).toBe(screen);
  },
);

test('shows the not-found screen for an unknown URL', () =>
  expect(getInnermost(getStateFromPath('/providers/u1', getLinking().config as never))).toBe('NotFoundWildcardScreen'));

const getScreens = (node: NavigationNode): (readonly [string, Partial<LazyScreen>])[] =>
  isNavigationEntity(node) ? Object.values(node.screens).flatMap(getScreens) : [[node.path, node.component]];

test('finds each screen in the file that it is loaded from', async () => {
  for (const [path, { preload }] of getScreens(tree))
    if (preload) expect([path, await preload()]).toEqual([path, expect.anything()]);
});
