import { App } from 'core';
import type { DrawingProps } from 'halvora-components';
import { type TextKey, useTranslate } from 'halvora-localization';
import { useAppConfig } from 'halvora-utils';
import { type ComponentType, useMemo } from 'react';
import { Platform } from 'react-native';
import { DorfuLogo, PellumLogo, TolvekLogo, UzelLogo, VuntoLogo } from '../assets';

export const HALVORA_APPS = [App.programTraining, App.dietTracker, App.fasting, App.habits, App.water] as const;
export type HalvoraApp = (typeof HALVORA_APPS)[number];

interface AppLook {
  title: TextKey;
  description: TextKey;
  icon: ComponentType<DrawingProps>;
  iconSize: number;
  market: 'uzel' | 'tolvek' | 'vunto' | 'dorfu' | 'pellum';
  /** The gradient behind the logo; where one colour is needed, the first. */
  colors: readonly [string, string];
}

const APPS: Readonly<Record<HalvoraApp, AppLook>> = {
  programTraining: {
    title: 'ABDOMINAL_WORKOUTS',
    description: 'UZEL_WORKOUT_PLANS_APP',
    icon: UzelLogo,
    iconSize: 50,
    market: 'uzel',
    colors: ['#FFB1CF', '#FF0F4A'],
  },
  dietTracker: {
    title: 'DIET_TRACKER',
    description: 'DIET_TRACKER_MEAL_PLANNER',
    icon: TolvekLogo,
    iconSize: 35,
    market: 'tolvek',
    colors: ['#BC4CEF', '#904EF7'],
  },
  fasting: {
    title: 'INTERMITTENT_FASTING_DIET',
    description: 'FASTING_TRACKER_DESC',
    icon: VuntoLogo,
    iconSize: 40,
    market: 'vunto',
    colors: ['#C3ED4B', '#5DF880'],
  },
  habits: {
    title: 'HABITS_TRACKER',
    description: 'ROUTINE_PLANNER',
    icon: DorfuLogo,
    iconSize: 40,
    market: 'dorfu',
    colors: ['#FF8126', '#FF6388'],
  },
  water: {
    title: 'WATER_TRACKER',
    description: 'TRACK_YOUR_WATER_INTAKE_DESC',
    icon: PellumLogo,
    iconSize: 40,
    market: 'pellum',
    colors: ['#0487FF', '#6AC6FF'],
  },
};

const NAMES = { uzel: 'Uzel', tolvek: 'Tolvek', vunto: 'Vunto', dorfu: 'Dorfu', pellum: 'Pellum' };

/** The apps of the family, with their names, texts, logos and addresses. */
export function useHalvoraAppsInfo() {
  const { t } = useTranslate();
  const { clients, markets } = useAppConfig().values;
  return useMemo(() => {
    const halvoraAppsList = HALVORA_APPS.map((app) => {
      const { title, description, icon, iconSize, market, colors } = APPS[app];
      const webUrl = clients[app].url;
      const { google_play, app_store } = markets[market];
      return {
        app,
        name: NAMES[market],
        title: t(title),
        description: t(description),
        icon,
        iconSize: { width: iconSize, height: iconSize },
        colors,
        /** Where the running platform finds the app. */
        link: Platform.select({ android: google_play.link, ios: app_store.link, default: webUrl }),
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
