import { getTargetMealRatio, type MealRatioTargets } from 'calculators';
import { type ErrorInfo, Goal, Meal, MIN_TARGET_KCAL, preparePercents } from 'core';
import type { DietTrackerDay, DietTrackerMeal } from 'documents';
import { useGlobalMyself, useGlobalUserId } from 'halvora-auth';
import {
  Button,
  CircleProgress,
  Image,
  Shadow,
  Skeleton,
  SplitDivider,
  type StyleFactoryInput,
  SvgIcon,
  SvgNames,
  Typography,
  useColors,
  useStyles,
  useTheme,
} from 'halvora-components';
import { InfoElement, RetryElement, useRefetch } from 'halvora-elements';
import { useTranslate } from 'halvora-localization';
import { getPathWithParams, NavigationClickable, useHistory } from 'halvora-navigation';
import { memo, useDeferredValue, useMemo } from 'react';
import { StyleSheet, View } from 'react-native';
import { getMealName } from '../../data/common/vocabulary';
import { DayProvider, useDayContext } from '../../data/day/accessors';
import { useForkBitDiet } from '../../data/diet/accessors';
import { ScrollMealCard } from '../../elements/cards/ScrollMealCard';
import { getElementPath } from '../../elements/links';
import { getElementPreviewByType, getMealIconByType } from '../../elements/pictures';
import { useElementLangs } from '../../elements/texts';
import { NavigationPaths } from '../../pages/paths';
import { SwipeableStatCards } from './StatCards';
import { getSlots, type Slot } from './slots';

interface DayViewProps {
  day?: DietTrackerDay | null;
  /** The start of the date, also if there is no `day` for it yet. */
  dayTimestamp: number;
  loading?: boolean;
  error?: Partial<ErrorInfo> | null;
}

/** Shows a date of the diary: its statistics, the meals with food, and then the empty ones. */
export const DayView = memo(function DayView({ day, dayTimestamp, loading = false, error }: DayViewProps) {
  if (error) return <InfoElement />;
  if (loading) return <DayViewLoading />;
  return (
    <DayProvider initialItem={day ?? undefined}>
      <Day dayTimestamp={dayTimestamp} />
    </DayProvider>
  );
});

const DayViewLoading = () => (
  <View style={{ gap: 16 }}>
    <View style={{ paddingHorizontal: 16 }}>
      <Skeleton height={230} radius={20} />
    </View>
    <MealsLoading />
  </View>
);

const MealsLoading = () => (
  <View style={{ flexDirection: 'row', gap: 12, paddingHorizontal: 16 }}>
    {[0, 1].map((index) => (
      <View key={index} style={{ flex: 1 }}>
        <Skeleton height={183} radius={16} />
      </View>
    ))}
  </View>
);

function Day({ dayTimestamp }: Pick<DayViewProps, 'dayTimestamp'>) {
  const styles = useStyles(createStyles);
  const { item: day, error, forkLoading, resolved, refetch } = useDayContext();
  useRefetch(refetch);
  const { meals = {} } = day?.plan.children.entities ?? {};
  /** At first, only the ids of the meals have loaded. The meals must not be shown as empty then. */
  const isPartial = !!day?.plan.meals.meals.some(({ mealId }) => !meals[mealId]);

  const showMeals = () => {
    if (isPartial && error) return <RetryElement onRetry={refetch} />;
    if (isPartial && !resolved) return <MealsLoading />;
    return <Meals day={day} dayTimestamp={dayTimestamp} />;
  };
  return (
    <View style={styles.day}>
      <SwipeableStatCards day={day} loading={forkLoading} />
      {!!day?.diet.id && <DietProgressCard dietId={day.diet.id} dietDay={day.diet.day} />}
      {showMeals()}
    </View>
  );
}

const FIRST_RENDERED_MEALS = 2;

