import { captureError } from 'halvora-utils';
import { useSyncExternalStore } from 'react';
import { Dimensions } from 'react-native';
import { MAX_CONTAINER_WIDTH } from './layout';

// The smallest and largest window width of each size, in points.
export const SMALL_MOBILE_SIZE_BREAKPOINT_MAX = 350;
export const LARGE_MOBILE_SIZE_BREAKPOINT_MAX = 414;
export const MOBILE_SIZE_BREAKPOINT_MAX = 767.99;
export const TABLET_SIZE_BREAKPOINT_MIN = 768;
export const TABLET_SIZE_BREAKPOINT_MAX = 1023.99;
export const DESKTOP_SIZE_BREAKPOINT_MIN = 1024;

interface MediaQuery {
  minWidth?: number;
  maxWidth?: number;
}

const RANGES = {
  desktop: { minWidth: DESKTOP_SIZE_BREAKPOINT_MIN },
  tablet: { minWidth: TABLET_SIZE_BREAKPOINT_MIN, maxWidth: TABLET_SIZE_BREAKPOINT_MAX },
  mobile: { maxWidth: MOBILE_SIZE_BREAKPOINT_MAX },
  smallMobile: { maxWidth: SMALL_MOBILE_SIZE_BREAKPOINT_MAX },
  largeMobile: { minWidth: LARGE_MOBILE_SIZE_BREAKPOINT_MAX },
};

const fits = (width: number, { minWidth = 0, maxWidth = Number.POSITIVE_INFINITY }: MediaQuery) =>
  width >= minWidth && width <= maxWidth;

function classify({ width, height }: { width: number; height: number }) {
  const desktop = fits(width, RANGES.desktop);
  const tablet = fits(width, RANGES.tablet);
  const mobile = fits(width, RANGES.mobile);
  if (desktop || tablet || mobile) return { desktop, tablet, mobile };
  captureError(new Error(`Can not identify screen size, raw data: ${width}, ${height}`));
  return { desktop, tablet, mobile: true };
}

export type ScreenSizes = ReturnType<typeof classify>;

const measure = () => {
  const window = Dimensions.get('window');
  return { window, screen: Dimensions.get('screen'), sizes: classify(window) };
};

let current = measure();

function getCurrent() {
  if (Dimensions.get('window') !== current.window || Dimensions.get('screen') !== current.screen) current = measure();
  return current;
}

function subscribe(onChange: () => void) {
  const subscription = Dimensions.addEventListener('change', onChange);
  return () => subscription.remove();
}

/**
 * Returns the sizes of the window and the screen, and the window's size class. All callers share one object, which is
 * replaced when the window changes.
 */
export const useDimensions = () => useSyncExternalStore(subscribe, getCurrent, getCurrent);

export const useScreenSizes = () => useDimensions().sizes;

export const useMediaQuery = (query: MediaQuery) => fits(useDimensions().window.width, query);

export const useDesktopSize = () => useMediaQuery(RANGES.desktop);
export const useTabletSize = () => useMediaQuery(RANGES.tablet);
export const useMobileSize = () => useMediaQuery(RANGES.mobile);
export const useSmallMobileSize = () => useMediaQuery(RANGES.smallMobile);
export const useLargeMobileSize = () => useMediaQuery(RANGES.largeMobile);

export const useSpaceBesideColumn = () => Math.max(0, (useDimensions().window.width - MAX_CONTAINER_WIDTH) / 2);

export function useScreenOrientation() {
  const { width, height } = useDimensions().window;
  return { portrait: height >= width, landscape: width >= height };
}
