import { type Auth, GoogleAuthProvider, OAuthProvider } from 'firebase/auth';
import { Button, Input, InputTypes, type StyleFactoryInput, Typography, useStyles } from 'halvora-components';
import { useTranslate } from 'halvora-localization';
import { useState } from 'react';
import { Modal, StyleSheet, View } from 'react-native';
import { CANCELLED, enterWith, type FederatedProvider } from './enter';

interface Question {
  provider: FederatedProvider;
  resolve: (email: string) => void;
  reject: (error: Error) => void;
}

/** Replaces the sign-in pages of Google and Apple while the app uses the local backend. */
export function useLocalAccounts() {
  const [question, setQuestion] = useState<Question>();

  const enter = async (auth: Auth, provider: FederatedProvider) => {
    const email = await new Promise<string>((resolve, reject) => setQuestion({ provider, resolve, reject })).finally(
      () => setQuestion(undefined),
    );
    const idToken = JSON.stringify({ sub: `${provider} ${email}`, email, email_verified: true });
    return enterWith(
      auth,
      provider === 'google'
        ? GoogleAuthProvider.credential(idToken)
        : new OAuthProvider('apple.com').credential({ idToken, rawNonce: 'local' }),
    );
  };

  return { enter, chooser: question && <LocalAccounts {...question} /> };
}

function LocalAccounts({ provider, resolve, reject }: Question) {
  const { t } = useTranslate();
  const styles = useStyles(createStyles);
  const [email, setEmail] = useState('anna@example.com');
  const cancel = () => reject(new Error(provider === 'apple' ? CANCELLED : 'The user did not sign in to Google'));
  return (
    <Modal transparent animationType="fade" onRequestClose={cancel}>
      <View style={styles.layer}>
        <View style={styles.sheet}>
          <Typography variant="h5" fontWeight="bold" align="center">
            {t(provider === 'google' ? 'LOG_IN_WITH_GOOGLE' : 'LOG_IN_WITH_APPLE')}
          </Typography>
          <Input
            name="local-account"
            type={InputTypes.Email}
            label={t('ENTER_YOUR_EMAIL')}
            value={email}
            onChange={setEmail}
            autoCapitalize="none"
          />
          <Button full onPress={() => resolve(email)}>
            {t('CONTINUE')}
          </Button>
          <Button full role="neutral" onPress={cancel}>
            {t('CANCEL')}
          </Button>
        </View>
      </View>
    </Modal>
  );
}

const createStyles = ({ colors }: StyleFactoryInput) =>
  StyleSheet.create({
    layer: {
      flex: 1,
      justifyContent: 'center',
      alignItems: 'center',
      padding: 16,
      backgroundColor: 'rgba(0, 0, 0, 0.3)',
    },
    sheet: {
      width: '100%',
      maxWidth: 400,
      padding: 24,
      gap: 16,
      borderRadius: 20,
      backgroundColor: colors.base.b_2.color,
    },
  });
