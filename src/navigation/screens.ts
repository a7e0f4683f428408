import { type LazyScreen, lazyScreen, type NavigationScreen } from 'halvora-navigation';
import { Platform } from 'react-native';
import { type ElementPage, getIngredientsKey, getPageKey, type IngredientsPlace } from '../pages/elementPages';

// Screens that are likely to be opened one after the other are loaded together.
const loadCatalogue = () => import('../screens/catalogueFile');
const loadAccount = () => import('../screens/accountFile');
const loadNewcomer = () => import('../screens/newcomerFile');
const loadReading = () => import('../screens/readingFile');

const lazyScreens: LazyScreen[] = [];

const createScreenFactory =
  <File>(load: () => Promise<File>) =>
  (pick: (file: File) => NavigationScreen['component']) => {
    const screen = lazyScreen(async () => pick(await load()));
    lazyScreens.push(screen);
    return screen;
  };
const catalogue = createScreenFactory(loadCatalogue);
const account = createScreenFactory(loadAccount);
const newcomer = createScreenFactory(loadNewcomer);
const reading = createScreenFactory(loadReading);

export const DietListScreen = catalogue((file) => file.DietListScreen);
export const PlanListScreen = catalogue((file) => file.PlanListScreen);
export const MealListScreen = catalogue((file) => file.MealListScreen);
export const RecipeListScreen = catalogue((file) => file.RecipeListScreen);
export const CategoryListScreen = catalogue((file) => file.CategoryListScreen);
export const ProductCategoryScreen = catalogue((file) => file.ProductCategoryScreen);

export const SpecialScreen = account((file) => file.SpecialScreen);
export const ProfileScreen = account((file) => file.ProfileScreen);
export const RemindersScreen = account((file) => file.RemindersScreen);
export const AddRemindersModal = account((file) => file.AddRemindersModal);
export const SocialsModal = account((file) => file.SocialsModal);
export const AuthLinkingScreen = account((file) => file.AuthLinkingScreen);
export const AppsInfoModal = account((file) => file.AppsInfoModal);
export const ChangeLanguageScreen = account((file) => file.ChangeLanguageScreen);

export const IntroScreen = newcomer((file) => file.IntroScreen);
export const SignInScreen = newcomer((file) => file.SignInScreen);
export const SignResetScreen = newcomer((file) => file.SignResetScreen);
export const QuizScreen = newcomer((file) => file.QuizScreen);
export const EcosystemInfoModal = newcomer((file) => file.EcosystemInfoModal);

export const AssistantScreen = reading((file) => file.AssistantScreen);
export const LearnScreen = reading((file) => file.LearnScreen);
export const PostScreen = reading((file) => file.PostScreen);
export const AnalyticsScreen = reading((file) => file.AnalyticsScreen);
export const NewsScreen = reading((file) => file.NewsScreen);
export const ScheduleScreen = reading((file) => file.ScheduleScreen);
export const TrackerScreen = reading((file) => file.TrackerScreen);

const screensOfPages = new Map<string, LazyScreen>();

/**
 * Returns the same component for the same key. The navigation tree is created again for each language, and a new
 * component would remount an open screen and lose its state.
 */
function getOrCreate(key: string, create: () => LazyScreen) {
  const screen = screensOfPages.get(key) ?? create();
  screensOfPages.set(key, screen);
  return screen;
}

export const getElementScreen = (page: ElementPage) =>
  getOrCreate(getPageKey(page), () => catalogue((file) => file.createElementScreen(page)));

export const getAddScreen = (kind: 'product' | 'recipe', place: IngredientsPlace) =>
  getOrCreate(`${getIngredientsKey(place)} ${kind}`, () => catalogue((file) => file.createAddScreen(kind, place)));

/**
 * Loads the code of the screen that the app starts with. Does nothing for the diary, which is part of the main bundle.
 */
export function preloadFirstScreen(isUser: boolean) {
  const isDiary = Platform.OS !== 'web' || window.location.pathname === '/';
  if (isUser && isDiary) return;
  const files = isUser ? [loadCatalogue, loadAccount, loadReading] : [loadNewcomer];
  for (const load of files) load().catch(() => undefined); // the screen tries again when it opens
}

/** Loads the code of all screens, one after another. After a failure, the screen tries again when it is opened. */
export async function preloadScreens() {
  for (const screen of lazyScreens) await screen.preload().catch(() => undefined);
}
