import { ERRORS, type Meal } from 'core';
import type { DietTrackerMeal, DietTrackerPlan } from 'documents';
import { SIDE_PADDING } from 'halvora-components';
import { InfoElement, SectionHeader } from 'halvora-elements';
import { useTranslate } from 'halvora-localization';
import { useHistory } from 'halvora-navigation';
import { View } from 'react-native';
import { EMITTER_ELEMENT_ADDS } from '../../data/common/vocabulary';
import { CardButton } from '../../elements/cards/CardButton';
import { ScrollMealCard } from '../../elements/cards/ScrollMealCard';
import { getPlanMeals } from '../../elements/entities';
import { ElementHead } from '../../elements/head/ElementHead';
import { MacroNutrientsSummaryInfo } from '../../elements/panels/MacroNutrientsSummaryInfo';
import { useEditPopup } from '../../elements/useEditPopup';
import { useElementPlace } from '../../elements/useElementPlace';
import { useHeaderAction } from '../../elements/useHeaderAction';
import { UpdatePlanMealPopup } from './UpdatePlanMealPopup';

/** Lists the meals of a plan, and lets the user edit them. */
export function PlanMealsView({ plan }: { plan: DietTrackerPlan }) {
  const { t } = useTranslate();
  const { push } = useHistory();
  const { ancestor, providerId, getPath } = useElementPlace('plan', plan.id);
  const add = () => push(getPath('add'));
  useHeaderAction(EMITTER_ELEMENT_ADDS, add);
  const { open, popup } = useEditPopup<{ meal: DietTrackerMeal; target: Meal }>((chosen, state) => (
    <UpdatePlanMealPopup {...chosen} {...state} plan={plan} providerId={providerId} ancestor={ancestor} />
  ));

  const meals = getPlanMeals(plan);
  return (
    <>
      <ElementHead compact kind="plan" element={plan} />
      <MacroNutrientsSummaryInfo nutrients={plan.meals.combined.nutrients} />
      <SectionHeader title={t('MEALS')} style={{ marginTop: 12, marginBottom: 0 }} />
      {!meals.length && <InfoElement error={ERRORS.NO_CONTENT} onAction={add} buttonText={t('EDIT_MEALS')} />}
      <View style={{ gap: 24, marginHorizontal: -SIDE_PADDING }}>
        {meals.map(({ type, meal }) => (
          <ScrollMealCard
            key={`${type} ${meal.id}`}
            meal={meal}
            type={type}
            entities={plan.children.entities}
            providerId={providerId}
            ancestor={ancestor ?? { type: 'plan', id: plan.id }}
            action={<CardButton type="edit" onPress={() => open({ meal, target: type })} />}
          />
        ))}
      </View>
      {popup}
    </>
  );
}
