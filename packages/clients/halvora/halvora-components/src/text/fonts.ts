import { Platform } from 'react-native';
import type { ScreenSizes } from '../styles/dimensions';

const WEIGHTS = {
  light: { family: 'Roboto-Light', weight: 300 },
  regular: { family: 'Roboto-Regular', weight: 400 },
  medium: { family: 'Roboto-Medium', weight: 500 },
  bold: { family: 'Roboto-Bold', weight: 700 },
  heavy: { family: 'Roboto-Black', weight: 900 },
} as const;

export type FontWeight = keyof typeof WEIGHTS;

export const MIN_CLICKABLE_ZONE = 32;

const isWeb = Platform.OS === 'web';
const fontOf = (weight: string) => WEIGHTS[weight as FontWeight] ?? WEIGHTS.regular;

/** Returns the font family of a weight. On the web, fallback fonts follow it. */
export function weightToFont(weight: string, withFallbacks = true): string {
  const { family } = fontOf(weight);
  return isWeb && withFallbacks ? `${family}, Tahoma, Helvetica, Arial, Verdana` : family;
}

/** Returns the weight as the platform's styles expect it: a number on the web, and a string on phones. */
export function fontWeightFromName(weight: string) {
  const { weight: value } = fontOf(weight);
  return isWeb ? value : (`${value}` as const);
}

export function getFontSize<T>({
  sizes,
  dimensions,
}: {
  sizes: ScreenSizes;
  dimensions: Record<keyof ScreenSizes, T>;
}) {
  if (sizes.desktop) return dimensions.desktop;
  return sizes.tablet ? dimensions.tablet : dimensions.mobile;
}
