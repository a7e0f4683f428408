import { App } from 'core';
import type { ClientAccount } from 'database';
import { type AppConfigValues, defaultClientConfig, readSetting } from 'halvora-utils';
import { version } from '../../package.json';

const project = (name: string): ClientAccount => ({ apiKey: name, projectId: name });
const { recommendations } = defaultClientConfig.clients.blog.links;

export const appValues: AppConfigValues = {
  ...defaultClientConfig,
  app: {
    url: process.env.EXPO_PUBLIC_APP_URL || defaultClientConfig.services.dietTracker.url,
    slug: '@orvane/tolvek',
    name: 'Tolvek',
    package: process.env.EXPO_PUBLIC_ANDROID_PACKAGE || 'com.example.tolvek',
    app: App.dietTracker,
    apps: [App.auth, App.dietTracker],
    version,
  },
  logs: { sentry: { url: process.env.EXPO_PUBLIC_SENTRY_URL || '' } },
  firebase: {
    auth: readSetting(process.env.EXPO_PUBLIC_FIREBASE_AUTH, project('halvora-auth')),
    dietTracker: readSetting(process.env.EXPO_PUBLIC_FIREBASE_DIET_TRACKER, project('halvora-diet-tracker')),
    blog: readSetting(process.env.EXPO_PUBLIC_FIREBASE_BLOG, project('halvora-blog')),
    connection: readSetting(process.env.EXPO_PUBLIC_FIREBASE_CONNECTION, project('halvora-connection')),
  },
  blog: {
    links: {
      caloriesGoal: `${recommendations}#calorie-goal-eta`,
      nutrientsRatio: `${recommendations}#nutrients-ratio`,
    },
  },
  auth: {
    google: readSetting(process.env.EXPO_PUBLIC_GOOGLE_CLIENT_IDS, {
      webClientId: '',
      iosClientId: '',
      androidClientId: '',
    }),
    facebook: { appId: process.env.EXPO_PUBLIC_FACEBOOK_APP_ID || '' },
  },
  links: {
    domain: process.env.EXPO_PUBLIC_LINK_DOMAIN || 'https://tolvek.link.halvora.example',
    serviceEnding: process.env.EXPO_PUBLIC_LINK_SERVICE_ENDING || '.link.halvora.example',
  },
};
