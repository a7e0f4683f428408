import { getLinking, getPathByScreenName, getScreenDetails, setNavigationConfig } from './matching';
import { getPathWithParams } from './paths';
import type { NavigationEntity } from './tree';

const Screen = () => null;
const screen = (path: string) => ({ path, component: Screen });
const tree: NavigationEntity = {
  type: 'stack',
  screens: {
    Main: {
      type: 'bottomTabs',
      screens: {
        Home: screen('/'),
        Posts: { type: 'stack', screens: { Latest: screen('posts/latest'), Post: screen('posts/:postId') } },
      },
    },
    Common: { type: 'stack', screens: { Lost: screen('not-found') } },
  },
};
beforeEach(() => setNavigationConfig(tree, ['tolvek://']));

test.each([
  ['/', 'Home', {}],
  ['/posts/latest', 'Latest', {}],
  ['/posts/12', 'Post', { postId: '12' }],
])('%s opens the screen %s', (path, screenName, params) => {
  expect(getScreenDetails(path)).toMatchObject({ screenName, params });
});

test('a navigation target contains every level, and passes the params of the call and the path to the screen', () => {
  expect(getScreenDetails('/posts/12', { tab: 'notes' }).navigation).toEqual([
    'Main',
    { screen: 'Posts', pop: true, params: { screen: 'Post', pop: true, params: { tab: 'notes', postId: '12' } } },
  ]);
});

test('throws for unknown paths, and replaces the old tree with a new one', () => {
  expect(() => getScreenDetails('/posts')).toThrow('Screen name wasn\'t found for the path "/posts"');
  getScreenDetails('/');
  setNavigationConfig({ type: 'stack', screens: { Other: screen('/') } }, []);
  expect(getScreenDetails('/').screenName).toBe('Other');
  expect(getPathByScreenName('Post')).toBeUndefined();
  expect(getLinking()).toEqual({ prefixes: [], config: { screens: { Other: { path: '/' } } } });
});

test('fills path segments by name, and keeps those without a value', () => {
  expect(getPathWithParams('posts/:postId/:tab', { postId: '$&', tab: '' })).toBe('posts/$&/:tab');
});
