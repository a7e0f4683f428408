import { CAL_WEIGHT_CHANGE_RECOMMENDED_RATIO } from 'core';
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
const readCalories = (values: readonly QuizFieldValue[]) =>
  values.find(({ name }) => name === CALORIES)?.value as QuizCaloriesValue;

/**
 * Returns the questions of this app's quiz. Call it outside of the quiz screen: `usePreLoginNotifications` has to stay
 * mounted to cancel its notifications when the user signs in.
 */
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
      getGoals: (values) => ({ calories: readCalories(values).kcal }),
      onFinish: (userId, values) =>
        dispatch(
          updateUser({
            params: { userId },
            body: { settings: { diet: { weightChangeRatio: readCalories(values).ratio } } },
          }),
        ),
    }),
    [t, dispatch, onOpen],
  );
}
