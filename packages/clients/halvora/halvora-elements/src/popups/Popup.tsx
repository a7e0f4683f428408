import {
  Clickable,
  ElementsContext,
  MAX_CONTAINER_WIDTH,
  Shadow,
  ShadowElevation,
  type ShowToast,
  SIDE_PADDING,
  type StyleFactoryInput,
  SvgIcon,
  SvgNames,
  ToastProvider,
  useColors,
  useMobileSize,
  useReducedMotion,
  useStyles,
  useToasts,
  useUniqId,
} from 'halvora-components';
import { useTranslate } from 'halvora-localization';
import { type ReactNode, type RefObject, useContext, useEffect, useRef, useState } from 'react';
import {
  Animated,
  KeyboardAvoidingView,
  Modal,
  Platform,
  Pressable,
  ScrollView,
  StyleSheet,
  useWindowDimensions,
  View,
} from 'react-native';

/** Of the dialogs, on screens larger than a phone. */
export const LARGE_SCREEN_DEFAULT_MODAL_WIDTH = 400;

const OPENING_DELAY_MS = 300;
const FADE_IN_MS = 230;
const FADE_OUT_MS = 100;
const STATUS_DELAY_MS = 400;

export interface PopupProps {
  visible: boolean;
  /** The user asks to close; the owner then takes `visible` away. */
  onClose?: () => void;
  children?: ReactNode;
  withClose?: boolean;
  /** Whether a tap beside the sheet and the system's way back ask to close. */
  withAreaClose?: boolean;
  position?: 'bottom' | 'center';
  animationType?: 'slide' | 'fade';
  maxWidth?: number;
  /** Told once the popup has come, or gone. */
  onStatus?: (shown: boolean) => void;
  /** Receives what shows a toast above the popup. */
  popupToastRef?: RefObject<ShowToast | undefined>;
  transparent?: boolean;
  whiteClose?: boolean;
  /** Without it the content scrolls. */
  staticView?: boolean;
}

/** A sheet above the dimmed screen. What opens or navigates by itself waits until none is open. */
export function Popup({ visible, onStatus, ...props }: PopupProps) {
  const id = useUniqId();
  const { addActivePopup, removeActivePopup } = useContext(ElementsContext);
  const [shown, setShown] = useState(visible);
  const backdrop = useRef(new Animated.Value(0)).current;
  if (visible && !shown) setShown(true);

  useEffect(() => {
    if (!shown) return;
    const fade = visible
      ? Animated.timing(backdrop, { toValue: 1, delay: OPENING_DELAY_MS, duration: FADE_IN_MS, useNativeDriver: false })
      : Animated.timing(backdrop, { toValue: 0, duration: FADE_OUT_MS, useNativeDriver: false });
    fade.start(({ finished }) => {
      if (finished && !visible) setShown(false);
    });
    return () => fade.stop();
  }, [visible, shown, backdrop]);

  useEffect(() => {
    if (shown) addActivePopup(id);
    const timer = setTimeout(() => {
      onStatus?.(shown);
      if (!shown) removeActivePopup(id);
    }, STATUS_DELAY_MS);
    return () => clearTimeout(timer);
  }, [shown, onStatus, id, addActivePopup, removeActivePopup]);

  useEffect(() => () => removeActivePopup(id), [id, removeActivePopup]);

  return <PopupLayer {...props} shown={shown} backdrop={backdrop} />;
}

interface PopupLayerProps extends Omit<PopupProps, 'visible' | 'onStatus'> {
  shown: boolean;
  backdrop: Animated.Value;
}

function PopupLayer({
  shown,
  backdrop,
  onClose,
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
}: PopupLayerProps) {
  const { t } = useTranslate();
  const colors = useColors();
  const styles = useStyles(createStyles);
  const { height } = useWindowDimensions();
  const reducedMotion = useReducedMotion();
  const isSheet = useMobileSize() && Platform.OS === 'ios';
  const atBottom = (position ?? (isSheet ? 'bottom' : 'center')) === 'bottom';
  const animation = animationType ?? (isSheet && !reducedMotion ? 'slide' : 'fade');
  const closeByArea = withAreaClose ? onClose : undefined;
  const backgroundColor = backdrop.interpolate({
    inputRange: [0, 1],
    outputRange: ['rgba(0, 0, 0, 0)', 'rgba(0, 0, 0, 0.3)'],
  });

  return (
    <Modal transparent statusBarTranslucent visible={shown} animationType={animation} onRequestClose={closeByArea}>
      <Animated.View style={[styles.layer, { backgroundColor }]}>
        <ToastProvider>
          {popupToastRef && <ToastReceiver target={popupToastRef} />}
          <Pressable accessible={false} tabIndex={-1} style={StyleSheet.absoluteFill} onPress={closeByArea} />
          <KeyboardAvoidingView
            enabled={staticView}
            behavior={Platform.OS === 'ios' ? 'padding' : 'height'}
            style={[styles.frame, atBottom ? styles.atBottom : styles.atCenter]}
          >
            <Shadow
              elevation={transparent ? ShadowElevation.NO_ELEVATION : ShadowElevation.ELEVATION_1}
              style={[styles.sheet, atBottom && styles.open, !transparent && styles.ground, { maxWidth }]}
            >
              <View style={{ width: '100%', maxHeight: height * 0.9 }}>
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
        </ToastProvider>
      </Animated.View>
    </Modal>
  );
}

function ToastReceiver({ target }: { target: RefObject<ShowToast | undefined> }) {
  const { showToast } = useToasts();
  useEffect(() => {
    target.current = showToast;
  }, [target, showToast]);
  return null;
}

const CROSS_GAP = 16;

const createStyles = ({ colors }: StyleFactoryInput) =>
  StyleSheet.create({
    layer: { flex: 1 },
    frame: { flex: 1, width: '100%', alignItems: 'center', pointerEvents: 'box-none' },
    atBottom: { justifyContent: 'flex-end' },
    atCenter: { justifyContent: 'center', paddingHorizontal: SIDE_PADDING },
    sheet: { width: '100%', borderRadius: 20, overflow: 'hidden' },
    open: { borderBottomStartRadius: 0, borderBottomEndRadius: 0 },
    ground: { backgroundColor: colors.base.b_2.color },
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
