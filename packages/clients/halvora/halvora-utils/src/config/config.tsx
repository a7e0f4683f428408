import type { App, Envs } from 'core';
import type { ClientAccount } from 'database';
import { createContext, type ReactNode, useContext, useMemo } from 'react';
import type { RequestFunction } from 'requests';
import type { defaultClientConfig } from './family';

export interface AppConfigValues extends Readonly<typeof defaultClientConfig> {
  readonly app: {
    /** Of the app's own service, ending in "/". */
    readonly url: string;
    readonly slug: string;
    readonly name: string;
    readonly package: string;
    readonly app: App;
    /** The database apps that a user must be signed in to. */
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
  /** Where links to the app come from: its own domain, and how the link service's host names end. */
  readonly links: { readonly domain: string; readonly serviceEnding: string };
}

export interface AppConfig {
  readonly env: Envs;
  readonly values: AppConfigValues;
}

let held: AppConfig = { env: 'production', values: {} as AppConfigValues };

export function setAppConfig(config: AppConfig) {
  held = config;
}
/** For code outside of components. */
export const getAppConfig = () => held;

// biome-ignore lint/suspicious/noExplicitAny: each action's arguments are those of the app's own request
type AppAction = (args: any, requestId?: string) => RequestFunction<{ user: { id: string } } | null>;

interface ConfigValue {
  readonly config: AppConfig;
  /** The version of the stored state's shape, and what deletes the stored copy. */
  readonly storage: { readonly version: number; readonly purgeStore: () => Promise<void> };
  /** What the family's screens ask of the app without knowing it. */
  readonly actions: { readonly registerUser: AppAction; readonly updateUser: AppAction };
}

const nothing: AppAction = () => async () => null;

export const ConfigContext = createContext<ConfigValue>({
  config: held,
  storage: { version: 0, purgeStore: async () => undefined },
  actions: { registerUser: nothing, updateUser: nothing },
});

export function ConfigProvider({ config, storage, actions, children }: ConfigValue & { children: ReactNode }) {
  const value = useMemo(() => ({ config, storage, actions }), [config, storage, actions]);
  return <ConfigContext value={value}>{children}</ConfigContext>;
}

export const useAppConfig = () => useContext(ConfigContext).config;
export const useAppStorage = () => useContext(ConfigContext).storage;
export const useAppActions = () => useContext(ConfigContext).actions;
