import { App, type Envs } from 'core';
import type { ClientAccount } from 'database';
import {
  developmentClientConfig,
  localClientConfig,
  productionClientConfig,
  readSetting,
  stagingClientConfig,
} from 'halvora-utils';

/**
 * The URL of the local backend, which replaces all services. For phones, set it to the computer's address in the
 * network.
 */
const LOCAL_URL = process.env.EXPO_PUBLIC_LOCAL_URL || 'http://127.0.0.1:7021';

const localProject = (name: string): ClientAccount => ({
  apiKey: `local-${name}`,
  projectId: `local-${name}`,
  emulatorUrl: LOCAL_URL,
});
const localServices = Object.fromEntries(
  Object.values(App).map((name) => [
    name,
    { url: name === App.dietTracker ? `${LOCAL_URL}/` : `${LOCAL_URL}/${name}/` },
  ]),
);

export const overrides: Readonly<Record<Envs, object>> = {
  local: {
    app: { url: `${LOCAL_URL}/` },
    services: localServices,
    firebase: {
      auth: localProject('auth'),
      dietTracker: localProject('diet-tracker'),
      blog: localProject('blog'),
      connection: localProject('connection'),
    },
    ...localClientConfig,
  },
  development: developmentClientConfig,
  staging: stagingClientConfig,
  production: { ...productionClientConfig, ads: readSetting(process.env.EXPO_PUBLIC_ADS, {}) },
};
