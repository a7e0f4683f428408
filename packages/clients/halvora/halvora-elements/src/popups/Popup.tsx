import {
  Clickable,
  MAX_CONTAINER_WIDTH,
  makeWebStyles,
  Shadow,
  ShadowElevation,
  type ShowToast,
  SIDE_PADDING,
  type StyleFactoryInput,
  SvgIcon,
  SvgNames,
  ToastProvider,
  ToastReceiver,
  useColors,
  useMobileSize,
  useReducedMotion,
  useStyles,
} from 'halvora-components';
import { useTranslate } from 'halvora-localization';
import { frontLayers } from 'halvora-navigation';
import { useLatest } from 'hooks';
import { type KeyboardEvent, type ReactNode, type RefObject, useEffect, useRef } from 'react';
import { Animated, KeyboardAvoidingView, Modal, Platform, Pressable, ScrollView, StyleSheet, View } from 'react-native';
import { usePopupTransition } from './usePopupTransition';

/**
 * How long a popup ignores taps beside it and the Enter key after it has opened. Otherwise the second tap of a double tap
 * on the button that opens it would close it again, and a second press of Enter would confirm it unread.
 */
const DOUBLE_TAP_MS = 500;
/**
 * How long a popup on phones ignores all taps after it has opened. Otherwise the second tap of a double tap would press
 * whatever the popup shows there. In browsers, `dropSecondTaps` ignores that tap.
 */
const OPENING_MS = 200;

export const LARGE_SCREEN_DEFAULT_MODAL_WIDTH = 400;

export interface PopupProps {
  visible: boolean;
  /** The label for screen readers. */
  name?: string;
  /** Called when the user wants to close the popup. The caller then has to set `visible` to false. */
  onClose?: () => void;
  /** Called in browsers when the user presses Enter while none of the popup's controls has the focus. */
  onEnter?: () => void;
  children?: ReactNode;
  withClose?: boolean;
  /** Whether a tap beside the popup and the back button call `onClose`. */
  withAreaClose?: boolean;
  position?: 'bottom' | 'center';
  animationType?: 'slide' | 'fade';
  maxWidth?: number;
  /** Called when the popup has finished opening or closing. */
  onStatus?: (shown: boolean) => void;
  /** Receives a function that shows toasts above the popup. */
  popupToastRef?: RefObject<ShowToast | undefined>;
  transparent?: boolean;
  whiteClose?: boolean;
  /** Set to false to put the children into a scroll view. */
  staticView?: boolean;
}

/**
 * A popup above the dimmed screen. As long as it is open, `activePopups` includes it, so that no other popup opens
 * automatically.
 */
