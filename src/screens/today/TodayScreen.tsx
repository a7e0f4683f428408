import { type StyleFactoryInput, Typography, useStyles } from 'halvora-components';
import { PibboHappy } from 'halvora-elements';
import { useTranslate } from 'halvora-localization';
import { StyleSheet, View } from 'react-native';

/** The first screen of who is signed in. */
export function TodayScreen() {
  const { t } = useTranslate();
  const styles = useStyles(createStyles);
  return (
    <View style={styles.screen}>
      <PibboHappy width={164} height={182} />
      <Typography variant="h2" align="center">
        {t('TODAY')}
      </Typography>
    </View>
  );
}

const createStyles = ({ insets }: StyleFactoryInput) =>
  StyleSheet.create({
    screen: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: 16, paddingTop: insets.top },
  });
