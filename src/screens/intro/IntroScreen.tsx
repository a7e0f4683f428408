import { App } from 'core';
import { fcauth } from 'database';
import { LinearGradient } from 'expo-linear-gradient';
import { abandonSignIn } from 'halvora-auth';
import {
  Button,
  LinkButton,
  makeWebStyles,
  type StyleFactoryInput,
  SvgNames,
  Swipeable,
  Typography,
  useStatusBar,
  useStyles,
} from 'halvora-components';
import { Floating, useLangData } from 'halvora-elements';
import { useTranslate } from 'halvora-localization';
import { ScreenWrapper, useHistory } from 'halvora-navigation';
import { openPage } from 'halvora-utils';
import { useFocused } from 'hooks';
import { memo, useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { appConfig } from '../../config';
import { NavigationPaths } from '../../pages/paths';
import { PICTURE_SIZE, SLIDES, SlideImageWrapper } from './slides';

const { name } = appConfig.values.app;
const { terms, privacy } = appConfig.values.policies;
/** Dark enough for white text, even where the translucent bubbles make the background lighter. */
const BACKGROUND_COLORS = ['#6527E8', '#7F48F0'] as const;
/** Delays the pictures of the first slide until the splash screen has faded out. */
const FIRST_DELAY_MS = 1700;

/** The first screen for users who aren't signed in. */
export const IntroScreen = memo(function IntroScreen() {
  const { t } = useTranslate();
  const { push } = useHistory();
  const styles = useStyles(createStyles);
  const lang = useLangData();
  useStatusBar('light-content');

  // Whoever returns to this screen has given up signing in.
  const isFocused = useFocused();
  const [wasLeft, setLeft] = useState(false);
  useEffect(() => {
    if (!isFocused) setLeft(true);
    else if (wasLeft) void abandonSignIn();
  }, [isFocused, wasLeft]);

  const begin = () => {
    // After a reload, somebody can still be signed in. The sign-in screen looks up their account before it opens the
    // quiz, which could otherwise overwrite their goal.
    if (fcauth(App.auth).currentUser?.isAnonymous === false) push(NavigationPaths.signIn);
    else push(NavigationPaths.quiz, { initial: 'true' });
  };

  return (
    <View style={{ flex: 1 }}>
      <LinearGradient colors={BACKGROUND_COLORS} style={styles.background}>
        <Floating far duration={9000} style={[styles.bubble, styles.upper]} />
        <Floating far duration={13_000} style={[styles.bubble, styles.lower]} />
      </LinearGradient>
      <ScreenWrapper staticScreen topSpace={0} sideSpace={0} background="transparent">
        <View style={styles.language}>
          <Button
            type="border_less"
            size="small"
            fontColor="#FFFFFF"
            iconLeft={SvgNames.ChangeLanguage}
            onPress={() => push(NavigationPaths.languageChange)}
          >
            {lang.name}
          </Button>
        </View>
        <View style={styles.content}>
          <IntroSlider />
          <View style={styles.bottom}>
            <View style={styles.start}>
              <Button full size="large" inverted onPress={begin}>
                {t('LETS_START')}
              </Button>
            </View>
            <LinkButton
              size="large"
              color="#FFFFFF"
              iconRight={SvgNames.OrvaneLogo}
              iconSize={28}
              onPress={() => push(NavigationPaths.signIn)}
            >
              {t('SIGN_IN')}
            </LinkButton>
            <Agreement />
          </View>
        </View>
      </ScreenWrapper>
    </View>
  );
});

function IntroSlider() {
  const { t } = useTranslate();
  const styles = useStyles(createStyles);
  const [index, setIndex] = useState(0);
  return (
    <Swipeable showsDots onIndexChanged={setIndex} dotStyle={{ backgroundColor: '#FFFFFF' }} style={{ width: '100%' }}>
      {SLIDES.map(({ title, text, items }, position) => (
        <View key={text} style={styles.slide}>
          <View style={styles.picture}>
            <SlideImageWrapper items={items} visible={position === index} delay={position ? 0 : FIRST_DELAY_MS} />
          </View>
          <Typography variant="h4" fontWeight="heavy" role="inverted" align="center" numberOfLines={2}>
            {title ? t(title) : t('WELCOME_TO_APP_$', { app: name })}
          </Typography>
          <Typography size="small" role="inverted" align="center" numberOfLines={3} style={styles.text}>
            {t(text)}
          </Typography>
        </View>
      ))}
    </Swipeable>
  );
}

function Agreement() {
  const { t } = useTranslate();
  const link = (text: string, address: string) => (
    <Typography
      variant="span"
      size="extra_small"
      role="inverted"
      decoration="underline"
      onPress={() => openPage(address)}
    >
      {text}
    </Typography>
  );
  return (
    <Typography size="extra_small" role="inverted" align="center" style={{ width: 290 }}>
      {t('CLICKING_YOU_AGREE_TO_APP_$', { app: name }).trim()} {link(t('TERMS_OF_USE'), terms.link)} {t('_AND')}{' '}
      {link(t('PRIVACY_POLICY'), privacy.link)}
    </Typography>
  );
}

const createStyles = ({ insets, sizes }: StyleFactoryInput) =>
  StyleSheet.create({
    language: { position: 'absolute', top: insets.top + 5, end: 5, zIndex: 1 },
    background: { ...StyleSheet.absoluteFill, overflow: 'hidden' },
    bubble: { position: 'absolute', borderRadius: 400, backgroundColor: 'rgba(255, 255, 255, 0.07)' },
    upper: { width: 420, height: 420, top: -120, start: -140 },
    lower: { width: 520, height: 520, bottom: -220, end: -200 },
    content: {
      position: 'absolute',
      bottom: 0,
      width: '100%',
      height: 650,
      maxHeight: '100%',
      justifyContent: 'space-between',
      alignItems: 'center',
      ...makeWebStyles({ overflow: 'auto' }), // for low windows, such as zoomed browsers and phones in landscape
    },
    slide: { alignItems: 'center', gap: 8, paddingHorizontal: 16 },
    picture: { width: PICTURE_SIZE, height: PICTURE_SIZE, marginBottom: 12 },
    text: { maxWidth: 300 },
    bottom: { width: '100%', alignItems: 'center', gap: 16, paddingBottom: insets.bottom + 20 },
    start: { width: sizes.mobile ? '60%' : '40%' },
  });
