import { CAL_WEIGHT_CHANGE_RECOMMENDED_RATIO } from 'core';
import { updateGlobalUser } from 'halvora-auth';
import {
  QuizFieldType,
  type QuizFieldValue,
  type QuizScreenProps,
  Target,
  usePreLoginNotifications,
} from 'halvora-elements';
import { useTranslate } from 'halvora-localization';
import { useMemo } from 'react';
import { useStoreDispatch } from 'store';
import { updateUser } from '../../data/user/requests';
import { QuizCaloriesStep, type QuizCaloriesValue } from './QuizCaloriesStep';

const CALORIES = 'calories';

/** What this app asks. It lives as long as the navigation, and with it the invitations to come back. */
export function useQuizScreenProps(): QuizScreenProps {
  const { t } = useTranslate();
  const dispatch = useStoreDispatch();
  const { onOpen } = usePreLoginNotifications();
  return useMemo(
    () => ({
      fields: ['gender', 'generalGoal', 'birth', 'goalWeight', 'height', 'activity'],
      customs: [
        {
          type: QuizFieldType.custom,
          name: CALORIES,
          order: 7,
          Image: Target,
          imageBgColor: '#F97F7F',
          title: t('YOUR_DAILY_GOAL_IS'),
          value: { kcal: 0, ratio: CAL_WEIGHT_CHANGE_RECOMMENDED_RATIO } satisfies QuizCaloriesValue,
          Component: QuizCaloriesStep,
        },
      ],
      onNotifications: onOpen,
      onFinish: (userId: string, values: readonly QuizFieldValue[]) => {
        const { kcal, ratio } = (values.find(({ name }) => name === CALORIES) as QuizFieldValue)
          .value as QuizCaloriesValue;
        const params = { userId };
        return Promise.all([
          dispatch(updateGlobalUser({ params, body: { common: { goals: { calories: kcal } } } })),
          dispatch(updateUser({ params, body: { settings: { diet: { weightChangeRatio: ratio } } } })),
        ]);
      },
    }),
    [t, dispatch, onOpen],
  );
}
