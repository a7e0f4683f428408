import type { MealRatioTargets } from 'calculators';
import { type Meal, MIN_TARGET_KCAL } from 'core';
import type { DietTrackerMeal } from 'documents';
import { useGlobalMyself } from 'halvora-auth';
import {
  SIDE_PADDING,
  Strip,
  type StyleFactoryInput,
  SvgIcon,
  SvgNames,
  Typography,
  useColors,
  useStyles,
  useTheme,
} from 'halvora-components';
import { getUserAccuracy } from 'halvora-elements';
import { useTranslate } from 'halvora-localization';
import { NavigationClickable } from 'halvora-navigation';
import { memo, type ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { getMealName } from '../../data/common/vocabulary';
import { getIngredients } from '../ingredients';
import { type Ancestor, getElementPath } from '../links';
import { formatCalories } from '../nutrients';
import { getMealIconByType } from '../pictures';
import { DuoCard } from './DuoCard';

interface ScrollMealCardProps {
  meal: DietTrackerMeal;
  /** The meal of the day, for example breakfast. By default, this is the first entry of `meal.types`. */
  type?: Meal;
  /** The foods and recipes that the meal's ingredients refer to. */
  entities?: object;
  providerId?: string | null;
  ancestor?: Ancestor;
  /** The calorie targets of all meals of the day. Without them, only the calories are shown. */
  targets?: MealRatioTargets | null;
  /** Marks the meal as eaten. */
  checked?: boolean;
  action?: ReactNode;
}

export const ScrollMealCard = memo(function ScrollMealCard({
  meal,
  type = meal.types[0],
  entities,
  providerId,
  ancestor,
  targets,
  checked = false,
  action,
}: ScrollMealCardProps) {
  const { t } = useTranslate();
  const styles = useStyles(createStyles);
  const { neutral, states } = useColors();
  const MealIcon = getMealIconByType(type, true);
  const ingredients = getIngredients(entities, meal.ingredients);
  return (
    <View>
      <View style={styles.header}>
        <NavigationClickable
          to={getElementPath({ kind: 'meal', id: meal.id, providerId, ancestor })}
          query={{ type }}
          style={styles.link}
        >
          {checked ? (
            <View role="img" aria-label={t('EATEN')}>
              <SvgIcon name={SvgNames.CircleCheckFilled} height={24} color={states.success.color} />
            </View>
          ) : (
            <MealIcon height={24} color={neutral.n_3.color} />
          )}
          <Typography variant="h6" fontWeight="bold" numberOfLines={1} style={styles.name}>
            {getMealName(type ?? 'other', t)}
          </Typography>
        </NavigationClickable>
        <MealCalories calories={meal.ingredients.combined.nutrients.calories} target={type && targets?.[type].kcal} />
        {action}
      </View>
      {ingredients.length ? (
        <Strip toPageEdge inset={SIDE_PADDING} contentContainerStyle={{ paddingBottom: 6 }}>
          {ingredients.map((ingredient) => (
            <DuoCard
              key={ingredient.element.id}
              ingredient={ingredient}
              providerId={providerId}
              ancestor={ancestor}
              mealType={type}
            />
          ))}
        </Strip>
      ) : (
        <View style={styles.empty}>
          <SvgIcon name={SvgNames.Dish} height={48} color={neutral.n_6.color} />
          <Typography role="tertiary">{t('MEAL_IS_EMPTY')}</Typography>
        </View>
      )}
    </View>
  );
});

/**
 * Shows the calories of a meal, with the target if there is one. Calories above the target have the colour of warnings
 * instead of that of errors, because users may eat more than planned.
 */
function MealCalories({
  calories,
  target,
}: {
  calories: number;
  target?: { min: number; max: number; target: number };
}) {
  const { t } = useTranslate();
  const { neutral, accents } = useColors();
  const { links } = useTheme();
  const accuracy = getUserAccuracy(useGlobalMyself().globalUser);
  if (!target || target.min <= MIN_TARGET_KCAL)
    return (
      <Typography size="small" fontWeight="medium" color={links.roles.primary.colors.default}>
        {t('KCAL_$', { calories: formatCalories(calories) })}
      </Typography>
    );
  const tooMuch = calories > target.max * (1 + accuracy / 100);
  return (
    <View style={{ flexDirection: 'row', alignItems: 'center', gap: 5 }}>
      <SvgIcon name={SvgNames.Target} height={14} color={tooMuch ? accents.a_7.hover.color : neutral.n_3.color} />
      <Typography size="small" fontWeight="medium" role={tooMuch ? 'warning' : 'secondary'}>
        {t('CURRENT_TARGET_KCAL_$', { min: formatCalories(calories), max: formatCalories(target.target) })}
      </Typography>
    </View>
  );
}

const createStyles = ({ colors }: StyleFactoryInput) =>
  StyleSheet.create({
    header: { height: 44, flexDirection: 'row', alignItems: 'center', gap: 8, marginBottom: 8, paddingHorizontal: 16 },
    link: { flex: 1, height: '100%', flexDirection: 'row', alignItems: 'center', gap: 10 },
    name: { flexShrink: 1 },
    empty: {
      height: 130,
      marginHorizontal: 16,
      gap: 8,
      alignItems: 'center',
      justifyContent: 'center',
      borderRadius: 16,
      backgroundColor: colors.neutral.n_9.color,
    },
  });
