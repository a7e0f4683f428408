import {
  Button,
  makeWebStyles,
  ShadowElevation,
  SIDE_PADDING,
  type StyleFactoryInput,
  useMobileSize,
  useStyles,
} from 'halvora-components';
import type { ComponentProps, ReactNode } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { LARGE_SCREEN_DEFAULT_MODAL_WIDTH, Popup, type PopupProps } from './Popup';

export type DialogProps = Pick<
  PopupProps,
  'visible' | 'onStatus' | 'withClose' | 'position' | 'animationType' | 'popupToastRef'
>;

/** A popup with the standard width of dialogs. */
export function Dialog(props: PopupProps) {
  return <Popup {...props} maxWidth={useMobileSize() ? undefined : LARGE_SCREEN_DEFAULT_MODAL_WIDTH} />;
}

interface DialogBodyProps {
  children: ReactNode;
  gap?: number;
  /** Shown side by side below the content. They don't scroll. */
  buttons?: ReactNode;
  /** For content that has its own scroll view. */
  staticView?: boolean;
}

/** The content of a dialog, which scrolls if it doesn't fit on the screen, and the buttons below it. */
export function DialogBody({ children, gap = 0, buttons, staticView = false }: DialogBodyProps) {
  const styles = useStyles(createStyles);
  const content = [styles.content, { gap }];
  return (
    <>
      {staticView ? (
        <View style={[content, styles.static]}>{children}</View>
      ) : (
        <ScrollView bounces={false} keyboardShouldPersistTaps="handled" contentContainerStyle={content}>
          {children}
        </ScrollView>
      )}
      <View style={[styles.edge, !!buttons && styles.buttons]}>{buttons}</View>
    </>
  );
}

/** One of the `buttons` of a `DialogBody`. */
export function DialogButton({ plain, ...props }: { plain?: boolean } & ComponentProps<typeof Button>) {
  return (
    <View style={buttonStyles.place}>
      <Button
        full
        {...(plain && { role: 'neutral', shadowElevation: ShadowElevation.NO_ELEVATION })}
        style={buttonStyles.button}
        {...props}
      />
    </View>
  );
}
/** Two buttons share the width. The small padding leaves room for long labels. */
export const buttonStyles = StyleSheet.create({ place: { flex: 1 }, button: { paddingHorizontal: 6 } });

const createStyles = ({ insets }: StyleFactoryInput) =>
  StyleSheet.create({
    content: { paddingHorizontal: SIDE_PADDING, paddingTop: 28, paddingBottom: 12 },
    static: { flexShrink: 1, ...makeWebStyles({ overflow: 'auto' }) }, // scrolls if a zoomed-in browser has no room
    edge: { paddingBottom: 16 + insets.bottom },
    buttons: {
      flexDirection: 'row',
      justifyContent: 'center',
      gap: 12,
      paddingHorizontal: SIDE_PADDING,
      paddingTop: 16,
    },
  });
