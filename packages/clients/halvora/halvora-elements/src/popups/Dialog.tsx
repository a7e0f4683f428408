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

/** A popup as wide as the dialogs of the app are. */
export function Dialog(props: PopupProps) {
  return <Popup {...props} maxWidth={useMobileSize() ? undefined : LARGE_SCREEN_DEFAULT_MODAL_WIDTH} />;
}

interface DialogBodyProps {
  children: ReactNode;
  /** Between the blocks of the content. */
  gap?: number;
  /** The answers stay in sight. */
  buttons?: ReactNode;
  /** For content that scrolls by itself. */
  staticView?: boolean;
}

/** What a dialog says, which scrolls where the screen is low, and below it the answers side by side. */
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

/** One of the answers of a dialog. */
export function DialogButton({ plain, ...props }: { plain?: boolean } & ComponentProps<typeof Button>) {
  return (
    <View style={answer.place}>
      <Button
        full
        {...(plain && { role: 'neutral', shadowElevation: ShadowElevation.NO_ELEVATION })}
        style={answer.button}
        {...props}
      />
    </View>
  );
}
/** Two share the width, and a long label needs all of its half. */
export const answer = StyleSheet.create({ place: { flex: 1 }, button: { paddingHorizontal: 6 } });

const createStyles = ({ insets }: StyleFactoryInput) =>
  StyleSheet.create({
    content: { paddingHorizontal: SIDE_PADDING, paddingTop: 28, paddingBottom: 12 },
    static: { flexShrink: 1, ...makeWebStyles({ overflow: 'auto' }) }, // a browser that shows all larger has little room
    edge: { paddingBottom: 16 + insets.bottom },
    buttons: {
      flexDirection: 'row',
      justifyContent: 'center',
      gap: 12,
      paddingHorizontal: SIDE_PADDING,
      paddingTop: 16,
    },
  });
