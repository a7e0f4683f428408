import { ERRORS, type Meal } from 'core';
import type { DietTrackerMeal, DietTrackerPlan } from 'documents';
import { Segment, SvgNames, Typography, useColors, useTheme } from 'halvora-components';
import { Description, InfoElement, SectionHeader, SummaryInfo } from 'halvora-elements';
import { useTranslate } from 'halvora-localization';
import { NavigationClickable, useHistory } from 'halvora-navigation';
import { View } from 'react-native';
import { getMealName } from '../../data/common/vocabulary';
import { IngredientsStack } from '../../elements/cards/IngredientsStack';
import { getPlanMeals } from '../../elements/entities';
import { ElementHead } from '../../elements/head/ElementHead';
import { getIngredients } from '../../elements/ingredients';
import { type Ancestor, getElementPath } from '../../elements/links';
import { formatCalories } from '../../elements/nutrients';
import { ActivityBurnInfo } from '../../elements/panels/ActivityBurnInfo';
import { InstructionsList, useInstructionsSegment, usePlanInstructions } from '../../elements/panels/Instructions';
import { MacroNutrients } from '../../elements/panels/MacroNutrients';
import { MicroNutrients } from '../../elements/panels/MicroNutrients';
import { getMealIconByType } from '../../elements/pictures';
import { ScheduleAction } from '../../elements/schedule/ScheduleAction';
import { useElementLangs } from '../../elements/texts';
import { useElementPlace } from '../../elements/useElementPlace';
import { EditMenu } from './EditMenu';
import { useSummaryFigures } from './useSummaryFigures';

/** Shows a plan, which has the meals of one day. */
export function PlanView({ plan }: { plan: DietTrackerPlan }) {
  const { t } = useTranslate();
  const { push } = useHistory();
  const { ancestor, providerId, getPath } = useElementPlace('plan', plan.id);
  const { description } = useElementLangs(plan);
  const instructions = usePlanInstructions(plan);
  const segment = useInstructionsSegment('MEALS');

  const { combined } = plan.meals;
  const meals = (
    <PlanMeals
      plan={plan}
      providerId={providerId}
      ancestor={ancestor ?? { type: 'plan', id: plan.id }}
      onEdit={() => push(getPath('parts'))}
    />
  );
  return (
    <>
      <ElementHead kind="plan" element={plan}>
        <ScheduleAction kind="plan" element={plan} providerId={providerId} ancestor={ancestor} />
      </ElementHead>
      <PlanSummaryInfo plan={plan} />
      {!!description && <Description description={description} tags={plan.tags.length ? plan.tags : undefined} />}
      <MacroNutrients nutrients={combined.nutrients} />
      {instructions.length > 0 ? (
        <Segment {...segment}>
          <View style={{ gap: 12 }}>{meals}</View>
          <InstructionsList instructions={instructions} />
        </Segment>
      ) : (
        <>
          <SectionHeader title={t('MEALS')} weight="heavy" style={{ paddingTop: 12, marginBottom: 0 }} />
          {meals}
        </>
      )}
      <View style={{ gap: 24, paddingTop: 12 }}>
        <MicroNutrients nutrients={combined.nutrients} totalWeight={combined.totalWeight} />
        <ActivityBurnInfo calories={combined.nutrients.calories} />
      </View>
      <EditMenu title={t('EDIT_PLAN')} paths={{ editDescription: getPath('edit'), editMeals: getPath('parts') }} />
    </>
  );
}

interface PlanMealsProps {
  plan: DietTrackerPlan;
  providerId?: string | null;
  ancestor: Ancestor;
  /** Called by the button that is shown when the plan has no meals. */
  onEdit?: () => void;
}

export function PlanMeals({ plan, onEdit, ...place }: PlanMealsProps) {
  const { t } = useTranslate();
  const meals = getPlanMeals(plan);
  if (!meals.length) return <InfoElement error={ERRORS.NO_CONTENT} onAction={onEdit} buttonText={t('EDIT_MEALS')} />;
  return meals.map(({ type, meal }) => (
    <StackMealCard key={`${type} ${meal.id}`} type={type} meal={meal} entities={plan.children.entities} {...place} />
  ));
}

interface StackMealCardProps {
  type: Meal;
  meal: DietTrackerMeal;
  entities: object;
  providerId?: string | null;
  ancestor: Ancestor;
}

function StackMealCard({ type, meal, entities, providerId, ancestor }: StackMealCardProps) {
  const { t } = useTranslate();
  const { neutral } = useColors();
  const { links } = useTheme();
  const Icon = getMealIconByType(type, true);
  const calories = formatCalories(meal.ingredients.combined.nutrients.calories);
  const ingredients = getIngredients(entities, meal.ingredients);
  return (
    <View style={{ gap: 12, paddingTop: 12 }}>
      <NavigationClickable
        to={getElementPath({ kind: 'meal', id: meal.id, providerId, ancestor })}
        query={{ type }}
        hitSlop={11}
        style={{ flexDirection: 'row', alignItems: 'center', gap: 8 }}
      >
        <Icon height={20} color={neutral.n_3.color} />
        <Typography variant="h6" fontWeight="bold" style={{ flex: 1 }}>
          {getMealName(type, t)}
        </Typography>
        {!!calories && (
          <Typography size="small" fontWeight="medium" color={links.roles.primary.colors.default}>
            {t('KCAL_$', { calories })}
          </Typography>
        )}
      </NavigationClickable>
      {ingredients.length > 0 && (
        <IngredientsStack ingredients={ingredients} providerId={providerId} ancestor={ancestor} mealType={type} />
      )}
    </View>
  );
}

function PlanSummaryInfo({ plan: { goal, meals, instructions } }: { plan: DietTrackerPlan }) {
  const figures = useSummaryFigures();
  const count = meals.meals.length;
  return (
    <SummaryInfo
      size="small"
      items={[
        figures.goal(goal),
        ...(count ? [figures.averageLevel(meals.combined.cookingLevels.averagePercent)] : []),
        figures.figure('MEALS', count, SvgNames.Meal),
        figures.figure('TIPS', instructions.items.length, SvgNames.Idea),
      ]}
    />
  );
}
