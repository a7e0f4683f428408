import { Button, Typography } from 'halvora-components';
import { PibboSearching } from 'halvora-elements';
import { useTranslate } from 'halvora-localization';
import { HalvoraNavigationPaths, useHistory } from 'halvora-navigation';
import { StyleSheet, View } from 'react-native';

/** Stands where an address leads nowhere. */
export function NotFoundScreen() {
  const { t } = useTranslate();
  const { replace } = useHistory();
  return (
    <View style={styles.screen}>
      <PibboSearching width={165} height={150} />
      <Typography variant="h4" align="center">
        {t('PAGE_NOT_FOUND')}
      </Typography>
      <Typography role="secondary" align="center">
        {t('PAGE_NOT_FOUND_DESC')}
      </Typography>
      <Button onPress={() => replace(HalvoraNavigationPaths.root)}>{t('BACK_TO_HOME')}</Button>
    </View>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: 16, padding: 24 },
});