const Meals = memo(function Meals({ day, dayTimestamp }: Pick<DayViewProps, 'day' | 'dayTimestamp'>) {
  const styles = useStyles(createStyles);
  const color = useColors().neutral.n_4.color;
  const { globalUser } = useGlobalMyself();
  const userId = useGlobalUserId();

  const slots = useMemo(() => getSlots(day), [day]);
  const targets = useMemo(() => {
    const { calories = 0, general = Goal.beHealthier } = globalUser?.common.goals ?? {};
    const accuracy = globalUser?.common.calculations.accuracy;
    return getTargetMealRatio({ calories, goal: general, accuracy, mealTypes: slots.map(({ type }) => type) });
  }, [globalUser, slots]);
  const eaten = slots.filter((slot) => slot.filled);
  /** Renders only the meals at the top of the screen at first, and the others after that. */
  const shown = useDeferredValue(eaten.length, FIRST_RENDERED_MEALS);
  const filled = eaten.slice(0, shown);
  const empty = filled.length < eaten.length ? [] : slots.filter((slot) => !slot.filled);
  const getAddPath = ({ type, meal }: Slot) =>
    day?.id && meal?.id
      ? getPathWithParams(NavigationPaths.dayMealIngredientsProductsAdd, { dayId: day.id, mealId: meal.id })
      : getPathWithParams(NavigationPaths.dayShallowMealIngredientsProductsAdd, {
          timestamp: dayTimestamp,
          mealType: type,
        });

  return (
    <>
      {filled.map((slot) => (
        <ScrollMealCard
          key={slot.type}
          meal={slot.meal as DietTrackerMeal}
          type={slot.type}
          entities={slot.type === Meal.other ? slot.meal?.children.entities : day?.plan.children.entities}
          providerId={userId}
          ancestor={day ? { type: 'day', id: day.id } : undefined}
          targets={targets}
          checked={slot.checked}
          action={<AddFoodButton ghost path={getAddPath(slot)} type={slot.type} />}
        />
      ))}
      {filled.length > 0 && empty.length > 0 && (
        <SplitDivider style={styles.divider}>
          <SvgIcon name={SvgNames.SimpleList} height={24} color={color} />
        </SplitDivider>
      )}
      <View style={styles.intakes}>
        {empty.map((slot) => (
          <IntakeMealCard
            key={slot.type}
            slot={slot}
            dayId={day?.id}
            addPath={getAddPath(slot)}
            target={targets?.[slot.type].kcal}
          />
        ))}
      </View>
    </>
  );
});

function AddFoodButton({ path, type, ghost }: { path: string; type: Meal; ghost?: boolean }) {
  const { t } = useTranslate();
  const { push } = useHistory();
  return (
    <Button
      type="round"
      size="small"
      role="secondary"
      ghost={ghost}
      aria-label={`${t('ADD')}: ${getMealName(type, t)}`}
      iconLeft={SvgNames.Plus}
      iconSize={18}
      onPress={() => push(path, { type })}
    />
  );
}

interface IntakeMealCardProps {
  slot: Slot;
  dayId?: string;
  addPath: string;
  target?: MealRatioTargets[Meal]['kcal'];
}

