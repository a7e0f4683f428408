import type { Meal } from 'core';
import type { DietTrackerMeal, DietTrackerPlan } from 'documents';
import { useGlobalUserId } from 'halvora-auth';
import { SIDE_PADDING, Strip, SvgNames, Tag, Typography, useColors } from 'halvora-components';
import { useTranslate } from 'halvora-localization';
import { useState } from 'react';
import { View } from 'react-native';
import { getMealName, getMealTime } from '../../data/common/vocabulary';
import { usePlanRemoveMeal, usePlanUpdateMeal } from '../../data/plan/accessors';
import { ElementPopup } from '../../elements/ElementPopup';
import { type Ancestor, toAncestorQuery } from '../../elements/links';
import { DEFAULT_MEALS } from '../../elements/tracking/meals';

interface UpdatePlanMealPopupProps {
  plan: DietTrackerPlan;
  meal: DietTrackerMeal;
  /** The meal's current place in the plan, such as lunch. Undefined for a meal that is being added. */
  target?: Meal;
  providerId?: string | null;
  ancestor?: Ancestor;
  visible: boolean;
  onConfirm: () => void;
  onCancel: () => void;
}

/** Adds a meal to a plan, moves it (for example from lunch to dinner), or removes it. */
export function UpdatePlanMealPopup({ plan, meal, target, providerId, ancestor, ...popup }: UpdatePlanMealPopupProps) {
  const { t } = useTranslate();
  const userId = useGlobalUserId();
  const update = usePlanUpdateMeal();
  const removal = usePlanRemoveMeal();
  const [type, setType] = useState(target);
  const busy = plan.meals.meals.map((entry) => entry.meal);
  const free = DEFAULT_MEALS.filter((name) => !busy.includes(name));

  const params = { planId: plan.id, mealId: meal.id };
  const query = { providerId, mealProviderId: target ? userId : providerId };
  const save = () => {
    const start = getMealTime(type!); // the dropdown is required
    return update.action({
      params,
      query: { ...query, ...toAncestorQuery(ancestor) },
      body: { meal: type, start, end: start },
    });
  };
  return (
    <ElementPopup
      {...popup}
      kind="meal"
      element={meal}
      mealType={meal.types[0]}
      subImageBg={useColors().primary.p_10.color}
      inputs={[
        {
          name: 'meal',
          type: 'dropdown',
          props: {
            name: 'meal',
            required: true,
            label: t('SELECT_MEAL'),
            iconLeft: SvgNames.Clock,
            values: [...(target ? [target] : []), ...free].map((name) => ({
              label: getMealName(name, t),
              value: name,
            })),
            selected: target && type,
            onChange: (value) => setType(value as Meal),
          },
        },
      ]}
      loading={update.loading || removal.loading}
      save={save}
      removal={target && { question: 'REMOVE_MEAL', remove: () => removal.action({ params, query, body: {} }) }}
    >
      {busy.length > 0 && (
        <View style={{ gap: 8 }}>
          <Typography fontWeight="medium">{t('BUSY_MEALS')}</Typography>
          <Strip tabIndex={0} gap={8} inset={SIDE_PADDING} outset={SIDE_PADDING}>
            {busy.map((name) => (
              <Tag key={name} type="inverted">
                {getMealName(name, t)}
              </Tag>
            ))}
          </Strip>
        </View>
      )}
    </ElementPopup>
  );
}
