import { App, type MetricSystem } from 'core';
import { fcauth } from 'database';
import type { GlobalUser } from 'documents';
import { signOut } from 'firebase/auth';
import { updateGlobalUser, useAuthProvidersSync, useGlobalMyself } from 'halvora-auth';
import { ToastTypes, useToasts } from 'halvora-components';
import { captureError, useAppActions, useAppConfig, useAppStorage } from 'halvora-utils';
import { resetState, useStoreDispatch } from 'store';
import type { QuizAnswers, QuizFieldValue } from './types';

interface FinishInput {
  initial: boolean;
  withRegistration: boolean;
  getGoals?: (values: readonly QuizFieldValue[]) => object;
  onFinish?: (userId: string, values: readonly QuizFieldValue[]) => Promise<unknown>;
}

const toAccount = ({ gender, generalGoal, birth, weight, goalWeight, height, activity }: Partial<QuizAnswers>) => ({
  body: { gender, weight: goalWeight?.current ?? weight, height, activity, birthTimestamp: birth },
  goals: { general: generalGoal, weight: goalWeight?.goal },
});

const isRegistered = (user: GlobalUser | null | undefined, app: App) => !!user?.apps.some((entry) => entry.app === app);

/** Returns a function that saves the answers, and registers users who are new to this app. */
export function useQuizFinish({ initial, withRegistration, getGoals, onFinish }: FinishInput) {
  const { showToast } = useToasts();
  const dispatch = useStoreDispatch();
  const { registerUser } = useAppActions();
  const { version } = useAppStorage();
  const { app, apps } = useAppConfig().values.app;
  const { globalUser } = useGlobalMyself();
  const { action: syncProviders } = useAuthProvidersSync();

  async function register(notified: unknown) {
    const notifications = { enabled: !!notified };
    await dispatch(registerUser({ body: { settings: { notifications } } }));
    await syncProviders(undefined);
  }

  /** Resolves to true if everything was saved. */
  return async (values: readonly QuizFieldValue[], metricSystem: MetricSystem): Promise<boolean> => {
    try {
      const answers = Object.fromEntries(values.map(({ name, value }) => [name, value === '' ? undefined : value]));
      const userId = fcauth(App.auth).currentUser?.uid ?? globalUser?.id;
      if (!userId) throw new Error('User was not created properly');
      const { body, goals } = toAccount(answers);
      const common = { body, goals: { ...goals, ...getGoals?.(values) }, calculations: { metricSystem } };
      await dispatch(updateGlobalUser({ params: { userId }, body: { common } }));
      // Register only after the answers are saved. If the connection fails before, the app shows the questionnaire
      // again, and not a diary without a goal.
      const isNew = withRegistration ? answers.registration === true : initial && !isRegistered(globalUser, app);
      if (isNew) await register(answers.notifications);
      await onFinish?.(userId, values);
      return true;
    } catch (error) {
      captureError(error);
      // New users return to the sign-up page. Sign them out, or it would reject a second attempt with a password or the
      // same provider. Users who only change a goal stay signed in and keep their diary.
      if (withRegistration) {
        await Promise.all(apps.map((name) => signOut(fcauth(name)))).catch(captureError);
        resetState(dispatch, version);
      }
      showToast({ type: ToastTypes.error });
      return false;
    }
  };
}
