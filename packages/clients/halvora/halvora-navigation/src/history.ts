import {
  CommonActions,
  type NavigationState,
  type PartialState,
  StackActions,
  useRoute,
} from '@react-navigation/native';
import { AppError, ERRORS } from 'core';
import { useMemo } from 'react';
import { frontLayers } from './frontLayers';
import { getPathByScreenName, getScreenDetails, type NavigationTarget } from './matching';
import { navigationRef } from './navigationRef';
import { HalvoraNavigationPaths, type PathParams, type RouteParams } from './paths';

const NO_PARAMS: PathParams = {};

const parseQuery = (query = '') =>
  Object.fromEntries(
    query
      .split('&')
      .filter(Boolean)
      .map((piece) => piece.split('=').slice(0, 2) as [string, string]),
  );

function getTarget(to: string, params?: PathParams): NavigationTarget {
  const [path = '', query] = to.split('?');
  const full = path.startsWith('/') ? path : `/${path}`;
  try {
    return getScreenDetails(full === '/' ? full : full.replace(/\/$/, ''), { ...parseQuery(query), ...params })
      .navigation;
  } catch (error) {
    if (error instanceof AppError && error.code === ERRORS.NOT_FOUND.code)
      return getScreenDetails('/not-found').navigation;
    throw error;
  }
}

const open = ([name, params]: NavigationTarget, target?: string) =>
  navigationRef.dispatch({ ...CommonActions.navigate(name, params, { pop: true }), target });

function push(to: string, params?: PathParams) {
  if (navigationRef.isReady()) return open(getTarget(to, params));
  // The first screen may navigate as soon as it is rendered, before the container is ready.
  const stop = navigationRef.addListener('ready', () => {
    stop();
    push(to, params);
  });
}

type State = NavigationState | PartialState<NavigationState>;

const getFocused = (state: State) => state.routes[state.index ?? state.routes.length - 1];

/**
 * Replaces the current screen with another one. This only changes the innermost navigator that contains both, so that
 * everything around it stays mounted.
 */
function replace(to: string, params?: PathParams) {
  let [name, nested] = getTarget(to, params);
  let state: State | undefined = navigationRef.getRootState();
  if (!state) return;
  let inner = getFocused(state);
  while (inner?.name === name && inner.state && typeof nested.screen === 'string') {
    state = inner.state;
    name = nested.screen;
    nested = (nested.params as PathParams) ?? NO_PARAMS;
    inner = getFocused(state);
  }
  // Tabs can't be replaced, so switch to the target's tab. And if the target is in a navigator that this stack already
  // contains, return to that navigator instead of opening it twice.
  const isOpen = typeof nested.screen === 'string' && state.routes.some((route) => route.name === name);
  if (state.type !== 'stack' || isOpen) open([name, nested], state.key);
  else navigationRef.dispatch({ ...StackActions.replace(name, nested), target: state.key });
}

/** Whether the root navigator contains the screen at this path. This depends on the user's state, such as signed in. */
export const isReachable = (path: string) => !!navigationRef.getRootState()?.routeNames.includes(getTarget(path)[0]);

/** Opens the start screen: the diary, the intro for signed-out users, or `SpecialScreen` for frozen accounts. */
function replaceWithFirst() {
  const { root, intro, profileSpecial } = HalvoraNavigationPaths;
  const first = [root, intro, profileSpecial].find(isReachable);
  if (first) replace(first);
}

function goBack() {
  if (navigationRef.canGoBack()) navigationRef.goBack();
  else replaceWithFirst();
}

function pop(count = 1) {
  if (navigationRef.canGoBack()) navigationRef.dispatch(StackActions.pop(count));
  else replaceWithFirst();
}

const withoutLayerEntry =
  <Arguments extends unknown[]>(move: (...args: Arguments) => void) =>
  (...args: Arguments) =>
    frontLayers.beforePage(() => move(...args));

const history = Object.freeze({
  push: withoutLayerEntry(push),
  replace: withoutLayerEntry(replace),
  goBack: withoutLayerEntry(goBack),
  pop: withoutLayerEntry(pop),
});

/** Returns functions that navigate by path. They are the same on every render. */
export const useHistory = () => history;

export function useParams<Params extends object = RouteParams>() {
  const { params } = useRoute();
  return useMemo(() => ({ params: (params ?? {}) as Params }), [params]);
}

export function useLocation() {
  const { path, name, params } = useRoute();
  return useMemo(() => {
    const [pathname = '', query] = (path ?? getPathByScreenName(name) ?? '').split('?');
    return { pathname, search: `?${query || new URLSearchParams(params as Record<string, string>)}` };
  }, [path, name, params]);
}
