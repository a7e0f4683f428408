import {
  Clickable,
  HEADER_HEIGHT,
  MAX_CONTAINER_WIDTH,
  RefreshButton,
  Shadow,
  ShadowElevation,
  type StyleFactoryInput,
  SvgIcon,
  Typography,
  useArrows,
  useColors,
  useStyles,
} from 'halvora-components';
import { useTranslate } from 'halvora-localization';
import type { ReactNode } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { useHistory } from '../history';
import type { NavigationOptions } from '../tree';

export interface HeaderProps {
  /** The options of the screen. The header shows their `headerTitle`, or `title` if there is none. */
  options: NavigationOptions;
  /** Replaces the back button. */
  leftContent?: ReactNode;
  rightContent?: ReactNode;
  onBackPress?: () => void;
  noBack?: boolean;
  withoutShadow?: boolean;
  titleAlign?: 'left' | 'center' | 'right';
  /** Shown below the title. */
  children?: ReactNode;
}

/** The width for buttons on each side of the title. */
const SIDE_ROOM = 90;
const TITLE_SIZE = 22;
const MIN_TITLE_SIZE = 13;

/** Estimates the width of a text at font size 1. Chinese, Japanese and Korean characters are the widest. */
const estimateWidth = (text: string) => [...text].reduce((sum, letter) => sum + (letter > '\u2e80' ? 1 : 0.57), 0);

export function Header({
  options,
  leftContent,
  rightContent,
  onBackPress,
  noBack = false,
  withoutShadow = false,
  titleAlign = 'center',
  children,
}: HeaderProps) {
  const styles = useStyles(createStyles);
  const title = options.headerTitle ?? options.title;
  const room = Math.min(useWindowDimensions().width, MAX_CONTAINER_WIDTH) - 2 * SIDE_ROOM;
  return (
    <Shadow
      elevation={withoutShadow ? ShadowElevation.NO_ELEVATION : ShadowElevation.ELEVATION_0}
      style={[styles.bar, !withoutShadow && styles.border]}
    >
      <View style={styles.row}>
        {leftContent ?? (noBack ? <View /> : <BackButton onPress={onBackPress} />)}
        {typeof title === 'string' && (
          <View style={styles.title}>
            <Typography
              variant="h1"
              size={Math.max(MIN_TITLE_SIZE, Math.min(TITLE_SIZE, Math.floor(room / estimateWidth(title))))}
              fontWeight="heavy"
              role="secondary"
              align={titleAlign}
              numberOfLines={1}
            >
              {title}
            </Typography>
          </View>
        )}
        <View style={styles.right}>
          <RefreshButton />
          {rightContent}
        </View>
      </View>
      {children && <View style={styles.below}>{children}</View>}
    </Shadow>
  );
}

function BackButton({ onPress }: { onPress?: () => void }) {
  const { t } = useTranslate();
  const { goBack } = useHistory();
  const { caretBack } = useArrows();
  return (
    <Clickable aria-label={t('BACK')} onPress={onPress ?? goBack} style={side}>
      <SvgIcon name={caretBack} height={26} color={useColors().neutral.n_4.color} />
    </Clickable>
  );
}

const side = { width: HEADER_HEIGHT, height: HEADER_HEIGHT, alignItems: 'center', justifyContent: 'center' } as const;

const createStyles = ({ colors, insets }: StyleFactoryInput) =>
  StyleSheet.create({
    bar: { zIndex: 1, width: '100%', alignItems: 'center', backgroundColor: colors.base.b_2.color },
    border: { borderBottomWidth: 1, borderBottomColor: colors.neutral.n_8.color },
    row: {
      width: '100%',
      maxWidth: MAX_CONTAINER_WIDTH,
      height: HEADER_HEIGHT + insets.top,
      paddingTop: insets.top,
      flexDirection: 'row',
      alignItems: 'center',
      justifyContent: 'space-between',
    },
    title: {
      position: 'absolute',
      start: SIDE_ROOM,
      end: SIDE_ROOM,
      top: insets.top,
      height: HEADER_HEIGHT,
      justifyContent: 'center',
      zIndex: -1, // wide buttons overlap the title and must stay pressable
    },
    right: {
      minWidth: HEADER_HEIGHT,
      height: HEADER_HEIGHT,
      flexDirection: 'row',
      alignItems: 'center',
      justifyContent: 'center',
    },
    below: { width: '100%', maxWidth: MAX_CONTAINER_WIDTH },
  });
