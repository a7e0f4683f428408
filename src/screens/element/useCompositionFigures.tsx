import { getCookingLevelFromPercents } from 'calculators';
import type { Goal } from 'core';
import { SvgIcon, SvgNames, useColors } from 'halvora-components';
import { GOAL_ICONS, type SummaryItem } from 'halvora-elements';
import { type TextKey, useTranslate } from 'halvora-localization';
import { getPercentsFromCookingLevel } from '../../data/common/vocabulary';
import { useGoalOptions } from '../../elements/options';
import { getLevelLabel } from './RecipeView';

/** The figures that sum up what is made of meals. */
export function useCompositionFigures() {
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
  return {
    figure,
    goal: (goal: Goal) =>
      figure('GOAL', goals.find(({ value }) => value === goal)?.name ?? '', GOAL_ICONS[goal] ?? SvgNames.Target),
    level(percent = 0) {
      const level = getCookingLevelFromPercents(percent);
      return figure('LEVEL', getLevelLabel(level, t), SvgNames.Cooking, getPercentsFromCookingLevel(level));
    },
  };
}
