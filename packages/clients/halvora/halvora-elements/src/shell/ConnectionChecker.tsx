import { type StyleFactoryInput, Typography, useStyles } from 'halvora-components';
import { useTranslate } from 'halvora-localization';
import { useAppConfig } from 'halvora-utils';
import { type ReactNode, useEffect, useState } from 'react';
import { BackHandler, Modal, StyleSheet, View } from 'react-native';
import { LostConnection } from '../assets';
import { configureReachabilityTest, followNetwork, isOnline } from './network';

const POLL_MS = 3000;
const REVEAL_MS = 300;

/** Mounts its children as soon as the device is online. If it is offline, shows a notice until then. */
export function ConnectionChecker({ children }: { children: ReactNode }) {
  const config = useAppConfig();
  const [state, setState] = useState<'waiting' | 'offline' | 'reconnecting' | 'online'>('waiting');

  useEffect(() => {
    let offlineSeen = false;
    let done = false;
    let reveal: ReturnType<typeof setTimeout> | undefined;

    const poll = async (isFirst = false) => {
      const online = await isOnline().catch(() => undefined);
      if (done || online === undefined) return;
      if (online) {
        done = true;
        clearInterval(timer);
        followNetwork();
        if (offlineSeen) reveal = setTimeout(setState, REVEAL_MS, 'online');
        setState(offlineSeen ? 'reconnecting' : 'online');
      } else if (!offlineSeen && !isFirst) {
        offlineSeen = true;
        setState('offline');
        clearInterval(timer);
        timer = setInterval(poll, POLL_MS);
      }
    };

    configureReachabilityTest(config);
    let timer = setInterval(poll, POLL_MS);
    void poll(true); // a slow network may not have answered yet, so only the later calls show the notice
    return () => {
      done = true;
      clearInterval(timer);
      clearTimeout(reveal);
    };
  }, [config]);

  if (state === 'online') return children;
  return state === 'waiting' ? null : <OfflineNotice visible={state === 'offline'} />;
}

function OfflineNotice({ visible }: { visible: boolean }) {
  const { t } = useTranslate();
  const styles = useStyles(createStyles);
  return (
    <Modal
      aria-label={t('YOU_ARE_OFFLINE')}
      transparent
      animationType="slide"
      visible={visible}
      onRequestClose={BackHandler.exitApp} // Android's back button: there is no screen to go back to
    >
      <View style={styles.screen}>
        <View style={styles.card} accessibilityRole="alert">
          <LostConnection width={180} height={180} />
          <Typography variant="p" size="large" fontWeight="heavy" align="center" style={styles.text}>
            {t('YOU_ARE_OFFLINE')}
          </Typography>
          <Typography variant="p" align="center" style={styles.text}>
            {t('CHECK_INTERNET')}
          </Typography>
        </View>
      </View>
    </Modal>
  );
}

const createStyles = ({ colors }: StyleFactoryInput) =>
  StyleSheet.create({
    screen: { flex: 1, alignItems: 'center', justifyContent: 'center' },
    card: {
      width: 300,
      padding: 24,
      gap: 8,
      alignItems: 'center',
      borderRadius: 20,
      backgroundColor: colors.base.b_2.color,
    },
    text: { color: colors.neutral.n_3.color },
  });