export function Popup({
  visible,
  name,
  onStatus,
  onClose,
  onEnter,
  children,
  withClose = true,
  withAreaClose = true,
  position,
  animationType,
  maxWidth = MAX_CONTAINER_WIDTH,
  popupToastRef,
  transparent = false,
  whiteClose = false,
  staticView = true,
}: PopupProps) {
  const { shown, backdrop, onDismiss, isHandingOver } = usePopupTransition(visible, onStatus);
  const closeByBack = useLatest(withAreaClose ? onClose : undefined);
  useEffect(
    () => (visible ? frontLayers.add({ close: () => closeByBack.current?.() }) : undefined),
    [visible, closeByBack],
  );
  const { t } = useTranslate();
  const colors = useColors();
  const styles = useStyles(createStyles);
  const reducedMotion = useReducedMotion();
  const isSheet = useMobileSize() && Platform.OS === 'ios';
  const atBottom = (position ?? (isSheet ? 'bottom' : 'center')) === 'bottom';
  const animation = animationType ?? (isSheet && !reducedMotion ? 'slide' : 'fade');
  const closeByArea = withAreaClose ? onClose : undefined;
  const shownAt = useRef(0);
  useEffect(() => {
    if (shown) shownAt.current = Date.now();
  }, [shown]);
  const isSettled = () => Date.now() > shownAt.current + DOUBLE_TAP_MS;
  const isOpening = () => Platform.OS !== 'web' && Math.abs(Date.now() - shownAt.current) < OPENING_MS;
  // Browsers focus the area beside the popup when it opens. Without this, Enter would press it and close the popup.
  const onKeyDownCapture = (event: KeyboardEvent) => {
    if (event.key !== 'Enter') return;
    event.stopPropagation();
    if (visible && !event.repeat && isSettled()) onEnter?.();
  };
  const backgroundColor = backdrop.interpolate({
    inputRange: [0, 1],
    outputRange: ['rgba(0, 0, 0, 0)', 'rgba(0, 0, 0, 0.3)'],
  });

  return (
    <Modal
      transparent
      statusBarTranslucent
      aria-label={name}
      visible={shown}
      animationType={isHandingOver ? 'none' : animation}
      onRequestClose={closeByArea}
      onDismiss={onDismiss}
    >
      <Animated.View onStartShouldSetResponderCapture={isOpening} style={[styles.layer, { backgroundColor }]}>
        <ToastProvider>
          {popupToastRef && <ToastReceiver target={popupToastRef} />}
          <Pressable
            accessible={false}
            tabIndex={-1}
            {...(Platform.OS === 'web' && { onKeyDownCapture })}
            style={styles.area}
            onPress={() => isSettled() && closeByArea?.()}
          />
          <KeyboardAvoidingView
            enabled={staticView}
            behavior={Platform.OS === 'ios' ? 'padding' : 'height'}
            style={[styles.frame, atBottom ? styles.atBottom : styles.atCenter]}
          >
            <Shadow
              elevation={transparent ? ShadowElevation.NO_ELEVATION : ShadowElevation.ELEVATION_1}
              style={[styles.sheet, atBottom && styles.open, !transparent && styles.background, { maxWidth }]}
            >
              <View style={styles.content}>
                {staticView ? (
                  children
                ) : (
                  <ScrollView
                    automaticallyAdjustKeyboardInsets
                    bounces={false}
                    keyboardShouldPersistTaps="handled"
                    contentContainerStyle={styles.scrolled}
                  >
                    {children}
                  </ScrollView>
                )}
              </View>
              {withClose && (
                <Clickable aria-label={t('CLOSE')} hitSlop={10} onPress={() => onClose?.()} style={styles.cross}>
                  <SvgIcon
                    name={SvgNames.Close}
                    height={15}
                    color={whiteClose ? colors.neutral.white.color : colors.actions.neutral.inverted.color}
                  />
                </Clickable>
              )}
            </Shadow>
          </KeyboardAvoidingView>
          {/* Ignore taps while the popup closes: the second tap of a double tap would confirm twice. */}
          {!visible && <View style={styles.cover} />}
        </ToastProvider>
      </Animated.View>
    </Modal>
  );
}

const CROSS_GAP = 16;

const createStyles = ({ colors, window }: StyleFactoryInput) =>
  StyleSheet.create({
    layer: { flex: 1 },
    // Browsers focus this area when the popup opens, and would draw an outline around the whole screen.
    area: { ...StyleSheet.absoluteFill, ...makeWebStyles({ outlineStyle: 'none' }) },
    frame: { flex: 1, width: '100%', alignItems: 'center', pointerEvents: 'box-none' },
    atBottom: { justifyContent: 'flex-end' },
    atCenter: { justifyContent: 'center', paddingHorizontal: SIDE_PADDING },
    cover: { ...StyleSheet.absoluteFill, pointerEvents: 'auto' }, // browsers let taps through a closing `Modal`
    // With `flexShrink`, the sheet and its content make room for the keyboard.
    sheet: { width: '100%', flexShrink: 1, borderRadius: 20, overflow: 'hidden' },
    content: { width: '100%', flexShrink: 1, maxHeight: window.height * 0.9 },
    open: { borderBottomStartRadius: 0, borderBottomEndRadius: 0 },
    background: { backgroundColor: colors.base.b_2.color },
    scrolled: { flexGrow: 1 },
    cross: {
      position: 'absolute',
      top: CROSS_GAP,
      end: CROSS_GAP,
      width: 24,
      height: 24,
      alignItems: 'center',
      justifyContent: 'center',
    },
  });
