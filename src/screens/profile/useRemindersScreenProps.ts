import { HOUR_S, MEAL_START_TIMES, type Meal } from 'core';
import { APP_SYSTEM_REMINDERS, type AppSystemReminders, type RemindersScreenProps } from 'halvora-elements';
import { useTranslate } from 'halvora-localization';
import { useMemo } from 'react';
import { getMealName } from '../../data/common/vocabulary';
import { getMealIconByType } from '../../elements/pictures';

const MEALS: readonly (Meal & AppSystemReminders)[] = ['breakfast', 'lunch', 'dinner'];

export function useRemindersScreenProps(): RemindersScreenProps {
  const { t } = useTranslate();
  return useMemo(
    () => ({
      appSystemReminders: APP_SYSTEM_REMINDERS,
      appReminders: MEALS.map((meal) => ({
        id: meal,
        title: getMealName(meal, t),
        Icon: getMealIconByType(meal),
        hour: MEAL_START_TIMES[meal] / HOUR_S,
      })),
    }),
    [t],
  );
}
