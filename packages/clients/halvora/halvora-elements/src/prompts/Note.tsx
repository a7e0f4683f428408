import { type EnumOf, enumOf } from 'core';
import { useGlobalUserId } from 'halvora-auth';
import {
  Button,
  Clickable,
  type IconSource,
  registerForPushNotificationsAsync,
  SvgNames,
  ToastTypes,
  Typography,
  useColors,
  useSetFCIcon,
  useToasts,
} from 'halvora-components';
import { type TextKey, useTranslate } from 'halvora-localization';
import { HalvoraNavigationPaths, useHistory } from 'halvora-navigation';
import { captureError, useAppActions } from 'halvora-utils';
import { StyleSheet, View } from 'react-native';
import { useOneAtATime, useStoreDispatch } from 'store';
import { Bell, Disk, Letter, LoveLetter } from '../assets';

interface BaseNoteProps {
  Icon: IconSource;
  message: string;
  background: string;
  onPress?: () => void;
  onClose: () => void;
  rounded?: boolean;
}

/** A banner of one line that asks for something. */
export function BaseNote({ Icon, message, background, onPress, onClose, rounded = false }: BaseNoteProps) {
  const { t } = useTranslate();
  const setIcon = useSetFCIcon();
  const white = useColors().neutral.white.color;
  return (
    <View style={[styles.note, { backgroundColor: background, borderRadius: rounded ? 16 : 0 }]}>
      <Clickable disabled={!onPress} onPress={onPress} style={styles.body}>
        <View style={styles.icon}>{setIcon({ Icon, color: white, height: 50 })}</View>
        <Typography fontWeight="bold" color={white} style={styles.text}>
          {message}
        </Typography>
      </Clickable>
      <Button
        type="border_less"
        size="medium"
        aria-label={t('CLOSE')}
        iconLeft={SvgNames.Close}
        iconSize={14}
        iconColor={white}
        onPress={onClose}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  note: { width: '100%', flexDirection: 'row', alignItems: 'center', overflow: 'hidden' },
  body: { flex: 1, flexDirection: 'row', alignItems: 'center', gap: 12, paddingVertical: 8, paddingStart: 12 },
  icon: { width: 50, height: 50 },
  text: { flex: 1 },
});

export const NoteTypes = enumOf('confirmEmail', 'saveData', 'emailSuccessRate', 'notificationsSuccess');
export type NoteTypes = EnumOf<typeof NoteTypes>;

const NOTES: Readonly<Record<NoteTypes, { message: TextKey; background: string; Icon: IconSource }>> = {
  saveData: { message: 'SIGN_UP_TO_SAVE_YOUR_DATA', background: '#8A51FF', Icon: Disk },
  notificationsSuccess: { message: 'NOTIFICATION_FOR_SUCCESS', background: '#C362FF', Icon: Bell },
  confirmEmail: { message: 'CONFIRM_EMAIL', background: '#3A65A7', Icon: Letter },
  emailSuccessRate: { message: 'EMAIL_FOR_SUCCESS_RATE', background: '#51CBFF', Icon: LoveLetter },
};

interface NoteProps {
  type: NoteTypes;
  rounded?: boolean;
  onClose: () => void;
}

/** One of the app's notes. It closes once it has done what it is for. */
export function Note({ type, rounded, onClose }: NoteProps) {
  const { t } = useTranslate();
  const { push } = useHistory();
  const run = useOneAtATime();
  const allowNotifications = useAllowNotifications();
  const { message, ...look } = NOTES[type];
  const actions: Partial<Record<NoteTypes, () => void>> = {
    saveData: () => {
      push(HalvoraNavigationPaths.authLinking);
      onClose();
    },
    notificationsSuccess: () => void run(async () => (await allowNotifications()) && onClose()),
  };
  return <BaseNote {...look} message={t(message)} rounded={rounded} onPress={actions[type]} onClose={onClose} />;
}

const REFUSED_MS = 5000;

/** Asks the system to allow notifications, and notes it in the user's settings. Gives whether there was an answer. */
function useAllowNotifications() {
  const { t } = useTranslate();
  const { showToast } = useToasts();
  const dispatch = useStoreDispatch();
  const { updateUser } = useAppActions();
  const userId = useGlobalUserId();
  const fail = (error: unknown) => {
    captureError(error);
    showToast({ type: ToastTypes.error, title: t('SOME_ERROR_HAPPENED') });
  };

  return async () => {
    try {
      const token = await registerForPushNotificationsAsync(true);
      const body = { settings: { notifications: { enabled: true } } };
      if (token && userId) await dispatch(updateUser({ params: { userId }, body })).catch(fail);
      if (!token)
        showToast({
          type: ToastTypes.warning,
          duration: REFUSED_MS,
          message: t('NOTIFICATIONS_WAS_NOT_ENABLED_PROVIDE_PERMISSIONS'),
        });
      return true;
    } catch (error) {
      fail(error);
      return false;
    }
  };
}
