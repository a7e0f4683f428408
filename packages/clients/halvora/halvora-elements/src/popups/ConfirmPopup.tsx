import { type DrawingProps, type StyleFactoryInput, Typography, useStyles } from 'halvora-components';
import { useTranslate } from 'halvora-localization';
import type { ComponentType } from 'react';
import { StyleSheet, View } from 'react-native';
import { PibboThinking, PibboWorried } from '../assets';
import { Dialog, DialogBody, DialogButton, type DialogProps } from './Dialog';
import { RadioSelect, type RadioSelectProps } from './RadioSelect';

interface ConfirmPopupProps extends DialogProps {
  Image: ComponentType<DrawingProps>;
  title: string;
  message?: string;
  onConfirm: () => void;
  onCancel: () => void;
  options?: readonly (Omit<RadioSelectProps, 'onChange'> & { alias: string })[];
  onSelectChange?: (alias: string) => void;
  loading?: boolean;
}

export function ConfirmPopup({
  Image,
  title,
  message,
  onConfirm,
  onCancel,
  options,
  onSelectChange,
  loading = false,
  ...popup
}: ConfirmPopupProps) {
  const { t } = useTranslate();
  const styles = useStyles(createStyles);
  return (
    <Dialog {...popup} name={title} onClose={onCancel}>
      <DialogBody
        buttons={
          <>
            <DialogButton plain disabled={loading} onPress={onCancel}>
              {t('CANCEL')}
            </DialogButton>
            <DialogButton loading={loading} onPress={onConfirm}>
              {t('CONFIRM')}
            </DialogButton>
          </>
        }
      >
        <View style={styles.picture}>
          <Image height={178} width="100%" />
        </View>
        <Typography variant="h5" fontWeight="heavy" role="secondary" align="center">
          {title}
        </Typography>
        {!!message && (
          <Typography role="secondary" align="center" style={styles.message}>
            {message}
          </Typography>
        )}
        {!!options?.length && (
          <View style={styles.options} role="radiogroup">
            {options.map((option) => (
              <RadioSelect key={option.alias} {...option} onChange={onSelectChange} />
            ))}
          </View>
        )}
      </DialogBody>
    </Dialog>
  );
}

type FixedConfirmProps = Omit<ConfirmPopupProps, 'Image' | 'title'>;

export function ConfirmLeavePopup(props: FixedConfirmProps) {
  const { t } = useTranslate();
  return (
    <ConfirmPopup {...props} Image={PibboThinking} title={t('THE_DATA_WILL_BE_LOST')} message={t('YOU_ARE_LEAVING')} />
  );
}

export function ConfirmRemovePopup(props: FixedConfirmProps) {
  const { t } = useTranslate();
  return <ConfirmPopup {...props} Image={PibboWorried} title={t('CONFIRM_ACTION')} />;
}

const createStyles = ({ theme }: StyleFactoryInput) => {
  const { s_2, s_3, s_7 } = theme.sizes.spacing;
  return StyleSheet.create({
    picture: { height: 178, marginBottom: s_7 },
    message: { marginTop: s_3 },
    options: { marginTop: s_7, gap: s_2 },
  });
};
