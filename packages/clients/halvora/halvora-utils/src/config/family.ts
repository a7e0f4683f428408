import { App } from 'core';

/** Reads a setting that holds JSON. A wrong one must not go unnoticed: it stops the start. */
export function readSetting<T>(text: string | undefined, fallback: T): T {
  return text ? (JSON.parse(text) as T) : fallback;
}

const forEach = <K extends string, T>(keys: readonly K[], make: (key: K) => T) =>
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
  forEach(markets, (name) => `https://apps.apple.example/app/${name}`),
);
const googlePlayLinks = readSetting(
  process.env.EXPO_PUBLIC_GOOGLE_PLAY_LINKS,
  forEach(markets, (name) => `https://play.google.example/store/apps/details?id=${name}`),
);

/** The ad network's own test units. */
const testAds = (interstitial: string, banner: string) => ({
  interstitial: { main: { unit: interstitial } },
  banner: { main: { unit: banner }, tips: { unit: banner } },
  rewarded: { main: { unit: '' } },
});

/** What every app of the family shares. */
export const defaultClientConfig = {
  services: forEach(Object.values(App), (name) => ({ url: fill(SERVICE_URL, name) })),
  clients: {
    ...forEach(['dietTracker', 'fasting', 'habits', 'water', 'programTraining', 'programTrainingGraphics'], (name) => ({
      url: fill(CLIENT_URL, name.toLowerCase()), // as browsers write hosts: links are compared letter by letter
    })),
    blog: { url: blogUrl, links: { recommendations: `${blogUrl}/{{lang}}/articles/recommendations` } },
  },
  markets: forEach(markets, (name) => ({
    name: MARKET_NAMES[name],
    app_store: { link: appStoreLinks[name] },
    google_play: { link: googlePlayLinks[name] },
  })),
  socials: readSetting(
    process.env.EXPO_PUBLIC_SOCIALS,
    forEach(['facebook', 'instagram', 'youtube', 'twitter'], (name) => ({ link: `https://${name}.example/halvora` })),
  ),
  policies: readSetting(
    process.env.EXPO_PUBLIC_POLICIES,
    forEach(['privacy', 'terms'], (name) => ({ link: `${fill(CLIENT_URL, 'www')}/${name}` })),
  ),
  ads: {
    admob: {
      android: testAds('ca-app-pub-3940256099942544/1033173712', 'ca-app-pub-3940256099942544/6300978111'),
      ios: testAds('ca-app-pub-3940256099942544/4411468910', 'ca-app-pub-3940256099942544/2934735716'),
    },
  },
};

// The family has nothing yet that differs from one environment to another.
export const localClientConfig = {};
export const developmentClientConfig = {};
export const stagingClientConfig = {};
export const productionClientConfig = {};
