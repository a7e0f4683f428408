import { App } from 'core';
import { fcauth } from 'database';
import { signInAnonymously } from 'firebase/auth';
import { authGlobalUser } from 'halvora-auth';
import { Button, type StyleFactoryInput, ToastTypes, Typography, useStyles, useToasts } from 'halvora-components';
import { PibboWaving } from 'halvora-elements';
import { useTranslate } from 'halvora-localization';
import { captureError } from 'halvora-utils';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useStoreDispatch } from 'store';
import { registerUser } from '../../data/user/requests';

/** Where a newcomer begins. */
export function IntroScreen() {
  const { t } = useTranslate();
  const styles = useStyles(createStyles);
  const dispatch = useStoreDispatch();
  const { showToast } = useToasts();
  const [loading, setLoading] = useState(false);

  const begin = async () => {
    setLoading(true);
    try {
      // A failure further on may have left the user signed in already.
      if (!fcauth(App.auth).currentUser) await signInAnonymously(fcauth(App.auth));
      await dispatch(authGlobalUser());
      await dispatch(registerUser({ body: {} }));
    } catch (error) {
      captureError(error);
      showToast({ type: ToastTypes.error, title: t('AUTHORIZATION_ERROR') });
      setLoading(false);
    }
  };

  return (
    <View style={styles.screen}>
      <PibboWaving width={200} height={182} />
      <Typography variant="h2" align="center">
        {t('WELCOME_TO_APP_$', { app: 'Tolvek' })}
      </Typography>
      <Button full size="large" loading={loading} onPress={begin}>
        {t('CONTINUE_AS_ANONYMOUS')}
      </Button>
    </View>
  );
}

const createStyles = ({ insets }: StyleFactoryInput) =>
  StyleSheet.create({
    screen: {
      flex: 1,
      width: '100%',
      maxWidth: 420,
      alignSelf: 'center',
      alignItems: 'center',
      justifyContent: 'center',
      gap: 32,
      padding: 16,
      paddingBottom: insets.bottom + 16,
    },
  });
