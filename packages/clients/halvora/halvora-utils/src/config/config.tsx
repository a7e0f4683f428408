import type { App, Envs } from 'core';
import type { ClientAccount } from 'database';
import { createContext, type ReactNode, useContext, useMemo } from 'react';
import type { RequestFunction } from 'requests';
import type { defaultClientConfig } from './family';

export interface AppConfigValues extends Readonly<typeof defaultClientConfig> {
  readonly app: {
    /** The base URL of the app's own backend, with a trailing "/". */
    readonly url: string;
    readonly slug: string;
    readonly name: string;
    readonly package: string;
    readonly app: App;
    /** The Firebase apps that the app needs. Users sign in to the first; the app then signs them in to the others. */
    readonly apps: readonly App[];
    readonly version: string;
  };
  readonly logs: { readonly sentry: { readonly url: string } };
  readonly firebase: Readonly<Record<'auth' | 'dietTracker' | 'blog' | 'connection', ClientAccount>>;
  readonly blog: { readonly links: { readonly caloriesGoal: string; readonly nutrientsRatio: string } };
  readonly auth: {
    readonly google: { readonly webClientId: string; readonly iosClientId: string; readonly androidClientId: string };
    readonly facebook: { readonly appId: string };
  };
  /** The app's own domain at the link service Branch, and the common ending by which Branch links are recognized. */
  readonly links: { readonly domain: string; readonly serviceEnding: string };
}

export interface AppConfig {
  readonly env: Envs;
  readonly values: AppConfigValues;
}

let currentConfig: AppConfig = { env: 'production', values: {} as AppConfigValues };

export function setAppConfig(config: AppConfig) {
  currentConfig = config;
}
/** For code outside of components. Components call `useAppConfig`. */
export const getAppConfig = () => currentConfig;

// biome-ignore lint/suspicious/noExplicitAny: the arguments depend on the requests of the app
type AppAction = (args: any, requestId?: string) => RequestFunction<{ user: { id: string } } | null>;

interface ConfigValue {
  readonly config: AppConfig;
  /** The version of the persisted store, and the function that deletes the persisted copy. */
  readonly storage: { readonly version: number; readonly purgeStore: () => Promise<void> };
  /** Requests that the shared packages dispatch, but that each app defines for its own backend. */
  readonly actions: { readonly registerUser: AppAction; readonly updateUser: AppAction };
}

const noAction: AppAction = () => async () => null;

export const ConfigContext = createContext<ConfigValue>({
  config: currentConfig,
  storage: { version: 0, purgeStore: async () => undefined },
  actions: { registerUser: noAction, updateUser: noAction },
});

export function ConfigProvider({ config, storage, actions, children }: ConfigValue & { children: ReactNode }) {
  const value = useMemo(() => ({ config, storage, actions }), [config, storage, actions]);
  return <ConfigContext value={value}>{children}</ConfigContext>;
}

export const useAppConfig = () => useContext(ConfigContext).config;
export const useAppStorage = () => useContext(ConfigContext).storage;
export const useAppActions = () => useContext(ConfigContext).actions;
