import type { ParamListBase, RouteProp, ScreenListeners } from '@react-navigation/native';
import { type EnumOf, enumOf } from 'core';
import type { ComponentType, ReactNode } from 'react';

export const NavigationEntities = enumOf('stack', 'bottomTabs', 'topTabs');
export type NavigationEntities = EnumOf<typeof NavigationEntities>;

export type NavigationOptions = Readonly<Record<string, unknown>>;

/** A screen, a leaf of the tree. */
export interface NavigationScreen {
  /** Segments joined by "/"; one that begins with ":" captures a value. */
  readonly path: string;
  // biome-ignore lint/suspicious/noExplicitAny: every screen has properties of its own
  readonly component: ComponentType<any>;
  readonly props?: Readonly<Record<string, unknown>>;
  readonly options?: NavigationOptions;
  // biome-ignore lint/suspicious/noExplicitAny: the events differ from navigator to navigator
  readonly listeners?: ScreenListeners<any, any>;
  /** Tells instances of one screen apart. */
  readonly getId?: (route: { params?: RouteProp<ParamListBase>['params'] }) => string | undefined;
  readonly modal?: boolean;
}

/** A navigator with its children. Their order counts: the earlier of two routes that fit a path wins. */
export interface NavigationEntity {
  readonly type: NavigationEntities;
  readonly screens: Readonly<Record<string, NavigationNode>>;
  // biome-ignore lint/suspicious/noExplicitAny: bottom and top tabs hand over different records
  readonly tabBar?: (props: any) => ReactNode;
  /** Of its place in its parent, and the defaults of its own screens. */
  readonly options?: NavigationOptions;
  readonly Wrapper?: ComponentType<{ children: ReactNode }>;
}

export type NavigationNode = NavigationEntity | NavigationScreen;

export const isNavigationScreen = (node?: Partial<NavigationScreen> | NavigationNode): node is NavigationScreen =>
  !!node && 'component' in node && !!node.component && typeof node.path === 'string';

export const isNavigationEntity = (node?: Partial<NavigationEntity> | NavigationNode): node is NavigationEntity =>
  !!node && 'screens' in node && !!node.screens && !!node.type;
