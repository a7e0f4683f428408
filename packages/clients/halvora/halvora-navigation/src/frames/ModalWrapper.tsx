import {
  Clickable,
  CONTENT_PADDING,
  MAX_CONTAINER_WIDTH,
  SIDE_PADDING,
  type StyleFactoryInput,
  SvgIcon,
  SvgNames,
  ToastProvider,
  Typography,
  useColors,
  useStyles,
} from 'halvora-components';
import { useTranslate } from 'halvora-localization';
import { memo, type ReactNode } from 'react';
import { Platform, ScrollView, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useHistory } from '../history';
import { BottomPart, type BottomPartProps } from './BottomPart';

interface ModalWrapperProps {
  title?: string;
  /** Called before the modal closes. */
  onClose?: () => void;
  whiteClose?: boolean;
  closeType?: 'cross' | 'line';
  withoutClose?: boolean;
  /** Renders the content without a scroll view. */
  staticScreen?: boolean;
  sideSpace?: number;
  leftIcon?: ReactNode;
  /** Shown in the place of the close button, if `withoutClose` is set. */
  rightIcon?: ReactNode;
  bottomPart?: BottomPartProps;
  children?: ReactNode;
}

export const ModalWrapper = memo(function ModalWrapper({
  title = '',
  onClose,
  whiteClose = false,
  closeType = 'cross',
  withoutClose = false,
  staticScreen = false,
  sideSpace = SIDE_PADDING,
  leftIcon,
  rightIcon,
  bottomPart,
  children,
}: ModalWrapperProps) {
  const { t } = useTranslate();
  const { goBack } = useHistory();
  const { neutral } = useColors();
  const styles = useStyles(createStyles);
  const { bottom } = useSafeAreaInsets();

  const extra = staticScreen && !(Platform.OS === 'ios' && bottom) ? CONTENT_PADDING : 0;
  const closeColor = whiteClose ? neutral.white.color : neutral[closeType === 'line' ? 'n_8' : 'n_4'].color;
  const close = () => {
    onClose?.();
    goBack();
  };

  return (
    <ToastProvider>
      <View style={styles.frame}>
        {closeType === 'line' && !withoutClose && (
          <Clickable aria-label={t('CLOSE')} onPress={close} style={styles.strip}>
            <View style={[styles.line, { backgroundColor: closeColor }]} />
          </Clickable>
        )}
        {!!title && (
          <View style={styles.title}>
            <Typography variant="h4" fontWeight="bold" role="secondary" align="center">
              {title}
            </Typography>
          </View>
        )}
        {staticScreen ? (
          <View style={styles.rest}>{children}</View>
        ) : (
          <ScrollView
            keyboardShouldPersistTaps="handled"
            style={styles.rest}
            contentContainerStyle={{
              paddingHorizontal: sideSpace,
              paddingBottom: bottomPart ? 0 : CONTENT_PADDING,
            }}
          >
            {children}
          </ScrollView>
        )}
        {bottomPart ? (
          <BottomPart {...bottomPart} room={bottom + (extra || CONTENT_PADDING)} />
        ) : (
          <View style={{ height: bottom + extra }} />
        )}
        {leftIcon && <View style={[styles.corner, styles.left]}>{leftIcon}</View>}
        {closeType === 'cross' && !withoutClose && (
          <Clickable aria-label={t('CLOSE')} onPress={close} style={[styles.corner, styles.right]}>
            <SvgIcon name={SvgNames.Close} height={CROSS_SIZE} color={closeColor} />
          </Clickable>
        )}
        {withoutClose && rightIcon && <View style={[styles.corner, styles.right]}>{rightIcon}</View>}
      </View>
    </ToastProvider>
  );
});

const CROSS_SIZE = 15;
const CORNER = 48;

const createStyles = ({ colors, insets }: StyleFactoryInput) => {
  const top = Platform.OS === 'android' ? insets.top : 0;
  return StyleSheet.create({
    frame: {
      flex: 1,
      width: '100%',
      maxWidth: MAX_CONTAINER_WIDTH,
      alignSelf: 'center',
      paddingTop: top,
      backgroundColor: colors.base.b_1.color,
    },
    strip: { alignSelf: 'center', width: 96, height: 28, alignItems: 'center', justifyContent: 'center' },
    line: { width: 48, height: 5, borderRadius: 3 },
    title: { minHeight: 60, marginHorizontal: 56, paddingVertical: 12, justifyContent: 'center' },
    rest: { flex: 1 },
    corner: {
      position: 'absolute',
      top: top + 6,
      width: CORNER,
      height: CORNER,
      alignItems: 'center',
      justifyContent: 'center',
    },
    left: { start: 4 },
    right: { end: 4 },
  });
};
