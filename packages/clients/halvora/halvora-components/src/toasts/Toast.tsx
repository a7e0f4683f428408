import { useTranslate } from 'halvora-localization';
import { useLatest } from 'hooks';
import { useEffect, useRef, useState } from 'react';
import { Animated, Platform, StyleSheet, View } from 'react-native';
import { Clickable } from '../buttons/Clickable';
import { useAnnouncement } from '../device/useAnnouncement';
import { useReducedMotion } from '../device/useReducedMotion';
import { SvgIcon } from '../icons/SvgIcon';
import { SvgNames } from '../icons/table';
import { ACTION_BUTTON_OVERHANG, HEADER_HEIGHT } from '../styles/layout';
import { NATIVE_DRIVER } from '../styles/nativeDriver';
import { defaultShadowStyles } from '../styles/Shadow';
import { type StyleFactoryInput, useStyles } from '../styles/useStyles';
import { MIN_CLICKABLE_ZONE } from '../text/fonts';
import { Typography } from '../text/Typography';
import { useColors, useTheme } from '../theme/AppThemeProvider';
import { type ToastItem, ToastTypes } from './toastTypes';

const EDGE_GAP = 10;
const ICON_SIZE = 20;
const CROSS_SIZE = 16;

/** How far a closing toast slides beyond the edge, in points. It must be out of sight when it is removed. */
const EXIT_DISTANCE = 300;
// These thresholds end the spring as soon as the toast looks still. Its display time starts then.
const ENTER = {
  toValue: 0,
  friction: 7,
  tension: 40,
  restDisplacementThreshold: 0.5,
  restSpeedThreshold: 10,
  useNativeDriver: NATIVE_DRIVER,
};
const LEAVE = {
  friction: 15,
  tension: 1,
  restDisplacementThreshold: 10,
  restSpeedThreshold: 30,
  useNativeDriver: NATIVE_DRIVER,
};

const KINDS = {
  [ToastTypes.success]: { state: 'success', icon: SvgNames.SuccessCircle },
  [ToastTypes.error]: { state: 'error', icon: SvgNames.ErrorCircle },
  [ToastTypes.info]: { state: 'info', icon: SvgNames.InfoCircle },
  [ToastTypes.warning]: { state: 'warning', icon: SvgNames.WarningCircle },
  [ToastTypes.base]: undefined,
} as const;

export function Toast({ toast, onClose }: { toast: ToastItem; onClose: (id: string) => void }) {
  const { t } = useTranslate();
  const colors = useColors();
  const theme = useTheme();
  const styles = useStyles(createStyles, toast.type);
  const { motion, leave } = useToastMotion(toast, styles[toast.position === 'top' ? 'top' : 'bottom'], onClose);
  const isWordless = toast.type === ToastTypes.error && !toast.title && !toast.message;
  const title = isWordless ? t('SOME_ERROR_HAPPENED') : toast.title;
  useAnnouncement([title, toast.message].filter(Boolean).join('. '));
  const kind = KINDS[toast.type];
  const ink = kind && colors.states[kind.state].ink.color;
  const Body = toast.onPress ? Clickable : View;

  return (
    <Animated.View style={[styles.row, motion]}>
      <View style={styles.card} role="alert">
        <Body style={styles.body} hitSlop={theme.sizes.spacing.s_3} onPress={toast.onPress}>
          {(toast.icon || kind) && (
            <View style={toast.icon ? styles.ownIcon : styles.icon}>
              {toast.icon ?? <SvgIcon name={kind!.icon} height={ICON_SIZE} color={ink} />}
            </View>
          )}
          <View style={styles.texts}>
            {!!title && (
              <Typography
                size="small"
                fontWeight="medium"
                role="secondary"
                color={ink}
                numberOfLines={toast.message ? 1 : 2}
              >
                {title}
              </Typography>
            )}
            {!!toast.message && (
              <Typography size="small" role="secondary" color={ink} numberOfLines={2}>
                {toast.message}
              </Typography>
            )}
          </View>
        </Body>
        {!toast.persistent && (
          <Clickable style={styles.cross} hitSlop={6} onPress={leave} aria-label={t('CLOSE')}>
            <SvgIcon name={SvgNames.Close} height={CROSS_SIZE} color={ink ?? colors.actions.neutral.shallow.color} />
          </Clickable>
        )}
      </View>
    </Animated.View>
  );
}

