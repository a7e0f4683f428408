import { type ComponentType, createElement, use } from 'react';

// biome-ignore lint/suspicious/noExplicitAny: every screen has properties of its own
type Screen = ComponentType<any>;

/** The file of a screen could not be loaded. Nothing is wrong with the app. */
export class LoadingFailure extends Error {
  constructor(
    cause: unknown,
    /** Lets the next render ask for the file again. */
    readonly forget: () => void,
  ) {
    super('A screen could not be loaded', { cause });
  }
}

export type LazyScreen = Screen & {
  /** Fetches the file ahead of need; after a failure the screen asks again. */
  readonly preload: () => Promise<void>;
};

/** A screen whose file comes when it is first needed. */
export function lazyScreen(load: () => Promise<Screen>): LazyScreen {
  let found: Screen | undefined;
  let loading: Promise<Screen> | undefined;
  const forget = () => {
    loading = undefined;
  };
  const start = () => {
    loading ??= load().then(
      (screen) => {
        found = screen;
        return screen;
      },
      (error) => {
        throw new LoadingFailure(error, forget);
      },
    );
    return loading;
  };
  const Lazy = (props: object) => createElement(found ?? use(start()), props);
  const preload = async () => {
    try {
      await start();
    } catch (error) {
      forget();
      throw error;
    }
  };
  return Object.assign(Lazy, { preload });
}
