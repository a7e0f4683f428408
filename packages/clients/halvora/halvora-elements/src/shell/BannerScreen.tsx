import { FIXED_AD_BOTTOM_OFFSET, FIXED_AD_BOTTOM_STATIC_OFFSET, FixedAdmobBanner } from 'halvora-monetization';
import { ScreenWrapper } from 'halvora-navigation';
import type { ComponentProps } from 'react';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

/** A screen with a fixed ad banner at the bottom. Its content has enough padding to scroll clear of the banner. */
export function BannerScreen(props: Omit<ComponentProps<typeof ScreenWrapper>, 'bottomSpace'>) {
  const { bottom } = useSafeAreaInsets();
  const room = props.staticScreen ? FIXED_AD_BOTTOM_STATIC_OFFSET : FIXED_AD_BOTTOM_OFFSET;
  return (
    <>
      <ScreenWrapper {...props} bottomSpace={bottom + room} />
      <FixedAdmobBanner />
    </>
  );
}
