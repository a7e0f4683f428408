import { type ComponentType, createElement, use } from 'react';

// biome-ignore lint/suspicious/noExplicitAny: every screen has its own props
type Screen = ComponentType<any>;

/** Thrown if the file of a screen could not be loaded, for example without a connection. */
export class LoadingFailure extends Error {
  constructor(
    cause: unknown,
    /** Makes the next render load the file again. */
    readonly forget: () => void,
  ) {
    super('A screen could not be loaded', { cause });
  }
}

export type LazyScreen = Screen & {
  /** Loads the file in advance. If that fails, the screen tries again when it is rendered. */
  readonly preload: () => Promise<Screen>;
};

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
      return await start();
    } catch (error) {
      forget();
      throw error;
    }
  };
  return Object.assign(Lazy, { preload });
}
