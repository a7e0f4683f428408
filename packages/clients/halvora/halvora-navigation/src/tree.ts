import type { ParamListBase, RouteProp, ScreenListeners } from '@react-navigation/native';
import { type EnumOf, enumOf } from 'core';
import type { ComponentType, ReactNode } from 'react';

export const NavigationEntities = enumOf('stack', 'bottomTabs', 'topTabs');
export type NavigationEntities = EnumOf<typeof NavigationEntities>;

export type NavigationOptions = Readonly<Record<string, unknown>>;

export interface NavigationScreen {
  /** Segments separated by "/". One that begins with ":" becomes a param of the screen. */
  readonly path: string;
  // biome-ignore lint/suspicious/noExplicitAny: every screen has its own props
  readonly component: ComponentType<any>;
  readonly props?: Readonly<Record<string, unknown>>;
  readonly options?: NavigationOptions;
  // biome-ignore lint/suspicious/noExplicitAny: each type of navigator has its own events
  readonly listeners?: ScreenListeners<any, any>;
  /** Returns an id for these params. A stack can contain the screen once for each id. */
  readonly getId?: (route: { params?: RouteProp<ParamListBase>['params'] }) => string | undefined;
  readonly modal?: boolean;
}

/** A navigator with its screens. If a path matches two of them, the first one is opened. */
export interface NavigationEntity {
  readonly type: NavigationEntities;
  readonly screens: Readonly<Record<string, NavigationNode>>;
  // biome-ignore lint/suspicious/noExplicitAny: bottom and top tabs pass different props
  readonly tabBar?: (props: any) => ReactNode;
  /** Options for this navigator as a screen of its parent, and by default also for the screens in it. */
  readonly options?: NavigationOptions;
  readonly Wrapper?: ComponentType<{ children: ReactNode }>;
}

export type NavigationNode = NavigationEntity | NavigationScreen;

export const isNavigationScreen = (node?: Partial<NavigationScreen> | NavigationNode): node is NavigationScreen =>
  !!node && 'component' in node && !!node.component && typeof node.path === 'string';

export const isNavigationEntity = (node?: Partial<NavigationEntity> | NavigationNode): node is NavigationEntity =>
  !!node && 'screens' in node && !!node.screens && !!node.type;
