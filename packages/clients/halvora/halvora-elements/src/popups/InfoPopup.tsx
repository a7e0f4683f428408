import { Divider, type DrawingProps, Typography } from 'halvora-components';
import { useTranslate } from 'halvora-localization';
import { type ComponentType, Fragment } from 'react';
import { StyleSheet, View } from 'react-native';
import { Dialog, DialogBody, DialogButton, type DialogProps } from './Dialog';

interface InfoPopupProps extends Omit<DialogProps, 'popupToastRef'> {
  Image: ComponentType<DrawingProps>;
  info: readonly { title: string; message: string }[];
  onClose: () => void;
  withCloseButton?: boolean;
  /** The button for this action is only shown if `actionText` is set. */
  onAction?: () => void;
  actionText?: string;
}

export function InfoPopup({ Image, info, onClose, withCloseButton, onAction, actionText, ...popup }: InfoPopupProps) {
  const { t } = useTranslate();
  const hasAction = !!onAction && !!actionText;
  const buttons = (hasAction || withCloseButton) && (
    <>
      {withCloseButton && (
        <DialogButton plain onPress={onClose}>
          {t('CLOSE')}
        </DialogButton>
      )}
      {hasAction && <DialogButton onPress={onAction}>{actionText}</DialogButton>}
    </>
  );
  return (
    <Dialog {...popup} name={info[0]?.title} onClose={onClose}>
      <DialogBody gap={20} buttons={buttons}>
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
      </DialogBody>
    </Dialog>
  );
}

const styles = StyleSheet.create({
  entry: { gap: 8 },
});
