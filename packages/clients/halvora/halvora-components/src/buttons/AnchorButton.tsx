import { useTranslate } from 'halvora-localization';
import type { RefObject } from 'react';
import { type ScrollView, StyleSheet } from 'react-native';
import { SvgIcon } from '../icons/SvgIcon';
import { SvgNames } from '../icons/table';
import { BOTTOM_BAR_HEIGHT } from '../styles/layout';
import { ShadowElevation } from '../styles/Shadow';
import { type StyleFactoryInput, useStyles } from '../styles/useStyles';
import { useColors } from '../theme/AppThemeProvider';
import { ClickableShadow } from './ClickableShadow';

/** Beyond this distance from the end of the content, in points, screens show a button that scrolls there. */
export const ANCHOR_BUTTON_TRIGGER_HEIGHT = 300;

const SIZES = { large: { side: 56, icon: 24 }, small: { side: 38, icon: 18 } };
const GAP = 16;

interface AnchorButtonProps {
  type?: keyof typeof SIZES;
  direction?: 'top' | 'bottom';
  scrollRef?: RefObject<ScrollView | null>;
  /** Moves the button up by the height of the bottom bar. Has no effect if `withOffsets` is false. */
  isOverlay?: boolean;
  /** Keeps the button inside the screen's safe area, with a margin. If false, it sits in the corner of its parent. */
  withOffsets?: boolean;
}

/** A floating button that scrolls to the top or the end of a scroll view. */
export function AnchorButton({
  type = 'large',
  direction = 'top',
  scrollRef,
  isOverlay = false,
  withOffsets = true,
}: AnchorButtonProps) {
  const { t } = useTranslate();
  const styles = useStyles(createStyles);
  const color = useColors().actions.neutral.inverted.color;
  const { side, icon } = SIZES[type];
  const toEnd = direction === 'bottom';

  const scroll = () => {
    if (toEnd) scrollRef?.current?.scrollToEnd({ animated: true });
    else scrollRef?.current?.scrollTo({ y: 0, animated: true });
  };

  return (
    <ClickableShadow
      aria-label={t(toEnd ? 'END' : 'ON_START')}
      radius={112}
      elevation={ShadowElevation.ELEVATION_1}
      wrapperStyle={[styles.place, withOffsets && styles.screen, isOverlay && withOffsets && styles.aboveBar]}
      style={[styles.circle, { width: side, height: side }]}
      onPress={scroll}
    >
      <SvgIcon
        name={SvgNames.CaretLeft}
        height={icon}
        color={color}
        style={{ transform: [{ rotate: toEnd ? '-90deg' : '90deg' }] }}
      />
    </ClickableShadow>
  );
}

const createStyles = ({ colors, insets }: StyleFactoryInput) =>
  StyleSheet.create({
    place: { position: 'absolute', zIndex: 100, end: 0, bottom: 10 },
    screen: { end: GAP, bottom: insets.bottom + GAP },
    aboveBar: { bottom: insets.bottom + GAP + BOTTOM_BAR_HEIGHT },
    circle: {
      alignItems: 'center',
      justifyContent: 'center',
      backgroundColor: colors.actions.neutral.default.color,
    },
  });
