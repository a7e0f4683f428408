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

/** The smallest side of a touch target, in points. */
export const MIN_CLICKABLE_ZONE = 32;

const isWeb = Platform.OS === 'web';
const fontOf = (weight: string) => WEIGHTS[weight as FontWeight] ?? WEIGHTS.regular;

/** The font family of a weight, on the web followed by those that stand in while it loads. */
export function weightToFont(weight: string, withFallbacks = true): string {
  const { family } = fontOf(weight);
  return isWeb && withFallbacks ? `${family}, Tahoma, Helvetica, Arial, Verdana` : family;
}

/** The weight in the form that the platform's styles take. */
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
