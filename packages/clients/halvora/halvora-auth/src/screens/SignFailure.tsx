import { Button, Typography } from 'halvora-components';
import { useTranslate } from 'halvora-localization';
import { useContext } from 'react';
import { View } from 'react-native';
import { AuthContext } from '../session/AuthProvider';

/** Shows an error and a retry button if the user could not be signed in to all services. */
export function SignFailure() {
  const { t } = useTranslate();
  const { error, retry } = useContext(AuthContext);
  if (!error) return null;
  return (
    <View role="alert" style={{ gap: 16, alignItems: 'center' }}>
      <Typography role="secondary" align="center">
        {t('SOME_ERROR')}
      </Typography>
      <Button onPress={retry}>{t('RETRY')}</Button>
    </View>
  );
}
