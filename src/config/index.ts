import { deepMerge, Envs } from 'core';
import { type AppConfig, setAppConfig } from 'halvora-utils';
import { appValues } from './app';
import { overrides } from './environments';

const chosen = process.env.EXPO_PUBLIC_ENV || Envs.local;
if (!(chosen in Envs))
  throw new Error(`EXPO_PUBLIC_ENV must be one of ${Object.values(Envs).join(', ')}, but is ${chosen}`);
const env = chosen as Envs;

export const appConfig: AppConfig = { env, values: Object.freeze(deepMerge(appValues, overrides[env])) };
setAppConfig(appConfig);
