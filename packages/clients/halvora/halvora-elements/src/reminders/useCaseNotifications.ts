import AsyncStorage from '@react-native-async-storage/async-storage';
import { DAY_S, getUserNotificationConvenientTime, getUserNotificationMorningEveningTime, Status } from 'core';
import type { DietTrackerUser } from 'documents';
import { useIsAuthorized } from 'halvora-auth';
import { cancelPushNotifications, type NotificationContent, useNotifications } from 'halvora-components';
import { type TextKey, useTranslate } from 'halvora-localization';
import { captureError, readStored, useAppConfig } from 'halvora-utils';
import { useLatest } from 'hooks';
import { useCallback, useEffect, useRef, useState } from 'react';
import { useUpdateNotificationTokens } from './useUpdateNotificationTokens';

const TRACK = 'DIET_DO_NOT_FORGET_TO_TRACK';
const GOALS = 'DIET_DO_NOT_GIVE_UP_GOALS';
const MISS = 'WE_MISS_YOU';

/**
 * The notifications that follow the first one, which comes the same evening or, if scheduled after 17:00, the next
 * morning. `days` counts from the moment when they are scheduled.
 */
const SERIES: readonly (readonly [days: number, text: TextKey])[] = [
  [1, GOALS],
  [2, TRACK],
  [3, GOALS],
  [4, TRACK],
  [5, GOALS],
  [6, TRACK],
  [7, MISS],
  [10, TRACK],
  [14, GOALS],
  [21, TRACK],
  [28, MISS],
  [35, GOALS],
  [45, MISS],
];

const SIGNED_IN_KEY = 'OPEN_NOTIFICATION';
const PRE_LOGIN_KEY = 'PRE_LOGIN_NOTIFICATION';

async function cancelStored(key: string) {
  const ids = await readStored<string[]>(key, []);
  if (ids.length) await cancelPushNotifications(ids);
}

type Schedule = (content: NotificationContent) => Promise<string | undefined>;

/**
 * Returns a ref to a function that schedules notifications over the next weeks to invite the user back. The function
 * first cancels the notifications from its previous call.
 */
function useSeries(key: string) {
  const { t } = useTranslate();
  const { name } = useAppConfig().values.app;
  return useLatest(async (schedule: Schedule) => {
    await cancelStored(key);
    const series: (readonly [seconds: number, text: TextKey])[] = [
      [getUserNotificationMorningEveningTime(), TRACK],
      ...SERIES.map(([days, text]) => [getUserNotificationConvenientTime(days * DAY_S), text] as const),
    ];
    const ids = await Promise.all(
      series.map(([seconds, text]) =>
        schedule({ title: name, body: t(text), trigger: { seconds, repeats: false }, unlimitedDelay: true }),
      ),
    );
    await AsyncStorage.setItem(key, JSON.stringify(ids));
  });
}

/**
 * Schedules notifications that invite the user back, unless notifications are off. Call `onOpen` when the user opens
 * the app: the first call after each start replaces the notifications of the previous start, and further calls have no
 * effect.
 */
export function useCaseNotifications(user?: DietTrackerUser | null) {
  const { isAllowed, pushToken, scheduleNotification } = useNotifications(user);
  const plan = useSeries(SIGNED_IN_KEY);
  const [requested, setRequested] = useState(false);
  const done = useRef(false);
  useUpdateNotificationTokens(user, pushToken);

  const isFrozen = user?.status === Status.removed;
  const ready = requested && isAllowed && !isFrozen && !!user?.settings.notifications.enabled;
  useEffect(() => {
    if (!ready || done.current) return;
    done.current = true;
    plan.current(scheduleNotification).catch(captureError);
  }, [ready, plan, scheduleNotification]);

  const onOpen = useCallback(() => setRequested(true), []);
  return { onOpen };
}

/**
 * Schedules notifications that invite the user back if they leave before signing in. The sign-in cancels them. Call
 * `onOpen` when the user has allowed notifications.
 */
export function usePreLoginNotifications() {
  const isAuthorized = useIsAuthorized();
  const { scheduleNotification } = useNotifications(null);
  const plan = useSeries(PRE_LOGIN_KEY);
  const done = useRef(false);

  useEffect(() => {
    if (!isAuthorized) return;
    done.current = true;
    cancelStored(PRE_LOGIN_KEY)
      .then(() => AsyncStorage.removeItem(PRE_LOGIN_KEY))
      .catch(captureError);
  }, [isAuthorized]);

  const onOpen = useCallback(() => {
    if (done.current) return;
    done.current = true;
    plan.current((content) => scheduleNotification(content, true)).catch(captureError);
  }, [plan, scheduleNotification]);
  return { onOpen };
}
