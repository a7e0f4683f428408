import { Status } from 'core';
import { LinearGradient } from 'expo-linear-gradient';
import { AuthContext } from 'halvora-auth';
import {
  Button,
  MAX_CONTAINER_WIDTH,
  type StyleFactoryInput,
  ToastTypes,
  Typography,
  useColorScheme,
  useStyles,
  useToasts,
} from 'halvora-components';
import { useTranslate } from 'halvora-localization';
import { ScreenWrapper } from 'halvora-navigation';
import { captureError } from 'halvora-utils';
import { useContext, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { PibboSleeping, Snowflake } from '../assets';
import { ConfirmRemovePopup } from '../popups/ConfirmPopup';
import { usePopupControls } from '../popups/usePopupControls';
import { Floating } from '../widgets/Floating';
import { Loading } from '../widgets/Loading';
import type { UserAccount } from './useUserAccount';

/** Replaces the whole app while the user is signing out, or if the account is frozen. */
export function SpecialScreen(account: UserAccount) {
  const { unauthorized } = useContext(AuthContext);
  return unauthorized ? <LoggingOut /> : <FrozenAccount {...account} />;
}

function LoggingOut() {
  const { t } = useTranslate();
  return (
    <ScreenWrapper staticScreen>
      <View style={{ flex: 1, justifyContent: 'center', gap: 24 }}>
        <Typography size="large" fontWeight="heavy" align="center">
          {t('LOGGING_OUT').replace(/\.*$/, '...')}
        </Typography>
        <Loading />
      </View>
    </ScreenWrapper>
  );
}

function FrozenAccount({ onStatus, onRemove, statusLoading, removeLoading }: UserAccount) {
  const { t } = useTranslate();
  const { showToast } = useToasts();
  const styles = useStyles(createStyles);
  const { visible, onOpen, onClose } = usePopupControls();
  const [removing, setRemoving] = useState(false);
  const isRemoving = removing || removeLoading;

  const unfreeze = async () => {
    try {
      await onStatus(Status.active)();
      showToast({ message: t('WELCOME_BACK_GLAD_SEE_YOU') });
    } catch {
      showToast({ type: ToastTypes.error });
    }
  };

  const remove = async () => {
    setRemoving(true);
    onClose();
    try {
      await onRemove();
      showToast({
        type: ToastTypes.info,
        title: t('ACCOUNT_REMOVED'),
        message: t('WE_HOPE_TO_SEE_YOU_BACK_WITH_US'),
      });
    } catch (error) {
      captureError(error);
      showToast({ type: ToastTypes.error });
      setRemoving(false);
    }
  };

  return (
    <View style={styles.screen}>
      <Frost />
      <View style={styles.content}>
        <Typography variant="h4" fontWeight="heavy" align="center" style={styles.text}>
          {t('ACCOUNT_FROZEN_SEE_YOU')}
        </Typography>
        <Typography role="secondary" align="center" style={styles.text}>
          {t('YOUR_ACCOUNT_FROZEN_DESC')}
        </Typography>
        <Button full size="large" loading={statusLoading} disabled={isRemoving} onPress={unfreeze}>
          {t('UNFREEZE')}
        </Button>
        <Button full type="border_less" loading={isRemoving} disabled={statusLoading} onPress={onOpen}>
          {t('REMOVE_ACCOUNT')}
        </Button>
      </View>
      <ConfirmRemovePopup visible={visible} message={t('PERMANENTLY_REMOVE')} onCancel={onClose} onConfirm={remove} />
    </View>
  );
}

const FLAKES = [
  [40, 12, 10],
  [64, 30, 74],
  [32, 20, 58],
  [48, 8, 40],
  [28, 44, 22],
  [40, 48, 80],
] as const;

/** The background of the screen for frozen accounts: the sleeping mascot and snowflakes. */
function Frost() {
  const styles = useStyles(createStyles);
  const { isDarkMode } = useColorScheme();
  return (
    <View style={StyleSheet.absoluteFill} aria-hidden>
      <LinearGradient
        colors={isDarkMode ? ['#2A3A5E', '#212129'] : ['#BBD9FF', '#FAF9FD']}
        style={StyleSheet.absoluteFill}
      />
      {FLAKES.map(([size, top, start], index) => (
        <Floating key={top} delay={index * 350} style={{ position: 'absolute', top: `${top}%`, start: `${start}%` }}>
          <Snowflake height={size} />
        </Floating>
      ))}
      <View style={styles.mascot}>
        <PibboSleeping width={220} height={200} />
      </View>
    </View>
  );
}

const createStyles = ({ insets }: StyleFactoryInput) =>
  StyleSheet.create({
    screen: { flex: 1, alignItems: 'center', justifyContent: 'flex-end' },
    content: {
      width: '100%',
      maxWidth: MAX_CONTAINER_WIDTH,
      alignItems: 'center',
      gap: 16,
      paddingHorizontal: 24,
      paddingBottom: insets.bottom + 24,
    },
    text: { maxWidth: 300 },
    mascot: { position: 'absolute', top: '26%', start: 0, end: 0, alignItems: 'center' },
  });
