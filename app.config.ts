import { readdirSync, readFileSync } from 'node:fs';
import type { ExpoConfig } from 'expo/config';
import english from './assets/permissions/en.json';
import { version } from './package.json';

const { env } = process;
const BRAND_COLOR = '#8A51FF';

const [major = 0, minor = 0, patch = 0] = version.split('.').map(Number);

const { iosClientId = '' } = JSON.parse(env.EXPO_PUBLIC_GOOGLE_CLIENT_IDS || '{}') as { iosClientId?: string };

/** What a release can do without. */
const OPTIONAL = [
  'EXPO_PUBLIC_LOCAL_URL',
  'EXPO_PUBLIC_APP_URL',
  'EXPO_PUBLIC_SENTRY_URL',
  'EXPO_PUBLIC_FACEBOOK_APP_ID',
  'EXPO_PUBLIC_FIREBASE_CONNECTION',
  'SENTRY_ORG',
  'SENTRY_PROJECT',
  'SENTRY_AUTH_TOKEN',
];

/** Settings that are not there, or still as the example has them. */
function findMissing() {
  const example = readFileSync(`${__dirname}/.env.example`, 'utf8');
  const missing = [...example.matchAll(/^#?([A-Z_]+)=(.*)$/gm)]
    .filter(([, name = '', value]) => !OPTIONAL.includes(name) && (!env[name] || env[name] === value))
    .map(([, name]) => name);
  const ids = 'EXPO_PUBLIC_GOOGLE_CLIENT_IDS';
  return iosClientId || missing.includes(ids) ? missing : [...missing, `iosClientId of ${ids}`];
}
if (env.EXPO_PUBLIC_ENV === 'production') {
  const missing = findMissing();
  if (missing.length)
    throw new Error(`A build for production needs settings (see .env.example): ${missing.join(', ')}`);
}

const hostOf = (url?: string) => (url ? new URL(url).hostname : undefined);
const linkDomain = hostOf(env.EXPO_PUBLIC_LINK_DOMAIN);
const webDomain = hostOf(env.EXPO_PUBLIC_CLIENT_URL?.replace('{name}', 'dietTracker'));
/** Links to these open the app where it is installed. */
const linkHosts = [linkDomain, webDomain].filter((host) => host !== undefined);

/**
 * What iPhones ask the user, in each language of the app but Norwegian: a phone in that language shows the app in
 * English. Without these files iPhones would take the app for an English one, and never mirror it.
 */
const languages = readdirSync(`${__dirname}/assets/permissions`).map((file) => file.replace('.json', ''));

const roboto = (fontFamily: string, weight: number, file: string) => ({
  fontFamily,
  fontDefinitions: [{ path: `@expo-google-fonts/roboto/${file}/Roboto_${file}.ttf`, weight }],
});

/** It uploads what belongs to a release build, which fails where that can't be done. */
const crashReporter: [string, object][] = env.SENTRY_ORG
  ? [['@sentry/react-native/expo', { organization: env.SENTRY_ORG, project: env.SENTRY_PROJECT }]]
  : [];

const config: ExpoConfig = {
  name: 'Tolvek',
  slug: 'tolvek',
  scheme: 'tolvek',
  orientation: 'portrait',
  icon: './assets/icon.png',
  userInterfaceStyle: 'automatic',
  platforms: ['android', 'ios', 'web'],
  locales: Object.fromEntries(languages.map((language) => [language, `./assets/permissions/${language}.json`])),
  android: {
    package: env.EXPO_PUBLIC_ANDROID_PACKAGE || 'com.example.tolvek',
    versionCode: major * 10_000 + minor * 100 + patch, // the store takes none but a higher one
    googleServicesFile: env.GOOGLE_SERVICES_JSON || './google-services.json',
    adaptiveIcon: { foregroundImage: './assets/adaptive-icon.png', backgroundColor: BRAND_COLOR },
    allowBackup: false, // it would hold what people eat and weigh, and their session
    blockedPermissions: [
      'android.permission.CAMERA',
      'android.permission.SYSTEM_ALERT_WINDOW',
      'android.permission.READ_EXTERNAL_STORAGE',
      'android.permission.WRITE_EXTERNAL_STORAGE',
    ],
    intentFilters: linkHosts.map((host) => ({
      action: 'VIEW',
      autoVerify: true,
      category: ['BROWSABLE', 'DEFAULT'],
      data: { scheme: 'https', host },
    })),
  },
  ios: {
    bundleIdentifier: env.IOS_BUNDLE_ID || 'com.example.tolvek',
    usesAppleSignIn: true,
    googleServicesFile: env.GOOGLE_SERVICE_INFO_PLIST || './GoogleService-Info.plist',
    associatedDomains: linkHosts.length ? linkHosts.map((host) => `applinks:${host}`) : undefined,
    infoPlist: english.ios,
  },
  web: { bundler: 'metro', output: 'single', favicon: './assets/favicon.png' },
  updates: { enabled: false },
  plugins: [
    [
      'expo-splash-screen',
      {
        image: './assets/splash-logo.png',
        imageWidth: 120,
        backgroundColor: '#FAF9FD',
        dark: { image: './assets/splash-logo.png', backgroundColor: '#212129' },
      },
    ],
    [
      'expo-notifications',
      { icon: './assets/notification-icon.png', color: BRAND_COLOR, defaultChannel: '@orvane/tolvek' },
    ],
    [
      'expo-font',
      {
        // Android finds the bold ones only under their weight.
        android: {
          fonts: [
            roboto('Roboto-Light', 300, '300Light'),
            roboto('Roboto-Regular', 400, '400Regular'),
            roboto('Roboto-Medium', 500, '500Medium'),
            roboto('Roboto-Bold', 700, '700Bold'),
            roboto('Roboto-Black', 900, '900Black'),
          ],
        },
      },
    ],
    'expo-image',
    // Apple takes no app that could open the camera, as this library could, without a word on what for.
    ['expo-image-picker', { microphonePermission: false }],
    ['expo-localization', { supportedLocales: { ios: languages } }],
    'expo-web-browser',
    'expo-apple-authentication',
    'expo-tracking-transparency',
    '@react-native-community/datetimepicker',
    [
      'react-native-google-mobile-ads',
      {
        // The ad network's own ids for trying
        androidAppId: env.ADMOB_ANDROID_APP_ID || 'ca-app-pub-3940256099942544~3347511713',
        iosAppId: env.ADMOB_IOS_APP_ID || 'ca-app-pub-3940256099942544~1458002511',
      },
    ],
    [
      '@react-native-google-signin/google-signin',
      { iosUrlScheme: iosClientId.split('.').reverse().join('.') || 'com.googleusercontent.apps.example' },
    ],
    [
      '@config-plugins/react-native-branch',
      { apiKey: env.LINK_SERVICE_KEY || 'key_test_example', iosAppDomain: linkDomain },
    ],
    ...crashReporter,
    // Its Swift packages can't be part of static frameworks.
    ['@react-native-firebase/app', { ios: { disableSPM: true } }],
    ['expo-build-properties', { ios: { useFrameworks: 'static' } }],
  ],
};

export default config;
