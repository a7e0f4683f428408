import { HalvoraApp } from 'core';
import type { DrawingProps } from 'halvora-components';
import { type TextKey, useTranslate } from 'halvora-localization';
import { useAppConfig } from 'halvora-utils';
import { type ComponentType, useMemo } from 'react';
import { Platform } from 'react-native';
import { DorfuLogo, PellumLogo, TolvekLogo, UzelLogo, VuntoLogo } from '../assets';

interface AppLook {
  name: 'Uzel' | 'Tolvek' | 'Vunto' | 'Dorfu' | 'Pellum';
  title: TextKey;
  description: TextKey;
  icon: ComponentType<DrawingProps>;
  iconSize: number;
  /** The gradient behind the logo. Where a single colour is needed, the first one is used. */
  colors: readonly [string, string];
}

const APPS: Readonly<Record<HalvoraApp, AppLook>> = {
  programTraining: {
    name: 'Uzel',
    title: 'ABDOMINAL_WORKOUTS',
    description: 'UZEL_WORKOUT_PLANS_APP',
    icon: UzelLogo,
    iconSize: 50,
    colors: ['#FFB1CF', '#FF0F4A'],
  },
  dietTracker: {
    name: 'Tolvek',
    title: 'DIET_TRACKER',
    description: 'DIET_TRACKER_MEAL_PLANNER',
    icon: TolvekLogo,
    iconSize: 35,
    colors: ['#BC4CEF', '#904EF7'],
  },
  fasting: {
    name: 'Vunto',
    title: 'INTERMITTENT_FASTING_DIET',
    description: 'FASTING_TRACKER_DESC',
    icon: VuntoLogo,
    iconSize: 40,
    colors: ['#C3ED4B', '#5DF880'],
  },
  habits: {
    name: 'Dorfu',
    title: 'HABITS_TRACKER',
    description: 'ROUTINE_PLANNER',
    icon: DorfuLogo,
    iconSize: 40,
    colors: ['#FF8126', '#FF6388'],
  },
  water: {
    name: 'Pellum',
    title: 'WATER_TRACKER',
    description: 'TRACK_YOUR_WATER_INTAKE_DESC',
    icon: PellumLogo,
    iconSize: 40,
    colors: ['#0487FF', '#6AC6FF'],
  },
};

export function useHalvoraAppsInfo() {
  const { t } = useTranslate();
  const { clients, markets } = useAppConfig().values;
  return useMemo(() => {
    const halvoraAppsList = (Object.keys(APPS) as HalvoraApp[]).map((app) => {
      const { name, title, description, icon, iconSize, colors } = APPS[app];
      const { google_play, app_store } = markets[name.toLowerCase() as Lowercase<typeof name>];
      const webUrl = clients[app].url;
      const link = Platform.select({ android: google_play.link, ios: app_store.link, default: webUrl });
      return {
        app,
        name,
        title: t(title),
        description: t(description),
        icon,
        iconSize: { width: iconSize, height: iconSize },
        colors,
        /** The app's page in the platform's store; in browsers, its website. */
        link,
        reviewLink: Platform.OS === 'ios' ? `${link}?action=write-review` : link,
        /** Always a store page: in browsers, that of the App Store. */
        storeLink: (Platform.OS === 'android' ? google_play : app_store).link,
        webUrl,
      };
    });
    const halvoraAppsInfo = Object.fromEntries(halvoraAppsList.map((info) => [info.app, info])) as Record<
      HalvoraApp,
      (typeof halvoraAppsList)[number]
    >;
    return { halvoraAppsInfo, halvoraAppsList };
  }, [t, clients, markets]);
}

export function useHalvoraAppsList(withCurrent = true): readonly HalvoraApp[] {
  const { app: current } = useAppConfig().values.app;
  return useMemo(
    () => Object.values(HalvoraApp).filter((app) => withCurrent || app !== current),
    [withCurrent, current],
  );
}
