import { type EnumOf, enumOf } from 'core';
import { Button, Clickable, type IconSource, SvgNames, Typography, useColors, useSetFCIcon } from 'halvora-components';
import { type TextKey, useTranslate } from 'halvora-localization';
import { HalvoraNavigationPaths, useHistory } from 'halvora-navigation';
import { useOneAtATime } from 'hooks';
import { StyleSheet, View } from 'react-native';
import { Bell, Disk, Letter, LoveLetter } from '../assets';
import { useAllowNotifications } from '../reminders/useAllowNotifications';

interface BaseNoteProps {
  Icon: IconSource;
  message: string;
  background: string;
  onPress?: () => void;
  onClose: () => void;
  rounded?: boolean;
}

/** A coloured banner with an icon, a message and a close button. */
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

/** A banner that asks the user for something, such as to sign up. It closes once the user has responded. */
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
    notificationsSuccess: () => void run(async () => (await allowNotifications()) !== 'unknown' && onClose()),
  };
  return <BaseNote {...look} message={t(message)} rounded={rounded} onPress={actions[type]} onClose={onClose} />;
}
