import { type LazyScreen, lazyScreen } from 'halvora-navigation';
import type { ComponentType } from 'react';
import { Platform } from 'react-native';
import { NotFoundScreen } from '../screens/notFound/NotFoundScreen';
import { TodayScreen } from '../screens/today/TodayScreen';

// biome-ignore lint/suspicious/noExplicitAny: every screen has properties of its own
type Screens = Readonly<Record<string, ComponentType<any>>>;

/** Screens that are likely to follow one another share a file. */
const FILES = {
  catalogue: () => import('../screens/catalogueFile'),
  account: () => import('../screens/accountFile'),
  newcomer: () => import('../screens/newcomerFile'),
  reading: () => import('../screens/readingFile'),
} satisfies Record<string, () => Promise<{ screens: Screens }>>;
type File = keyof typeof FILES;

/** Screens outside of the catalogue, with the files that they are in. */
const PLACES: Readonly<Record<string, File>> = {
  SpecialScreen: 'account',
  ProfileScreen: 'account',
  RemindersScreen: 'account',
  AddRemindersModal: 'account',
  SocialsModal: 'account',
  AuthLinkingScreen: 'account',
  AppsInfoModalAuthorized: 'account',
  ChangeLanguageScreen: 'account',
  IntroScreen: 'newcomer',
  SignInScreen: 'newcomer',
  SignResetScreen: 'newcomer',
  QuizScreen: 'newcomer',
  EcosystemInfoModalAuthorized: 'newcomer',
  EcosystemInfoModalNotAuthorized: 'newcomer',
  EcosystemInfoModalCommon: 'newcomer',
  AssistantScreen: 'reading',
  LearnScreen: 'reading',
  PostScreen: 'reading',
  AnalyticsScreen: 'reading',
  NewsScreen: 'reading',
  ScheduleScreen: 'reading',
  TrackerScreen: 'reading',
};

const known = new Map<string, ComponentType<object> | LazyScreen>(Object.entries({ TodayScreen, NotFoundScreen }));

async function load(name: string) {
  const { screens }: { screens: Screens } = await FILES[PLACES[name] ?? 'catalogue']();
  const screen = screens[name];
  if (!screen) throw new Error(`There is no screen called ${name}`);
  return screen;
}

/** A screen of the app by its name in the tree. */
export function getScreen(name: string) {
  const screen = known.get(name) ?? lazyScreen(() => load(name));
  known.set(name, screen);
  return screen;
}

/** Fetches ahead what a start will show first: the diary is there, all else comes in files of its own. */
export function preloadFirstScreen(isUser: boolean) {
  const isDiary = Platform.OS !== 'web' || window.location.pathname === '/';
  const files: File[] = isUser ? ['catalogue', 'account', 'reading'] : ['newcomer'];
  if (isUser && isDiary) return;
  for (const file of files) FILES[file]().catch(() => undefined); // the screen itself asks again
}

/** Fetches the screens that may come next, one after another. One that fails is asked for again when it is needed. */
export async function preloadScreens() {
  for (const screen of known.values()) if ('preload' in screen) await screen.preload().catch(() => undefined);
}
