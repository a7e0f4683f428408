import {
  Button,
  type DrawingProps,
  ShadowElevation,
  SIDE_PADDING,
  type StyleFactoryInput,
  Typography,
  useMobileSize,
  useStyles,
} from 'halvora-components';
import { useTranslate } from 'halvora-localization';
import type { ComponentProps, ComponentType, ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { PibboThinking, PibboWorried } from '../assets';
import { LARGE_SCREEN_DEFAULT_MODAL_WIDTH, Popup, type PopupProps } from './Popup';
import { RadioSelect, type RadioSelectProps } from './RadioSelect';

export type DialogProps = Pick<
  PopupProps,
  'visible' | 'onStatus' | 'withClose' | 'position' | 'animationType' | 'popupToastRef'
>;

/** A popup as wide as the dialogs of the app are. */
export function Dialog(props: PopupProps) {
  return <Popup {...props} maxWidth={useMobileSize() ? undefined : LARGE_SCREEN_DEFAULT_MODAL_WIDTH} />;
}

/** The answers of a dialog, side by side. */
export function DialogButtons({ children }: { children: ReactNode }) {
  return <View style={buttons.row}>{children}</View>;
}

export function DialogButton({ plain, ...props }: { plain?: boolean } & ComponentProps<typeof Button>) {
  return (
    <View style={buttons.button}>
      <Button full {...(plain && { role: 'neutral', shadowElevation: ShadowElevation.NO_ELEVATION })} {...props} />
    </View>
  );
}

const buttons = StyleSheet.create({
  row: { flexDirection: 'row', justifyContent: 'center', gap: 16 },
  button: { flex: 1 },
});

interface ConfirmPopupProps extends DialogProps {
  Image: ComponentType<DrawingProps>;
  title: string;
  message?: string;
  onConfirm: () => void;
  onCancel: () => void;
  options?: readonly (Omit<RadioSelectProps, 'onChange'> & { alias: string })[];
  onSelectChange?: (alias: string) => void;
  /** What was confirmed is under way. */
  loading?: boolean;
}

/** Asks a question to be answered with yes or no. */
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
    <Dialog {...popup} onClose={onCancel}>
      <View style={styles.body}>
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
        <View style={styles.buttons}>
          <DialogButtons>
            <DialogButton plain disabled={loading} onPress={onCancel}>
              {t('CANCEL')}
            </DialogButton>
            <DialogButton loading={loading} onPress={onConfirm}>
              {t('CONFIRM')}
            </DialogButton>
          </DialogButtons>
        </View>
      </View>
    </Dialog>
  );
}

type FixedConfirmProps = Omit<ConfirmPopupProps, 'Image' | 'title'>;

/** Asks before what was entered is lost. */
export function ConfirmLeavePopup(props: FixedConfirmProps) {
  const { t } = useTranslate();
  return (
    <ConfirmPopup {...props} Image={PibboThinking} title={t('THE_DATA_WILL_BE_LOST')} message={t('YOU_ARE_LEAVING')} />
  );
}

/** Asks before something is removed. */
export function ConfirmRemovePopup(props: FixedConfirmProps) {
  const { t } = useTranslate();
  return <ConfirmPopup {...props} Image={PibboWorried} title={t('CONFIRM_ACTION')} />;
}

const createStyles = ({ theme, insets }: StyleFactoryInput) => {
  const { s_2, s_3, s_7 } = theme.sizes.spacing;
  return StyleSheet.create({
    body: { paddingHorizontal: SIDE_PADDING, paddingTop: 28, paddingBottom: 16 + insets.bottom },
    picture: { height: 178, marginBottom: s_7 },
    message: { marginTop: s_3 },
    options: { marginTop: s_7, gap: s_2 },
    buttons: { marginTop: 28 },
  });
};
