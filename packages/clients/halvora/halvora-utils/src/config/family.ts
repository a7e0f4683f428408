import { App } from 'core';

/** Parses a JSON setting. Throws if it is invalid, so that the app doesn't start with a wrong configuration. */
export function readSetting<T>(text: string | undefined, fallback: T): T {
  return text ? (JSON.parse(text) as T) : fallback;
}

const createRecord = <K extends string, T>(keys: readonly K[], make: (key: K) => T) =>
  Object.fromEntries(keys.map((key) => [key, make(key)])) as Record<K, T>;

const fill = (template: string, name: string) => template.replace('{name}', name);

const SERVICE_URL = process.env.EXPO_PUBLIC_SERVICE_URL || 'https://{name}.api.halvora.example/';
const CLIENT_URL = process.env.EXPO_PUBLIC_CLIENT_URL || 'https://{name}.halvora.example';
const blogUrl = fill(CLIENT_URL, 'blog');

const MARKET_NAMES = { vunto: 'Vunto', tolvek: 'Tolvek', uzel: 'uzel', dorfu: 'Dorfu', pellum: 'Pellum' };
type Market = keyof typeof MARKET_NAMES;
const markets = Object.keys(MARKET_NAMES) as Market[];
const appStoreLinks = readSetting(
  process.env.EXPO_PUBLIC_APP_STORE_LINKS,
  createRecord(markets, (name) => `https://apps.apple.example/app/${name}`),
);
const googlePlayLinks = readSetting(
  process.env.EXPO_PUBLIC_GOOGLE_PLAY_LINKS,
  createRecord(markets, (name) => `https://play.google.example/store/apps/details?id=${name}`),
);

/** Google's public test ad units. */
const testAds = (interstitial: string, banner: string) => ({
  interstitial: { main: { unit: interstitial } },
  banner: { main: { unit: banner }, tips: { unit: banner } },
  rewarded: { main: { unit: '' } },
});

/** The configuration that all apps of the family share. */
export const defaultClientConfig = {
  services: createRecord(Object.values(App), (name) => ({ url: fill(SERVICE_URL, name) })),
  clients: {
    ...createRecord(
      ['dietTracker', 'fasting', 'habits', 'water', 'programTraining', 'programTrainingGraphics'],
      (name) => ({
        // Browsers lowercase host names, so the app would not recognize links to a URL with capitals as its own.
        url: fill(CLIENT_URL, name.toLowerCase()),
      }),
    ),
    blog: { url: blogUrl, links: { recommendations: `${blogUrl}/{{lang}}/articles/recommendations` } },
  },
  markets: createRecord(markets, (name) => ({
    name: MARKET_NAMES[name],
    app_store: { link: appStoreLinks[name] },
    google_play: { link: googlePlayLinks[name] },
  })),
  socials: readSetting(
    process.env.EXPO_PUBLIC_SOCIALS,
    createRecord(['facebook', 'instagram', 'youtube', 'twitter'], (name) => ({
      link: `https://${name}.example/halvora`,
    })),
  ),
  policies: readSetting(
    process.env.EXPO_PUBLIC_POLICIES,
    createRecord(['privacy', 'terms'], (name) => ({ link: `${fill(CLIENT_URL, 'www')}/${name}` })),
  ),
  ads: {
    admob: {
      android: testAds('ca-app-pub-3940256099942544/1033173712', 'ca-app-pub-3940256099942544/6300978111'),
      ios: testAds('ca-app-pub-3940256099942544/4411468910', 'ca-app-pub-3940256099942544/2934735716'),
    },
  },
};

// Nothing in the shared configuration depends on the environment yet.
export const localClientConfig = {};
export const developmentClientConfig = {};
export const stagingClientConfig = {};
export const productionClientConfig = {};
