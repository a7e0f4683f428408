import { HeaderHeightContext } from '@react-navigation/elements';
import {
  CONTENT_PADDING,
  InfiniteProgress,
  MAX_CONTAINER_WIDTH,
  SIDE_PADDING,
  type StyleFactoryInput,
  useKeyboardVisible,
  useStyles,
} from 'halvora-components';
import { type ReactElement, type ReactNode, useContext } from 'react';
import {
  Keyboard,
  KeyboardAvoidingView,
  Platform,
  Pressable,
  type RefreshControlProps,
  ScrollView,
  type StyleProp,
  StyleSheet,
  View,
  type ViewStyle,
} from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { BottomPart, type BottomPartProps } from './BottomPart';

interface ScreenWrapperProps {
  children?: ReactNode;
  /** Renders the content without a scroll view. */
  staticScreen?: boolean;
  refreshControl?: ReactElement<RefreshControlProps>;
  /** Shows a progress bar above the content. */
  loading?: boolean;
  topSpace?: number;
  sideSpace?: number;
  bottomSpace?: number;
  /** Set this if there is a bottom tab bar: the screen then adds no space for the bottom safe area. */
  bottomOverlay?: boolean;
  bottomPart?: BottomPartProps;
  background?: string;
  /**
   * Makes the screen end above the keyboard on iOS. Only for static screens: scrollable ones scroll to the focused
   * field instead, which iOS doesn't do if the screen also shrinks. On Android, every screen ends above the keyboard.
   */
  avoidKeyboard?: boolean;
  style?: StyleProp<ViewStyle>;
}

export function ScreenWrapper({
  children,
  staticScreen = false,
  refreshControl,
  loading = false,
  topSpace = CONTENT_PADDING,
  sideSpace = SIDE_PADDING,
  bottomSpace,
  bottomOverlay = false,
  bottomPart,
  background,
  avoidKeyboard = false,
  style,
}: ScreenWrapperProps) {
  const styles = useStyles(createStyles);
  const insets = useSafeAreaInsets();
  const headerHeight = useContext(HeaderHeightContext);
  const keyboardVisible = useKeyboardVisible();
  const edge = bottomOverlay || bottomPart ? 0 : insets.bottom;
  const shrinks = Platform.OS === 'android' || (Platform.OS === 'ios' && avoidKeyboard);
  const isBottomBehindKeyboard = staticScreen && shrinks && keyboardVisible;
  const space = {
    paddingTop: topSpace,
    paddingHorizontal: sideSpace,
    paddingBottom: isBottomBehindKeyboard ? 0 : (bottomSpace ?? (staticScreen ? 0 : edge + CONTENT_PADDING)),
  };
  return (
    <KeyboardAvoidingView
      enabled={shrinks}
      keyboardVerticalOffset={headerHeight}
      behavior={Platform.OS === 'ios' ? 'padding' : 'height'}
      style={[styles.frame, background ? { backgroundColor: background } : styles.ground, style]}
    >
      {staticScreen ? (
        <View style={[styles.content, styles.rest, space]}>{children}</View>
      ) : (
        <ScrollView
          refreshControl={refreshControl}
          automaticallyAdjustKeyboardInsets={!avoidKeyboard}
          keyboardShouldPersistTaps="handled"
          style={styles.rest}
          contentContainerStyle={[styles.content, styles.whole, space]}
        >
          {children}
        </ScrollView>
      )}
      {bottomPart?.keyboardDismissOverlay && keyboardVisible && (
        <Pressable accessible={false} tabIndex={-1} onPress={Keyboard.dismiss} style={StyleSheet.absoluteFill} />
      )}
      {bottomPart && <BottomPart {...bottomPart} room={(bottomOverlay ? 0 : insets.bottom) + CONTENT_PADDING} />}
      {loading && (
        <View style={styles.loading}>
          <InfiniteProgress height={3} />
        </View>
      )}
    </KeyboardAvoidingView>
  );
}

const createStyles = ({ colors }: StyleFactoryInput) =>
  StyleSheet.create({
    frame: { flex: 1, width: '100%' },
    ground: { backgroundColor: colors.base.b_1.color },
    content: { width: '100%', maxWidth: MAX_CONTAINER_WIDTH, alignSelf: 'center' },
    rest: { flex: 1 },
    whole: { flexGrow: 1 },
    loading: { position: 'absolute', top: 0, start: 0, end: 0 },
  });
