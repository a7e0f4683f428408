import { readdirSync, readFileSync } from 'node:fs';
import { parseProjectEnv } from '@expo/env';
import type { ExpoConfig } from 'expo/config';
import adNetworks from './assets/adNetworks.json';
import english from './assets/permissions/en.json';
import { version } from './package.json';

// `expo export` reads this file before it loads `.env`.
const { env: dotenv } = parseProjectEnv(__dirname, { mode: process.env.NODE_ENV || 'production', silent: true });
const env: Record<string, string | undefined> = { ...dotenv, ...process.env };
const BRAND_COLOR = '#8A51FF';

const [major = 0, minor = 0, patch = 0] = version.split('.').map(Number);

const isJson = (text: string) => {
  try {
    JSON.parse(text);
    return true;
  } catch {
    return false;
  }
};
/** The settings with invalid JSON. The app reads them when it starts, so it would never get past the splash screen. */
const broken = Object.entries(env)
  .filter(([name, value]) => name.startsWith('EXPO_PUBLIC_') && value?.startsWith('{') && !isJson(value))
  .map(([name]) => name);
if (broken.length)
  throw new Error(`Invalid JSON: ${broken.join(', ')}. In .env it must be on one line, and in '…' if it contains a #.`);

const { iosClientId = '' } = JSON.parse(env.EXPO_PUBLIC_GOOGLE_CLIENT_IDS || '{}') as { iosClientId?: string };

const OPTIONAL_IN_PRODUCTION = [
  'EXPO_PUBLIC_LOCAL_URL',
  'EXPO_PUBLIC_APP_URL',
  'EXPO_PUBLIC_SENTRY_URL',
  'EXPO_PUBLIC_FACEBOOK_APP_ID',
  'EXPO_PUBLIC_FIREBASE_CONNECTION',
  'SENTRY_ORG',
  'SENTRY_PROJECT',
  'SENTRY_AUTH_TOKEN',
];

/** Returns the required variables that are not set, or still have the value from .env.example. */
function findMissing() {
  const example = readFileSync(`${__dirname}/.env.example`, 'utf8');
  const missing = [...example.matchAll(/^#?([A-Z_]+)=(.*)$/gm)]
    .filter(([, name = '', value]) => !OPTIONAL_IN_PRODUCTION.includes(name) && (!env[name] || env[name] === value))
    .map(([, name]) => name);
  const ids = 'EXPO_PUBLIC_GOOGLE_CLIENT_IDS';
  return iosClientId || missing.includes(ids) ? missing : [...missing, `iosClientId of ${ids}`];
}
if (env.EXPO_PUBLIC_ENV === 'production') {
  const missing = findMissing();
  if (missing.length)
    throw new Error(`Production builds require these settings (see .env.example): ${missing.join(', ')}`);
}

const hostOf = (url?: string) => (url ? new URL(url).hostname : undefined);
const linkDomain = hostOf(env.EXPO_PUBLIC_LINK_DOMAIN);
const webDomain = hostOf(env.EXPO_PUBLIC_CLIENT_URL?.replace('{name}', 'dietTracker'));
/** Links to these hosts open the app if it is installed. */
const linkHosts = [linkDomain, webDomain].filter((host) => host !== undefined);

/**
 * The languages of the iOS permission prompts. iOS also treats them as the languages of the app: without them it would
 * regard the app as English, and never use a right-to-left layout. Norwegian is left out on purpose: iPhones call it
 * "nb", a code that the app doesn't know. These users see the app in English, and should also see the prompts in
 * English.
 */
const languages = readdirSync(`${__dirname}/assets/permissions`).map((file) => file.replace('.json', ''));

const roboto = (fontFamily: string, weight: number, file: string) => ({
  fontFamily,
  fontDefinitions: [{ path: `@expo-google-fonts/roboto/${file}/Roboto_${file}.ttf`, weight }],
});

/** Uploads the source maps of release builds. Without an organisation, the upload and the build would fail. */
const sentryPlugin: [string, object][] = env.SENTRY_ORG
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
    versionCode: major * 10_000 + minor * 100 + patch, // Google Play requires a higher code for each release
    googleServicesFile: env.GOOGLE_SERVICES_JSON || './google-services.json',
    adaptiveIcon: { foregroundImage: './assets/adaptive-icon.png', backgroundColor: BRAND_COLOR },
    allowBackup: false, // a backup would contain health data and the user's session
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
    // The app only uses HTTPS and the encryption of iOS. Otherwise App Store Connect asks about it after each upload.
    config: { usesNonExemptEncryption: false },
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
        // Android can only select the bold fonts if they are registered with their weight.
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
    // Don't set `cameraPermission` to false, too: it would remove the text of the permission prompt. The App Store
    // rejects apps without one if they contain camera code, as this library does.
    ['expo-image-picker', { microphonePermission: false }],
    ['expo-localization', { supportedLocales: { ios: languages } }],
    'expo-web-browser',
    'expo-apple-authentication',
    'expo-tracking-transparency',
    '@react-native-community/datetimepicker',
    [
      'react-native-google-mobile-ads',
      {
        // Google's public test ids
        androidAppId: env.ADMOB_ANDROID_APP_ID || 'ca-app-pub-3940256099942544~3347511713',
        iosAppId: env.ADMOB_IOS_APP_ID || 'ca-app-pub-3940256099942544~1458002511',
        // iOS tells only these ad networks that an ad led to an installation, unless the user allows tracking. They are
        // Google and the buyers that AdMob's guide for iOS lists.
        skAdNetworkItems: adNetworks,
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
    ...sentryPlugin,
    // Use CocoaPods: Firebase's Swift packages don't work with static frameworks.
    ['@react-native-firebase/app', { ios: { disableSPM: true } }],
    // iOS 27 ends apps at launch if they were built with Xcode 27 and don't use the scene life cycle. Expo SDK 58 always
    // uses it, and no longer needs `enableSceneSupport`.
    ['expo-build-properties', { ios: { useFrameworks: 'static', enableSceneSupport: true } }],
  ],
};

export default config;
