import { getRandomArrayElement, type HalvoraApp } from 'core';
import type { DrawingProps } from 'halvora-components';
import { type TextKey, useTranslate } from 'halvora-localization';
import { HalvoraNavigationPaths, useHistory } from 'halvora-navigation';
import { logEvent, openOutside } from 'halvora-utils';
import { useFocused } from 'hooks';
import { type ComponentType, useMemo, useState } from 'react';
import { type StyleProp, View, type ViewStyle } from 'react-native';
import { useHalvoraAppsInfo, useHalvoraAppsList } from '../apps/useHalvoraAppsInfo';
import { Books, ClockFace, DorfuLogo, Lifter, PellumLogo, Salad } from '../assets';
import { PRCard } from './PRCard';

interface Advertisement {
  title: TextKey;
  text: TextKey;
  Icon: ComponentType<DrawingProps>;
  iconHeight?: number;
  event: string;
}

const ADVERTISEMENTS: Readonly<Record<HalvoraApp, Advertisement>> = {
  programTraining: {
    title: 'ABDOMINAL_WORKOUTS',
    text: 'EASY_HOME_WORKOUTS_NO_EQUIPMENT',
    Icon: Lifter,
    iconHeight: 70,
    event: 'PRCardOpenUzel',
  },
  habits: {
    title: 'MANAGE_YOUR_HABITS',
    text: 'MANAGE_YOUR_HABITS_DESC',
    Icon: DorfuLogo,
    event: 'PRCardOpenHabits',
  },
  water: {
    title: 'WATER_TRACKER',
    text: 'WATER_TRACKER_DESC',
    Icon: PellumLogo,
    event: 'PRCardOpenPellum',
  },
  fasting: {
    title: 'FASTING_TO_LOSE_WEIGHT',
    text: 'FASTING_TO_LOSE_WEIGHT_DESC',
    Icon: ClockFace,
    iconHeight: 72,
    event: 'PRCardOpenVunto',
  },
  dietTracker: {
    title: 'THINKING_WHAT_TO_EAT',
    text: 'CHECK_HEALTHY_SUGGESTIONS',
    Icon: Salad,
    iconHeight: 56,
    event: 'PRCardOpenTolvek',
  },
};

export function AppPRCard({ app, onClose }: { app: HalvoraApp; onClose?: () => void }) {
  const { t } = useTranslate();
  const { storeLink } = useHalvoraAppsInfo().halvoraAppsInfo[app];
  const { title, text, event, ...look } = ADVERTISEMENTS[app];
  const open = () => {
    logEvent(event);
    openOutside(storeLink);
  };
  return <PRCard {...look} title={t(title)} text={t(text)} withAdHint onPress={open} onClose={onClose} />;
}

interface PRCardsProps {
  /** The apps to choose from; by default all except the running one. */
  apps?: readonly HalvoraApp[];
  wrapperStyle?: StyleProp<ViewStyle>;
}

/** Promotes a random app of the family, chosen anew on each visit, until the user closes the card. */
export function PRCards({ apps, wrapperStyle = { marginTop: 16 } }: PRCardsProps) {
  const others = useHalvoraAppsList(false);
  const isFocused = useFocused();
  const [shown, setShown] = useState(true);
  const candidates = apps ?? others;
  // `isFocused` is a dependency so that the app is chosen anew on each visit.
  const app = useMemo(() => getRandomArrayElement(candidates), [candidates, isFocused]);
  if (!shown) return null;
  return <View style={wrapperStyle}>{app && <AppPRCard app={app} onClose={() => setShown(false)} />}</View>;
}

export function LearnPRCard() {
  const { t } = useTranslate();
  const { push } = useHistory();
  const open = () => {
    push(HalvoraNavigationPaths.learn);
    logEvent('PRLearnCardOpenLearn');
  };
  return (
    <PRCard Icon={Books} title={t('LEARN_MORE')} text={t('HEALTHY_LIFESTYLE_WELLNESS_LONGEVITY')} onPress={open} />
  );
}
