import { Divider, type DrawingProps, SIDE_PADDING, Typography } from 'halvora-components';
import { useTranslate } from 'halvora-localization';
import { type ComponentType, Fragment } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { Dialog, DialogButton, DialogButtons, type DialogProps } from './ConfirmPopup';

interface InfoPopupProps extends Omit<DialogProps, 'popupToastRef'> {
  Image: ComponentType<DrawingProps>;
  info: readonly { title: string; message: string }[];
  onClose: () => void;
  withCloseButton?: boolean;
  /** Offered when it has a text, too. */
  onAction?: () => void;
  actionText?: string;
}

/** Explains something. */
export function InfoPopup({ Image, info, onClose, withCloseButton, onAction, actionText, ...popup }: InfoPopupProps) {
  const { t } = useTranslate();
  const { bottom } = useSafeAreaInsets();
  const hasAction = !!onAction && !!actionText;
  return (
    <Dialog {...popup} onClose={onClose}>
      <View style={[styles.body, { paddingBottom: 16 + bottom }]}>
        <Image height={130} width="100%" />
        {info.map(({ title, message }, index) => (
          <Fragment key={title || message}>
            {index > 0 && <Divider type="horizontal" />}
            <View style={styles.entry}>
              <Typography variant="h5" fontWeight="heavy" align="center">
                {title}
              </Typography>
              <Typography role="tertiary" align="center">
                {message}
              </Typography>
            </View>
          </Fragment>
        ))}
        {(hasAction || withCloseButton) && (
          <DialogButtons>
            {withCloseButton && (
              <DialogButton plain onPress={onClose}>
                {t('CLOSE')}
              </DialogButton>
            )}
            {hasAction && <DialogButton onPress={onAction}>{actionText}</DialogButton>}
          </DialogButtons>
        )}
      </View>
    </Dialog>
  );
}

const styles = StyleSheet.create({
  body: { paddingHorizontal: SIDE_PADDING, paddingTop: 28, gap: 20 },
  entry: { gap: 8 },
});