function useToastMotion(
  { id, duration }: ToastItem,
  place: { top: number } | { bottom: number },
  onClose: (id: string) => void,
) {
  const reduced = useReducedMotion();
  const away = 'top' in place ? -place.top : place.bottom;
  const shift = useRef(new Animated.Value(away)).current;
  const mounted = useRef(false);
  const [isLeaving, setLeaving] = useState(false);

  const leave = () => {
    setLeaving(true);
    Animated.spring(shift, { ...LEAVE, toValue: away + Math.sign(away) * EXIT_DISTANCE }).start(() => {
      if (mounted.current) onClose(id);
    });
  };

  const leaveInTime = useLatest(leave);
  useEffect(() => {
    let timer: ReturnType<typeof setTimeout> | undefined;
    mounted.current = true;
    Animated.spring(shift, ENTER).start(() => {
      if (mounted.current) timer = setTimeout(() => leaveInTime.current(), duration);
    });
    return () => {
      mounted.current = false;
      clearTimeout(timer);
    };
  }, [shift, duration, leaveInTime]);

  const reach = Math.abs(away);
  const opacity = shift.interpolate({ inputRange: [-reach, 0, reach], outputRange: [0, 1, 0], extrapolate: 'clamp' });
  // A closing toast slides across the tab bar, and would catch the taps on it.
  const touch = isLeaving && ({ pointerEvents: 'none' } as const);
  return { leave, motion: [place, touch, reduced ? { opacity } : { transform: [{ translateY: shift }] }] };
}

const createStyles = ({ colors, theme, insets, stylesProps: type }: StyleFactoryInput<ToastTypes>) => {
  const { s_2, s_3 } = theme.sizes.spacing;
  const kind = KINDS[type];
  const edge = Platform.OS === 'web' ? { top: 0, bottom: 0 } : insets;
  return {
    top: { top: edge.top + HEADER_HEIGHT + EDGE_GAP },
    // Above the tab bar, or the toast would catch the taps on it.
    bottom: { bottom: edge.bottom + theme.parts.navbar.bottom.sizes.height + ACTION_BUTTON_OVERHANG + EDGE_GAP },
    ...StyleSheet.create({
      row: { pointerEvents: 'box-none', position: 'absolute', start: 0, end: 0, zIndex: 100, alignItems: 'center' },
      card: {
        width: '94%',
        maxWidth: 400,
        flexDirection: 'row',
        alignItems: 'center',
        paddingVertical: s_3,
        paddingStart: s_3,
        paddingEnd: s_2,
        borderRadius: s_3,
        ...(kind
          ? { backgroundColor: colors.states[kind.state].color }
          : {
              backgroundColor: colors.base.b_2.color,
              borderWidth: 1,
              borderColor: colors.neutral.n_7.color,
              ...defaultShadowStyles,
            }),
      },
      body: { flex: 1, alignSelf: 'stretch', flexDirection: 'row', alignItems: 'center' },
      icon: { width: ICON_SIZE, height: ICON_SIZE, marginEnd: s_3 },
      ownIcon: { alignItems: 'center', justifyContent: 'center', marginEnd: s_3 },
      texts: { flex: 1 },
      cross: {
        width: MIN_CLICKABLE_ZONE,
        height: MIN_CLICKABLE_ZONE,
        marginStart: s_3,
        alignItems: 'center',
        justifyContent: 'center',
      },
    }),
  };
};
