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
/** Of what is seen: the last item stays in sight. */
const STEP = 0.8;
const NO_ROOM = { left: false, right: false };

const getRow = ({ current }: StripArrowsProps['scroller']) => current?.getScrollableNode() as HTMLElement | undefined;

/** Where there is more to see, on either side. In right-to-left pages a browser counts from the right, below zero. */
function findRoom({ scrollLeft, scrollWidth, clientWidth }: HTMLElement, isRightToLeft: boolean) {
  const rest = scrollWidth - clientWidth;
  const before = isRightToLeft ? rest + scrollLeft : scrollLeft;
  return { left: before > 1, right: before < rest - 1 };
}

/** Arrows at the ends of a row, as long as a mouse is over it. The keyboard moves through the items themselves. */
export function StripArrows({ scroller }: StripArrowsProps) {
  const styles = useStyles(createStyles);
  const color = useColors().neutral.n_3.color;
  const [room, setRoom] = useState(NO_ROOM);

  useEffect(() => {
    const row = getRow(scroller);
    const frame = row?.parentElement;
    if (!row || !frame) return;
    const look = () => setRoom(findRoom(row, getComputedStyle(row).direction === 'rtl'));
    const enter = ({ pointerType }: PointerEvent) => {
      if (pointerType !== 'mouse') return;
      look();
      row.addEventListener('scroll', look);
    };
    const leave = () => {
      row.removeEventListener('scroll', look);
      setRoom(NO_ROOM);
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
    room[side] && (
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