/** A meal without food, with its recommended calories. */
function IntakeMealCard({ slot: { type, meal }, dayId, addPath, target }: IntakeMealCardProps) {
  const { t } = useTranslate();
  const styles = useStyles(createStyles);
  const { custom } = useColors();
  const { default: rangeColor } = useTheme().links.roles.primary.colors;
  const { bg, icon } = custom.meals[type];
  const MealIcon = getMealIconByType(type, true);
  const head = (
    <>
      <View style={[styles.mealIcon, { backgroundColor: bg }]}>
        <MealIcon height={26} color={icon} />
      </View>
      <Typography variant="h6" fontWeight="bold" align="center" numberOfLines={1}>
        {getMealName(type, t)}
      </Typography>
    </>
  );
  return (
    <Shadow style={styles.intake}>
      {dayId && meal?.id ? (
        <NavigationClickable
          to={getElementPath({ kind: 'meal', id: meal.id, ancestor: { type: 'day', id: dayId } })}
          query={{ type }}
          style={styles.intakeHead}
        >
          {head}
        </NavigationClickable>
      ) : (
        <View style={styles.intakeHead}>{head}</View>
      )}
      <View style={styles.range}>
        {target && target.min > MIN_TARGET_KCAL && (
          <>
            <SvgIcon name={SvgNames.Target} height={14} color={rangeColor} />
            <Typography size="small" fontWeight="medium" color={rangeColor}>
              {t('MIN_MAX_KCAL_$', { min: target.min, max: target.max })}
            </Typography>
          </>
        )}
      </View>
      <AddFoodButton path={addPath} type={type} />
    </Shadow>
  );
}

function DietProgressCard({ dietId, dietDay }: { dietId: string; dietDay: number }) {
  const { t } = useTranslate();
  const styles = useStyles(createStyles);
  const { actions, neutral } = useColors();
  const userId = useGlobalUserId();
  const { item: diet, error, refetch } = useForkBitDiet(dietId, { providerId: userId ?? undefined });
  useRefetch(refetch);
  const { name } = useElementLangs(diet);
  const DietPicture = getElementPreviewByType('diet');
  if (error && !diet) return <InfoElement />;
  if (!diet) return null;
  const days = diet.plans.plans.length;
  return (
    <NavigationClickable
      to={getElementPath({ kind: 'diet', id: dietId, providerId: userId })}
      style={{ paddingHorizontal: 16 }}
    >
      <Shadow style={styles.diet}>
        <View style={styles.dietPicture}>
          <Image source={diet.previewUrl} fallback={<DietPicture height={44} />} />
        </View>
        <View style={styles.dietText}>
          <Typography size="small" role="secondary">
            {t('DIET_IN_PROGRESS')}
          </Typography>
          <Typography size="large" fontWeight="medium" numberOfLines={1}>
            {name}
          </Typography>
        </View>
        <CircleProgress
          aria-label={`${dietDay}/${days}`}
          size={52}
          strokeWidth={3}
          percents={preparePercents((dietDay / days) * 100)}
          color={actions.tertiary.default.color}
          bg={neutral.n_8.color}
        >
          <SvgIcon name={SvgNames.Calendar} height={14} color={actions.tertiary.default.color} />
          <Typography size={11} lineHeight={13} role="tertiary">{`${dietDay}/${days}`}</Typography>
        </CircleProgress>
      </Shadow>
    </NavigationClickable>
  );
}

const createStyles = ({ colors }: StyleFactoryInput) =>
  StyleSheet.create({
    day: { gap: 20 },
    divider: { paddingHorizontal: 16 },
    intakes: {
      flexDirection: 'row',
      flexWrap: 'wrap',
      gap: 12,
      paddingHorizontal: 16,
    },
    intake: {
      flexGrow: 1,
      flexBasis: '40%',
      alignItems: 'center',
      paddingVertical: 16,
      borderRadius: 16,
      backgroundColor: colors.base.b_2.color,
    },
    intakeHead: { alignItems: 'center', gap: 10 },
    mealIcon: { width: 48, height: 48, borderRadius: 14, alignItems: 'center', justifyContent: 'center' },
    range: { height: 32, flexDirection: 'row', alignItems: 'center', gap: 5 },
    diet: {
      flexDirection: 'row',
      alignItems: 'center',
      gap: 12,
      padding: 10,
      borderRadius: 16,
      backgroundColor: colors.base.b_2.color,
    },
    dietText: { flex: 1 },
    dietPicture: {
      width: 60,
      height: 60,
      borderRadius: 12,
      overflow: 'hidden',
      alignItems: 'center',
      justifyContent: 'center',
      backgroundColor: colors.primary.p_10.color,
    },
  });
