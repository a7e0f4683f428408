import { ERRORS, type Meal, Status } from 'core';
import type { DietTrackerDay } from 'documents';
import { useGlobalUserId } from 'halvora-auth';
import {
  Checkbox,
  DateFormat,
  Divider,
  Shadow,
  type StyleFactoryInput,
  Typography,
  useColors,
  useDateFormat,
  useStyles,
  useVibrate,
} from 'halvora-components';
import { InfoElement, SectionHeader, useEventEmitters } from 'halvora-elements';
import { useTranslate } from 'halvora-localization';
import { NavigationClickable, ScreenWrapper } from 'halvora-navigation';
import { useOneAtATime } from 'hooks';
import { DateTime } from 'luxon';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { EMITTER_DAY_MEAL_SELECT, getMealName, getMealTime, sortMeals } from '../../data/common/vocabulary';
import { DayProvider, useDayContext, useDayUpdateMealStatus, useTargetDay } from '../../data/day/accessors';
import { BlocksLoading } from '../../elements/frame/BlocksLoading';
import { getElementPath } from '../../elements/links';
import { InstructionsList, usePlanInstructions } from '../../elements/panels/Instructions';
import { getMealIconByType } from '../../elements/pictures';

/** Lets the user tick off the meals of today's plan. */
export const TrackerScreen = () => (
  <ScreenWrapper bottomOverlay>
    <Tracker />
  </ScreenWrapper>
);

function Tracker() {
  const { t } = useTranslate();
  const { day, loading, error } = useTargetDay();
  const { onEvent } = useEventEmitters(EMITTER_DAY_MEAL_SELECT);
  if (error) return <InfoElement />;
  if (loading) return <BlocksLoading heights={[65, 65, 65, 65]} />;
  if (!day)
    return (
      <InfoElement
        error={ERRORS.NO_CONTENT}
        text={t('TRACK_SOME_FOOD_ADD_DAY_TRACKERS')}
        buttonText={t('TRACK_FOOD')}
        onAction={() => onEvent()}
      />
    );
  return (
    <DayProvider initialItem={day}>
      <TrackedDay />
    </DayProvider>
  );
}

function TrackedDay() {
  const { t } = useTranslate();
  const styles = useStyles(createStyles);
  const { item: day } = useDayContext();
  const instructions = usePlanInstructions(day?.plan);
  if (!day) return null;
  return (
    <View style={{ gap: 16 }}>
      {instructions.length > 0 && (
        <Shadow style={styles.card}>
          <SectionHeader title={t('INSTRUCTIONS')} align="center" style={{ marginBottom: 0 }} />
          <Divider type="horizontal" />
          <InstructionsList compact instructions={instructions} />
        </Shadow>
      )}
      <DayScheduleTracker day={day} />
    </View>
  );
}

function DayScheduleTracker({ day }: { day: DietTrackerDay }) {
  const { t } = useTranslate();
  const styles = useStyles(createStyles);
  const colors = useColors();
  const format = useDateFormat();
  const vibrate = useVibrate();
  const providerId = useGlobalUserId();
  const { action, loading } = useDayUpdateMealStatus();
  const run = useOneAtATime();
  const [saved, setSaved] = useState<Meal>();
  /** The key of the checkboxes. After a failed request they are remounted, to show the saved status again. */
  const [failureCount, setFailureCount] = useState(0);
  const meals = sortMeals([...new Set(day.plan.meals.meals.map(({ meal }) => meal))]);

  const mark = async (meal: Meal, isEaten: boolean) => {
    vibrate(100);
    setSaved(meal);
    const status = isEaten ? Status.active : Status.removed;
    if (!(await action({ params: { dayId: day.id }, body: { meal, status } }))) setFailureCount((count) => count + 1);
  };

  return (
    <Shadow style={styles.card}>
      {meals.map((meal, index) => {
        const mealId = day.plan.meals.meals.find((entry) => entry.meal === meal)?.mealId ?? '';
        const status = day.meals.find(({ id }) => id === mealId)?.status;
        const { bg, icon } = colors.custom.meals[meal];
        const Icon = getMealIconByType(meal, true);
        // Format the time in UTC. If it were added to today's midnight, it would be off by an hour on days when the
        // clocks change.
        const time = DateTime.fromSeconds(getMealTime(meal), { zone: 'utc' });
        return (
          <View key={meal} style={styles.row}>
            <NavigationClickable
              to={getElementPath({ kind: 'meal', id: mealId, providerId, ancestor: { type: 'day', id: day.id } })}
              query={{ type: meal }}
              style={styles.link}
            >
              <View style={[styles.icon, { backgroundColor: bg }]}>
                <Icon height={28} color={icon} />
              </View>
              <Typography variant="h6" fontWeight="medium" numberOfLines={1} style={styles.name}>
                {getMealName(meal, t)}
              </Typography>
            </NavigationClickable>
            <Typography fontWeight="medium" role="tertiary">
              {format(time, DateFormat.HOUR_2_DIGIT_MINUTE_2_DIGIT)}
            </Typography>
            <View>
              <Checkbox
                key={failureCount}
                lazyIcon
                size="large"
                aria-label={getMealName(meal, t)}
                value={status === Status.active}
                disabled={status === Status.restricted || (loading && saved !== meal)}
                loading={loading && saved === meal}
                onChange={(isEaten) => run(() => mark(meal, isEaten))}
              />
              {index < meals.length - 1 && <View style={styles.connector} />}
            </View>
          </View>
        );
      })}
    </Shadow>
  );
}

const createStyles = ({ colors }: StyleFactoryInput) =>
  StyleSheet.create({
    card: { padding: 16, gap: 20, borderRadius: 16, backgroundColor: colors.base.b_2.color },
    row: { flexDirection: 'row', alignItems: 'center', gap: 12 },
    link: { flex: 1, flexDirection: 'row', alignItems: 'center', gap: 12 },
    icon: { width: 48, height: 48, borderRadius: 24, alignItems: 'center', justifyContent: 'center' },
    name: { flex: 1 },
    connector: {
      position: 'absolute',
      top: '100%',
      marginTop: 8,
      alignSelf: 'center',
      width: 1,
      height: 20,
      backgroundColor: colors.neutral.n_7.color,
    },
  });
