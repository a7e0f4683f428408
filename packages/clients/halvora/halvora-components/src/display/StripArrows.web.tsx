import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { ClickableShadow } from '../buttons/ClickableShadow';
import { SvgIcon } from '../icons/SvgIcon';
import { SvgNames } from '../icons/table';
import { ShadowElevation } from '../styles/Shadow';
import { type StyleFactoryInput, useStyles } from '../styles/useStyles';
import { useColors } from '../theme/AppThemeProvider';
import type { StripArrowsProps } from './StripArrows';

const SIDE = 36;
/** A press scrolls by this fraction of the visible width. Less than 1, so that the last visible item stays in view. */
const STEP = 0.8;
const NO_SIDES = { left: false, right: false };

const getRow = ({ current }: StripArrowsProps['scroller']) => current?.getScrollableNode() as HTMLElement | undefined;

/**
 * Returns the sides to which the row can still scroll. In right-to-left pages, `scrollLeft` is 0 at the right end and
 * negative to the left of it.
 */
function getScrollableSides({ scrollLeft, scrollWidth, clientWidth }: HTMLElement, isRightToLeft: boolean) {
  const rest = scrollWidth - clientWidth;
  const before = isRightToLeft ? rest + scrollLeft : scrollLeft;
  return { left: before > 1, right: before < rest - 1 };
}

/**
 * Shows arrows at the ends of a row while the mouse is over it. Keyboard users don't need them, because browsers scroll
 * to the focused item.
 */
export function StripArrows({ scroller }: StripArrowsProps) {
  const styles = useStyles(createStyles);
  const color = useColors().neutral.n_3.color;
  const [canScroll, setCanScroll] = useState(NO_SIDES);

  useEffect(() => {
    const row = getRow(scroller);
    const frame = row?.parentElement;
    if (!row || !frame) return;
    const update = () => setCanScroll(getScrollableSides(row, getComputedStyle(row).direction === 'rtl'));
    const enter = ({ pointerType }: PointerEvent) => {
      if (pointerType !== 'mouse') return;
      update();
      row.addEventListener('scroll', update);
    };
    const leave = () => {
      row.removeEventListener('scroll', update);
      setCanScroll(NO_SIDES);
    };
    frame.addEventListener('pointerenter', enter);
    frame.addEventListener('pointerleave', leave);
    return () => {
      leave();
      frame.removeEventListener('pointerenter', enter);
      frame.removeEventListener('pointerleave', leave);
    };
  }, [scroller]);

  const renderArrow = (side: 'left' | 'right') =>
    canScroll[side] && (
      <View style={[styles.place, { [side]: 8 }]}>
        <ClickableShadow
          aria-hidden
          focusable={false}
          radius={SIDE / 2}
          elevation={ShadowElevation.ELEVATION_1}
          style={styles.arrow}
          onPress={() => {
            const row = getRow(scroller);
            row?.scrollBy({ left: row.clientWidth * STEP * (side === 'left' ? -1 : 1), behavior: 'smooth' });
          }}
        >
          <SvgIcon name={side === 'left' ? SvgNames.ArrowLeft : SvgNames.ArrowRight} height={18} color={color} />
        </ClickableShadow>
      </View>
    );
  return (
    <>
      {renderArrow('left')}
      {renderArrow('right')}
    </>
  );
}

const createStyles = ({ colors }: StyleFactoryInput) =>
  StyleSheet.create({
    place: { position: 'absolute', top: 0, bottom: 0, justifyContent: 'center', pointerEvents: 'box-none' },
    arrow: {
      width: SIDE,
      height: SIDE,
      alignItems: 'center',
      justifyContent: 'center',
      backgroundColor: colors.base.b_2.color,
    },
  });
