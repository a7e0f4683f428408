import type { HalvoraApp } from 'core';
import {
  ClickableShadow,
  SIDE_PADDING,
  Strip,
  type StyleFactoryInput,
  SvgIcon,
  SvgNames,
  Typography,
  useColors,
  useStyles,
} from 'halvora-components';
import { type TextKey, useTranslate } from 'halvora-localization';
import { useAppConfig } from 'halvora-utils';

const TOPICS: Readonly<Record<HalvoraApp, string>> = {
  dietTracker: 'DIET',
  fasting: 'FASTING',
  habits: 'HABITS',
  programTraining: 'ABS',
  water: 'WATER',
};

/** Suggests questions for a new chat. */
export function AssistantTipsList({ onSelectQuestion }: { onSelectQuestion: (question: string) => void }) {
  const { t } = useTranslate();
  const card = useStyles(createCard);
  const color = useColors().neutral.n_4.color;
  const topic = TOPICS[useAppConfig().values.app.app as HalvoraApp];
  const questions = [1, 2, 3, 4, 5].map((number) => t(`${topic}_QUESTION_${number}` as TextKey));
  return (
    <Strip toPageEdge inset={SIDE_PADDING} outset={SIDE_PADDING} contentContainerStyle={{ paddingBottom: 8 }}>
      {questions.map((question) => (
        <ClickableShadow key={question} radius={16} style={card} onPress={() => onSelectQuestion(question)}>
          <Typography size="small" fontWeight="medium" numberOfLines={3} style={{ flex: 1 }}>
            {question}
          </Typography>
          <SvgIcon name={SvgNames.Search} height={16} color={color} />
        </ClickableShadow>
      ))}
    </Strip>
  );
}

const createCard = ({ colors }: StyleFactoryInput) =>
  ({
    width: 220,
    height: 84,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    paddingHorizontal: 16,
    backgroundColor: colors.base.b_2.color,
  }) as const;
