import type { EnumOf } from 'core';
import { Lottie, useColors, useDelay } from 'halvora-components';
import { useTranslate } from 'halvora-localization';
import { ActivityIndicator, type ActivityIndicatorProps, StyleSheet, View } from 'react-native';
import { lottieCircleLoadingAnimation, lottieLineLoadingAnimation } from '../assets';

export const LoadingEntity = Object.freeze({ default: 'default', circle: 'circle', dottedLine: 'dotted-line' });
export type LoadingEntity = EnumOf<typeof LoadingEntity>;

interface LoadingProps extends Pick<ActivityIndicatorProps, 'size' | 'color' | 'style'> {
  entity?: LoadingEntity;
  /** How long nothing is rendered, in milliseconds, so that no indicator flashes up on short waits. */
  delay?: number;
}

export function Loading({ entity = LoadingEntity.default, delay = 0, size = 'large', color, style }: LoadingProps) {
  const { t } = useTranslate();
  const primary = useColors().primary.default.color;
  if (!useDelay(delay)) return null;
  const label = t('IN_PROGRESS');
  if (!(entity in LOOPS))
    return <ActivityIndicator aria-label={label} size={size || 'large'} color={color ?? primary} style={style} />;
  const { source, height } = LOOPS[entity as keyof typeof LOOPS];
  return (
    <View role="progressbar" aria-label={label} style={[styles.row, { height }]}>
      <Lottie source={source} autoPlay infinite style={styles.animation} />
    </View>
  );
}

// The animations are higher than these heights, but only their empty margins overflow.
const LOOPS = {
  [LoadingEntity.circle]: { source: lottieCircleLoadingAnimation, height: 80 },
  [LoadingEntity.dottedLine]: { source: lottieLineLoadingAnimation, height: 30 },
};

const styles = StyleSheet.create({
  row: { width: '100%', alignItems: 'center', justifyContent: 'center' },
  animation: { width: 100, height: 100, flexShrink: 0 },
});
