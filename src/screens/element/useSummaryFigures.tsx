import { getCookingLevelFromPercents } from 'calculators';
import { type Goal, Level } from 'core';
import { SvgIcon, SvgNames, useColors } from 'halvora-components';
import type { SummaryItem } from 'halvora-elements';
import { GOAL_ICONS } from 'halvora-elements/src/quiz/steps/ChoiceSteps';
import { type TextKey, type Translate, useTranslate } from 'halvora-localization';
import { getPercentsFromCookingLevel } from '../../data/common/vocabulary';
import { useGoalOptions } from '../../elements/options';

export function getLevelLabel(level: Level, t: Translate) {
  if (level === Level.hard) return t('ADVANCED');
  return t(level === Level.medium ? 'INTERMEDIATE' : 'EASY');
}

/** Returns functions that create items for `SummaryInfo`. */
export function useSummaryFigures() {
  const { t } = useTranslate();
  const color = useColors().neutral.n_3.color;
  const goals = useGoalOptions();
  const figure = (title: TextKey, value: string | number, icon: SvgNames, levelPercent?: number): SummaryItem => ({
    title: t(title),
    value,
    icon: <SvgIcon name={icon} height={20} color={color} />,
    iconHeight: 20,
    levelPercent,
  });
  const level = (value: Level) =>
    figure('LEVEL', getLevelLabel(value, t), SvgNames.Cooking, getPercentsFromCookingLevel(value));
  return {
    figure,
    goal: (goal: Goal) =>
      figure('GOAL', goals.find(({ value }) => value === goal)?.name ?? '', GOAL_ICONS[goal] ?? SvgNames.Target),
    level,
    averageLevel: (percent = 0) => level(getCookingLevelFromPercents(percent)),
  };
}
