import { DAY_S, getRandomArrayElement, type HalvoraApp, Level } from 'core';
import {
  Divider,
  type DrawingProps,
  type IconSource,
  LinkButton,
  Lottie,
  Shadow,
  type StyleFactoryInput,
  SvgNames,
  Typography,
  useAppUser,
  useColors,
  useStyles,
} from 'halvora-components';
import { useTranslate } from 'halvora-localization';
import { StaticAdmobBanner } from 'halvora-monetization';
import { HalvoraNavigationPaths, useHistory } from 'halvora-navigation';
import { openOutside, useAppConfig } from 'halvora-utils';
import { type ComponentType, useMemo } from 'react';
import { StyleSheet, View } from 'react-native';
import { useHalvoraAppsInfo, useHalvoraAppsList } from '../apps/useHalvoraAppsInfo';
import { lottieFloatingAnimation, PibboWaving, Star } from '../assets';
import { getAccountAge } from './useOrvaneAge';

type Choice = 'welcome' | 'feedback' | { app: HalvoraApp } | undefined;

interface ChoiceInput {
  /** The card's place in the feed, which decides what it can show. Only new users see something in `welcome`. */
  slot: 'welcome' | Level;
  /** The age of the user's account in this app, in seconds; 0 if unknown. */
  age: number;
  apps: readonly HalvoraApp[];
}

/**
 * Chooses the card for a slot by the age of the account and at random. If this returns `undefined`, the slot shows an
 * ad, except for `welcome`, which stays empty.
 */
export function chooseCard({ slot, age, apps }: ChoiceInput): Choice {
  if (slot === 'welcome') return age > 0 && age <= DAY_S ? 'welcome' : undefined;
  if (slot === Level.medium && age > 0) {
    const rarity = age <= 2 * DAY_S ? 0 : age <= 7 * DAY_S ? 0.5 : 0.25;
    return Math.random() >= rarity ? 'feedback' : undefined;
  }
  const app = slot === Level.easy && Math.random() >= 0.5 && getRandomArrayElement(apps);
  return app ? { app } : undefined;
}

export function SmartPostCard({ slot }: Pick<ChoiceInput, 'slot'>) {
  const createdAt = Number(useAppUser()?.createdAt);
  const apps = useHalvoraAppsList(false);
  const choice = useMemo(() => chooseCard({ slot, apps, age: getAccountAge(createdAt) }), [slot, apps, createdAt]);
  if (choice === 'welcome') return <WelcomePostCard />;
  if (choice === 'feedback') return <FeedbackPostCard />;
  if (choice) return <AppPostCard app={choice.app} />;
  return slot !== 'welcome' && <StaticAdmobBanner size="LARGE_BANNER" marginBottom={0} />;
}

function WelcomePostCard() {
  const { t } = useTranslate();
  const { push } = useHistory();
  return (
    <InteractivePostCard
      title={t('WELCOME')}
      description={t('WE_ARE_GLAD_SEE_YOU')}
      color="#8A51FF"
      Icon={PibboWaving}
      label="Orvane One"
      labelIcon={SvgNames.InfoCircle}
      onPress={() => push(HalvoraNavigationPaths.modalsEcosystemInfoAuthorized)}
    />
  );
}

function FeedbackPostCard() {
  const { t } = useTranslate();
  const { app } = useAppConfig().values.app;
  const { reviewLink } = useHalvoraAppsInfo().halvoraAppsInfo[app as HalvoraApp];
  return (
    <InteractivePostCard
      title={t('FEEDBACK')}
      description={t('ENJOY_APP_FEEDBACK')}
      color="#F0A020"
      Icon={Star}
      label={t('LEAVE_FEEDBACK')}
      labelIcon={SvgNames.ArrowUp}
      onPress={() => openOutside(reviewLink)}
    />
  );
}

function AppPostCard({ app }: { app: HalvoraApp }) {
  const { t } = useTranslate();
  const { name, title, description, icon, colors, link } = useHalvoraAppsInfo().halvoraAppsInfo[app];
  return (
    <InteractivePostCard
      title={title}
      description={description}
      color={colors[0]}
      Icon={icon}
      label={t('DOWNLOAD_APP_$', { app: name })}
      labelIcon={SvgNames.Share}
      onPress={() => openOutside(link)}
    />
  );
}

const RED_GREEN_BLUE = [0.299, 0.587, 0.114];

/** Returns whether a colour in the format #RRGGBB is too bright for white text. */
const isBright = (color: string) =>
  RED_GREEN_BLUE.reduce((sum, share, at) => sum + share * Number.parseInt(color.slice(1 + at * 2, 3 + at * 2), 16), 0) >
  140;

interface InteractivePostCardProps {
  title: string;
  description: string;
  color: string;
  Icon: ComponentType<DrawingProps>;
  label: string;
  labelIcon: IconSource;
  onPress: () => void;
}

function InteractivePostCard({ title, description, color, Icon, label, labelIcon, onPress }: InteractivePostCardProps) {
  const styles = useStyles(createStyles);
  const { black, white } = useColors().neutral;
  return (
    <Shadow style={[styles.card, { borderColor: color }]}>
      <View style={[styles.band, { backgroundColor: color }]}>
        <Typography variant="h5" fontWeight="bold" color={(isBright(color) ? black : white).color} align="center">
          {title}
        </Typography>
      </View>
      <View style={styles.icon}>
        <Lottie source={lottieFloatingAnimation} autoPlay infinite style={StyleSheet.absoluteFill} />
        <Icon height={120} />
      </View>
      <Typography align="center" role="secondary" style={styles.text}>
        {description}
      </Typography>
      <Divider type="horizontal" />
      <View style={styles.action}>
        <LinkButton iconLeft={labelIcon} iconSize={16} onPress={onPress}>
          {label}
        </LinkButton>
      </View>
    </Shadow>
  );
}

const createStyles = ({ colors }: StyleFactoryInput) =>
  StyleSheet.create({
    card: {
      width: '100%',
      borderRadius: 20,
      borderWidth: 1,
      overflow: 'hidden',
      backgroundColor: colors.base.b_2.color,
    },
    band: { padding: 12 },
    icon: { height: 160, alignItems: 'center', justifyContent: 'center' },
    text: { paddingHorizontal: 16, paddingBottom: 16 },
    action: { minHeight: 52, justifyContent: 'center' },
  });
