import { LinkButton, Typography } from 'halvora-components';
import { type TextKey, useTranslate } from 'halvora-localization';
import { StyleSheet, View } from 'react-native';

interface QuestionProps {
  text: TextKey;
  answer: TextKey;
  onPress?: () => void;
}

export function Question({ text, answer, onPress }: QuestionProps) {
  const { t } = useTranslate();
  return (
    <View style={styles.row}>
      <Typography size="small" fontWeight="medium" role="secondary">
        {t(text)}
      </Typography>
      <LinkButton size="small" onPress={onPress}>
        {t(answer)}
      </LinkButton>
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'center', alignItems: 'center', gap: 6 },
});
