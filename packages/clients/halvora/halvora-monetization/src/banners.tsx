import { MINUTE_S, nowSeconds } from 'core';
import {
  MAX_CONTAINER_WIDTH,
  type StyleFactoryInput,
  TransparentBGGradientSvg,
  useAppState,
  useColors,
  useDate,
  useStyles,
} from 'halvora-components';
import { useAppConfig } from 'halvora-utils';
import { type ReactNode, useEffect, useState } from 'react';
import { Platform, StyleSheet, View } from 'react-native';
import { admob } from './admob';
import type { AdmobBannerAdSize } from './types';

const MIN_RETRY_DELAY_S = 15;
const RELOAD_AFTER_ABSENCE_S = 2 * MINUTE_S;
const RELOAD_MS = 1000;

const HEIGHTS: Readonly<Record<AdmobBannerAdSize, number>> = { BANNER: 50, LARGE_BANNER: 100, MEDIUM_RECTANGLE: 250 };
const FIXED_GAPS = { top: 16, bottom: 2 };

const hasBanners = Platform.OS !== 'web';
const fixedHeight = hasBanners ? FIXED_GAPS.top + HEIGHTS.BANNER + FIXED_GAPS.bottom : 0;
/** The space that a scrolling screen needs below its content for `FixedAdmobBanner`. */
export const FIXED_AD_BOTTOM_OFFSET = fixedHeight + 24;
/** The space below the content of screens that don't scroll. They need no additional gap above `FixedAdmobBanner`. */
export const FIXED_AD_BOTTOM_STATIC_OFFSET = fixedHeight;

/** Hides a banner for a while after it failed to load, and reloads it after the app was in the background for long. */
export function useAdmobState() {
  const minute = useDate().toUnixInteger();
  const [failedAt, setFailedAt] = useState(0);
  const [seenAt, setSeenAt] = useState(nowSeconds);
  const [loading, setLoading] = useState(false);
  if (failedAt && minute - failedAt > MIN_RETRY_DELAY_S) setFailedAt(0);

  useAppState(() => {
    if (nowSeconds() - seenAt >= RELOAD_AFTER_ABSENCE_S) setLoading(true);
    setSeenAt(nowSeconds());
  });
  useEffect(() => {
    if (!loading) return;
    const timer = setTimeout(() => setLoading(false), RELOAD_MS);
    return () => clearTimeout(timer);
  }, [loading]);

  return { available: !failedAt, loading, onError: () => setFailedAt((time) => time || nowSeconds()) };
}

interface BannerProps {
  size?: AdmobBannerAdSize;
  type?: 'main' | 'tips';
}

const useUnit = (type: BannerProps['type'] = 'main') =>
  useAppConfig().values.ads.admob[Platform.OS === 'ios' ? 'ios' : 'android'].banner[type].unit;

export function AdmobBanner({ size = 'BANNER', type, onError }: BannerProps & { onError: () => void }) {
  const unit = useUnit(type);
  return admob.available && !!unit && <admob.Banner unit={unit} size={size} onError={onError} />;
}

export function StubBanner({
  size = 'BANNER',
  transparent = false,
}: Pick<BannerProps, 'size'> & { transparent?: boolean }) {
  const backgroundColor = useColors().neutral.n_8.color;
  return (
    <View style={[{ width: 350, maxWidth: '100%', height: HEIGHTS[size] }, !transparent && { backgroundColor }]} />
  );
}

/** Returns the banner or its placeholder. If there is neither, returns a falsy value. */
function useBanner({ size, type }: BannerProps): ReactNode {
  const { env } = useAppConfig();
  const { available, loading, onError } = useAdmobState();
  const unit = useUnit(type);
  // Browsers have no ads. During development, they show a placeholder where phones have an ad.
  if (!admob.available) return env === 'development' && <StubBanner size={size} />;
  if (!available || !unit) return null;
  return loading ? <StubBanner size={size} transparent /> : <AdmobBanner size={size} type={type} onError={onError} />;
}

interface StaticAdmobBannerProps extends BannerProps {
  marginTop?: number;
  marginBottom?: number;
}

/** A banner within the content of a page. */
export function StaticAdmobBanner({ marginTop = 0, marginBottom = 24, ...banner }: StaticAdmobBannerProps) {
  const content = useBanner(banner);
  if (!content) return null;
  const minHeight = HEIGHTS[banner.size ?? 'BANNER'];
  return <View style={{ width: '100%', alignItems: 'center', marginTop, marginBottom, minHeight }}>{content}</View>;
}

/** A banner at the bottom of a screen, in front of its content. */
export function FixedAdmobBanner() {
  const styles = useStyles(createStyles);
  const content = useBanner({});
  if (!content) return null;
  return (
    <View style={styles.layer}>
      <View style={styles.block}>
        <View style={StyleSheet.absoluteFill}>
          <TransparentBGGradientSvg />
        </View>
        <View style={{ minHeight: HEIGHTS.BANNER }}>{content}</View>
      </View>
    </View>
  );
}

const createStyles = ({ insets }: StyleFactoryInput) =>
  StyleSheet.create({
    layer: { position: 'absolute', bottom: 0, start: 0, end: 0, alignItems: 'center', pointerEvents: 'box-none' },
    block: {
      width: '100%',
      maxWidth: MAX_CONTAINER_WIDTH,
      alignItems: 'center',
      paddingTop: FIXED_GAPS.top,
      paddingBottom: insets.bottom + FIXED_GAPS.bottom,
    },
  });
