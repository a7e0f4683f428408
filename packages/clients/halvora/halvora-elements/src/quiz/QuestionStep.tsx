import type { DrawingProps } from 'halvora-components';
import { type TextKey, useTranslate } from 'halvora-localization';
import type { ComponentType } from 'react';
import { Cake, CalendarLeaf, Chart, Couple, Ruler, Runner, Scales, Trophy } from '../assets';
import type { QuizQuestion } from './createSteps';
import { QuizElement } from './QuizElement';
import { BirthStep } from './steps/BirthStep';
import { ChoiceStep, GenderStep, OptionList } from './steps/ChoiceSteps';
import { GoalWeightStep, MeasureStep } from './steps/NumberSteps';
import type { QuizCustomStep, QuizStepProps } from './types';

interface Question {
  // biome-ignore lint/suspicious/noExplicitAny: each component has its own type of answer
  Answer: ComponentType<QuizStepProps<any>>;
  Image: ComponentType<DrawingProps>;
  imageBgColor: string;
  title: TextKey;
  text?: TextKey;
}

const QUESTIONS: Readonly<Record<QuizQuestion, Question>> = {
  gender: { Answer: GenderStep, Image: Couple, imageBgColor: '#FF7CB9', title: 'WHAT_IS_YOUR_GENDER' },
  generalGoal: { Answer: ChoiceStep, Image: Trophy, imageBgColor: '#52E0FF', title: 'SELECT_YOUR_GOAL' },
  birth: {
    Answer: BirthStep,
    Image: Cake,
    imageBgColor: '#258165',
    title: 'WHAT_IS_YOUR_DATE_OF_BIRTH',
    text: 'KNOWING_YOUR_AGE_HELPS_US',
  },
  weight: { Answer: MeasureStep, Image: Scales, imageBgColor: '#5C586F', title: 'HOW_ABOUT_YOUR_WEIGHT' },
  goalWeight: {
    Answer: GoalWeightStep,
    Image: Scales,
    imageBgColor: '#5C586F',
    title: 'YOUR_CURRENT_WEIGHT_AND_GOAL_WEIGHT',
    text: 'SET_YOUR_CURRENT_WEIGHT',
  },
  height: { Answer: MeasureStep, Image: Ruler, imageBgColor: '#8DCAFC', title: 'YOUR_CURRENT_HEIGHT' },
  activity: { Answer: ChoiceStep, Image: Runner, imageBgColor: '#34A4F9', title: 'WHAT_IS_YOUR_DAILY_ACTIVITY' },
  level: { Answer: ChoiceStep, Image: Chart, imageBgColor: '#74D24F', title: 'WHAT_IS_YOUR_TRAINING_LEVEL' },
  trainingSchedule: { Answer: ChoiceStep, Image: CalendarLeaf, imageBgColor: '#FF5252', title: 'TRAINING_DAYS' },
};

/** A page with one of the predefined questions. */
export function QuestionStep(props: QuizStepProps) {
  const { t } = useTranslate();
  const { Answer, Image, imageBgColor, title, text } = QUESTIONS[props.name as QuizQuestion];
  return (
    <QuizElement Image={Image} imageBgColor={imageBgColor} title={t(title)} text={text && t(text)}>
      <Answer {...props} />
    </QuizElement>
  );
}

/** A page with one of the questions that the app adds to the predefined ones. */
export function CustomStep({ step, ...props }: QuizStepProps & { step: QuizCustomStep }) {
  const { Image, imageBgColor, title, text, items, Component } = step;
  return (
    <QuizElement Image={Image} imageBgColor={imageBgColor} title={title} text={text}>
      {items ? <OptionList items={items} {...props} /> : Component && <Component {...props} />}
    </QuizElement>
  );
}
