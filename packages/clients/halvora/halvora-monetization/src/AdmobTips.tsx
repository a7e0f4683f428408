import {
  Button,
  Clickable,
  defaultShadowStyles,
  Lottie,
  NATIVE_DRIVER,
  ShadowElevation,
  type StyleFactoryInput,
  SvgIcon,
  SvgNames,
  useColors,
  useDelay,
  useReducedMotion,
  useStyles,
} from 'halvora-components';
import { useTranslate } from 'halvora-localization';
import { captureError } from 'halvora-utils';
import { type ReactNode, useEffect, useRef, useState } from 'react';
import { Animated, Modal, StyleSheet, View } from 'react-native';
import { admob } from './admob';
import confetti from './assets/lottieConfettiAnimation.json';
import grayGift from './assets/lottieGrayGiftAnimation.json';
import redGift from './assets/lottieRedGiftAnimation.json';
import whiteGift from './assets/lottieWhiteGiftAnimation.json';
import { StaticAdmobBanner } from './banners';
import { type AdmobTipsProps, AdmobTipsTheme } from './types';
import { useStamp } from './useStamp';

const PROMOTED_AFTER_S = 300;
const REFRESH_MS = 2500;
const ENTRANCE = { delay: 1000, refreshDelay: 300, duration: 400, distance: 200 };

/** A gift button that opens an ad, as a way to support the app. It is hidden for up to a minute after each use. */
export function AdmobTips({ theme, noAnimation = false }: AdmobTipsProps) {
  const { t } = useTranslate();
  const { age, mark } = useStamp('ADMOB:tips:earn');
  const [visible, setVisible] = useState(false);
  if (!admob.available || age === undefined || (age < 1 && !visible)) return null;

  const promoted = age > PROMOTED_AFTER_S;
  const colored = promoted ? redGift : grayGift;
  const moves = promoted && !noAnimation;
  const open = () => {
    mark().catch(captureError);
    setVisible(true);
  };
  return (
    <>
      <Clickable aria-label={t('TIPS')} hitSlop={8} onPress={open}>
        <Lottie
          key={String(moves)}
          source={theme === AdmobTipsTheme.grayRed ? colored : whiteGift}
          autoPlay={moves}
          infinite={moves}
          style={{ width: 28, height: 28 }}
        />
      </Clickable>
      <TipsModal visible={visible} onClose={() => setVisible(false)} />
    </>
  );
}

function TipsModal({ visible, onClose }: { visible: boolean; onClose: () => void }) {
  const { t } = useTranslate();
  const styles = useStyles(createStyles);
  const color = useColors().actions.neutral.inverted.color;
  const [ad, setAd] = useState(0);
  return (
    <Modal visible={visible} animationType="fade" onRequestClose={onClose}>
      <View style={styles.page}>
        <Lottie source={confetti} autoPlay infinite resizeMode="cover" style={StyleSheet.absoluteFill} />
        <Entrance key={ad} delay={ad ? ENTRANCE.refreshDelay : ENTRANCE.delay}>
          <View style={styles.ad}>
            <StaticAdmobBanner type="tips" size="MEDIUM_RECTANGLE" marginBottom={0} />
          </View>
          <RefreshButton onPress={() => setAd(ad + 1)} />
        </Entrance>
        <Clickable aria-label={t('CLOSE')} hitSlop={14} onPress={onClose} style={styles.cross}>
          <SvgIcon name={SvgNames.Close} height={18} color={color} />
        </Clickable>
      </View>
    </Modal>
  );
}

function Entrance({ delay, children }: { delay: number; children: ReactNode }) {
  const entered = useRef(new Animated.Value(0)).current;
  const reduced = useReducedMotion();
  useEffect(() => {
    const entrance = Animated.timing(entered, {
      toValue: 1,
      delay,
      duration: ENTRANCE.duration,
      useNativeDriver: NATIVE_DRIVER,
    });
    entrance.start();
    return () => entrance.stop();
  }, [entered, delay]);
  const translateY = entered.interpolate({ inputRange: [0, 1], outputRange: [reduced ? 0 : ENTRANCE.distance, 0] });
  return (
    <Animated.View style={{ alignItems: 'center', gap: 24, opacity: entered, transform: [{ translateY }] }}>
      {children}
    </Animated.View>
  );
}

function RefreshButton({ onPress }: { onPress: () => void }) {
  const { t } = useTranslate();
  const shown = useDelay(REFRESH_MS);
  return (
    <View style={{ height: 42 }}>
      {shown && (
        <Button
          type="round"
          role="neutral"
          aria-label={t('RELOAD')}
          iconLeft={SvgNames.Repeat}
          iconSize={24}
          shadowElevation={ShadowElevation.NO_ELEVATION}
          onPress={onPress}
        />
      )}
    </View>
  );
}

const createStyles = ({ colors, insets }: StyleFactoryInput) =>
  StyleSheet.create({
    page: { flex: 1, alignItems: 'center', justifyContent: 'center', backgroundColor: colors.base.b_1.color },
    ad: { width: 300, height: 250, backgroundColor: colors.base.b_2.color, ...defaultShadowStyles },
    cross: { position: 'absolute', top: insets.top + 16, end: 16 },
  });
