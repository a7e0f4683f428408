import {
  Lottie,
  SIDE_PADDING,
  SplitDivider,
  type StyleFactoryInput,
  SvgIcon,
  SvgNames,
  Typography,
  useColors,
  useDelay,
  useKeyboardVisible,
  usePrevious,
  useSpaceBesideColumn,
  useStyles,
} from 'halvora-components';
import { useTranslate } from 'halvora-localization';
import { useFocused } from 'hooks';
import { ScrollView, StyleSheet, View } from 'react-native';
import { lottiePibboDefaultAnimation } from '../assets';
import { LearnPRCard } from '../promotion/PRCards';
import { AssistantTipsList } from './AssistantTipsList';

/** The content of a chat without messages. */
export function AssistantWelcome({ onSelectQuestion }: { onSelectQuestion: (question: string) => void }) {
  const { t } = useTranslate();
  const styles = useStyles(createStyles);
  const color = useColors().neutral.n_6.color;
  const edge = useSpaceBesideColumn() + SIDE_PADDING; // lets the row of questions scroll to the edges of the screen
  const isFocused = useFocused();
  const wasFocused = usePrevious(isFocused);
  const isTyping = useKeyboardVisible();
  // The mascot moves for 3 seconds each time the screen is focused.
  const hasRested = useDelay(3000, isFocused && !wasFocused);
  return (
    <ScrollView
      keyboardShouldPersistTaps="handled"
      showsVerticalScrollIndicator={false}
      style={{ marginHorizontal: -edge }}
      contentContainerStyle={[styles.welcome, { paddingHorizontal: edge }]}
    >
      <LearnPRCard />
      <SplitDivider>
        <SvgIcon name={SvgNames.SimpleList} height={20} color={color} />
      </SplitDivider>
      <AssistantTipsList onSelectQuestion={onSelectQuestion} />
      {!isTyping && (
        <View style={styles.mascot}>
          <Lottie source={lottiePibboDefaultAnimation} autoPlay loop prevent={hasRested} style={styles.pibbo} />
          <View style={styles.speech}>
            <Typography fontWeight="medium">{t('HI_PERSONAL_AI_ASSISTANT')}</Typography>
          </View>
        </View>
      )}
    </ScrollView>
  );
}

const createStyles = ({ colors }: StyleFactoryInput) =>
  StyleSheet.create({
    welcome: { flexGrow: 1, gap: 20, paddingTop: 16 },
    mascot: { flexGrow: 1, flexDirection: 'row', alignItems: 'flex-end', gap: 4, paddingBottom: 8 },
    pibbo: { width: 130, height: 150 },
    speech: {
      flex: 1,
      marginBottom: 60,
      padding: 16,
      borderRadius: 20,
      borderBottomStartRadius: 4,
      backgroundColor: colors.base.b_2.color,
    },
  });
