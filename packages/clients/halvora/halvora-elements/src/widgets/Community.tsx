import { HalvoraApp } from 'core';
import { Accordion, type AccordionElement, type DrawingProps, SvgIcon, useArrows, useColors } from 'halvora-components';
import { type TextKey, useTranslate } from 'halvora-localization';
import { HalvoraNavigationPaths, useHistory } from 'halvora-navigation';
import { openOutside } from 'halvora-utils';
import type { ComponentType, ReactNode } from 'react';
import { View } from 'react-native';
import { useHalvoraAppsInfo } from '../apps/useHalvoraAppsInfo';
import { Globe, Star } from '../assets';

const TEXTS: Readonly<Record<HalvoraApp, readonly [title: TextKey, description: TextKey]>> = {
  water: ['TRACK_YOUR_WATER_INTAKE', 'TRACK_YOUR_WATER_INTAKE_DESC'],
  habits: ['MANAGE_YOUR_HABITS', 'WELCOME_TO_DORFU_DESC'],
  fasting: ['FASTING_TRACKER', 'FASTING_TRACKER_DESC'],
  dietTracker: ['DIET_TRACKER', 'DIET_TRACKER_DESC'],
  programTraining: ['ABDOMINAL_WORKOUTS', 'UZEL_WORKOUT_PLANS_APP'],
};

const ICON_SIZE = 40;

interface CommunityProps {
  /** The app that the row "Rate us" is about. */
  currentApp?: HalvoraApp;
  apps?: readonly HalvoraApp[];
  /** Shown below the rows. */
  additional?: ReactNode;
}

/** A list in which the user can rate the app, find the company on social media, and get other apps of the family. */
export function Community({ currentApp, apps = [], additional }: CommunityProps) {
  const { t } = useTranslate();
  const { push } = useHistory();
  const { halvoraAppsInfo } = useHalvoraAppsInfo();

  const toRow = (app: HalvoraApp): AccordionElement => {
    const { icon, reviewLink } = halvoraAppsInfo[app];
    const isCurrent = app === currentApp;
    const [title, description] = isCurrent ? (['RATE_US', 'RATE_US_DESC'] as const) : TEXTS[app];
    return {
      ...row(isCurrent ? Star : icon),
      title: t(title),
      desc: t(description),
      onPress: () => openOutside(reviewLink),
    };
  };
  const findUs: AccordionElement = {
    ...row(Globe),
    title: t('FIND_US_ONLINE'),
    desc: t('SOCIAL_LIST'),
    onPress: () => push(HalvoraNavigationPaths.modalsSocial),
  };

  const own = currentApp || !apps.length ? [toRow(currentApp ?? HalvoraApp.dietTracker), findUs] : [];
  return <Accordion elements={[...own, ...apps.map(toRow)]} additional={additional} />;
}

const row = (Picture: ComponentType<DrawingProps>) => ({
  svgIcon: <Framed Picture={Picture} />,
  iconWidth: ICON_SIZE,
  iconHeight: ICON_SIZE,
  additional: <Caret />,
});

function Framed({ Picture }: { Picture: ComponentType<DrawingProps> }) {
  const backgroundColor = useColors().primary.p_10.color;
  return (
    <View
      style={{ width: ICON_SIZE, height: ICON_SIZE, alignItems: 'center', justifyContent: 'center', backgroundColor }}
    >
      <Picture width={26} height={26} />
    </View>
  );
}

function Caret() {
  const color = useColors().actions.neutral.inverted.color;
  return <SvgIcon name={useArrows().caret} height={17} color={color} />;
}
