import { AppError, ERRORS, memoizeLast } from 'core';
import type { PathParams } from './paths';
import { isNavigationEntity, isNavigationScreen, type NavigationEntity, type NavigationNode } from './tree';

export interface ScreenRoute {
  readonly path: string;
  readonly screenName: string;
  /** The names of the navigators around the screen, beginning with the outermost, and then of the screen itself. */
  readonly chain: readonly string[];
}

/** Arguments for React Navigation's `navigate`. For nested screens, `params` contains `screen` and `params` again. */
export type NavigationTarget = readonly [name: string, params: PathParams];

export interface ScreenDetails {
  readonly screenName: string;
  /** The values of the ":name" segments. */
  readonly params: Readonly<Record<string, string>>;
  readonly navigation: NavigationTarget;
}

interface LinkingScreens {
  [name: string]: { path: string } | { screens: LinkingScreens };
}

const linking = { prefixes: [] as readonly string[], config: { screens: {} as LinkingScreens } };
let routes: readonly ScreenRoute[] = [];

const addLeadingSlash = (path: string) => `/${path.replace(/^\//, '')}`;

export function getScreenRoutes(node: NavigationNode, chain: readonly string[] = []): ScreenRoute[] {
  if (isNavigationEntity(node))
    return Object.entries(node.screens).flatMap(([name, child]) => getScreenRoutes(child, [...chain, name]));
  const screenName = chain.at(-1);
  return isNavigationScreen(node) && screenName ? [{ path: addLeadingSlash(node.path), screenName, chain }] : [];
}

function getLinkingScreens({ screens }: NavigationEntity): LinkingScreens {
  const found: LinkingScreens = {};
  for (const [name, child] of Object.entries(screens)) {
    if (isNavigationEntity(child)) found[name] = { screens: getLinkingScreens(child) };
    else if (isNavigationScreen(child)) found[name] = { path: child.path };
  }
  return found;
}

/** Sets the tree in which paths are looked up, and the URL prefixes of links to the app. */
export function setNavigationConfig(tree: NavigationEntity, prefixes: readonly string[]) {
  linking.config = { screens: getLinkingScreens(tree) };
  linking.prefixes = prefixes;
  routes = getScreenRoutes(tree);
}

export const getLinking = () => linking;

export const getPathByScreenName = (name: string) => routes.find(({ screenName }) => screenName === name)?.path;

function match(segments: readonly string[], route: string) {
  const pattern = route.split('/');
  if (pattern.length !== segments.length) return;
  const captured: Record<string, string> = {};
  for (const [i, segment] of segments.entries()) {
    const wanted = pattern[i] as string;
    if (segment === wanted) continue;
    if (!wanted.includes(':')) return;
    captured[wanted.replace(':', '')] = segment;
  }
  return captured;
}

/** With `pop`, each level returns to a screen that is already open instead of opening it twice. */
const getTarget = ([name, ...below]: readonly string[], params: PathParams): NavigationTarget => {
  if (!below.length) return [name as string, params];
  const [screen, nested] = getTarget(below, params);
  return [name as string, { screen, params: nested, pop: true }];
};

const findScreen = memoizeLast((among: readonly ScreenRoute[], path: string, params: PathParams): ScreenDetails => {
  const segments = path.split('/');
  for (const { path: pattern, screenName, chain } of among) {
    const captured = match(segments, pattern);
    if (captured) return { screenName, params: captured, navigation: getTarget(chain, { ...params, ...captured }) };
  }
  throw new AppError({ ...ERRORS.NOT_FOUND, message: `Screen name wasn't found for the path "${path}"` });
});

/** Returns the first screen in the tree that matches the path. Throws `NOT_FOUND` if there is none. */
export const getScreenDetails = (path: string, params: PathParams = {}) => findScreen(routes, path, params);
