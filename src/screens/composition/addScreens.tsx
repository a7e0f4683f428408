import type { Meal } from 'core';
import type { DietTrackerMeal } from 'documents';
import { SIDE_PADDING } from 'halvora-components';
import { BannerScreen, RetryElement } from 'halvora-elements';
import { type ComponentType, type ReactNode, useCallback } from 'react';
import type { ElementState } from '../../data/common/createElementProvider';
import { createPageAccessor } from '../../elements/createPageAccessor';
import type { Listed } from '../../elements/search/catalogue';
import { ElementSearch } from '../../elements/search/ElementSearch';
import { PlanSearch } from '../../elements/search/PlanSearch';
import { useEditPopup } from '../../elements/useEditPopup';
import { useElementPlace } from '../../elements/useElementPlace';
import type { AncestorKind, ElementPage } from '../../pages/elementPages';
import { UpdateDietPlanPopup } from './UpdateDietPlanPopup';
import { UpdatePlanMealPopup } from './UpdatePlanMealPopup';

function AddScreen({ error, forkLoading, refetch, children }: ElementState<unknown> & { children: ReactNode }) {
  return (
    <BannerScreen staticScreen topSpace={SIDE_PADDING} sideSpace={0} loading={forkLoading}>
      {error ? <RetryElement error={error} onRetry={refetch} /> : children}
    </BannerScreen>
  );
}

function createAddMealScreen(holder?: AncestorKind) {
  const usePlan = createPageAccessor({ kind: 'plan', ancestor: holder });
  return function AddMealScreen() {
    const state = usePlan();
    const plan = state.item;
    const { ancestor, providerId } = useElementPlace('plan', plan?.id ?? '');
    const { open, popup } = useEditPopup<{ meal: DietTrackerMeal; target?: Meal }>(
      (chosen, popupState) =>
        plan && (
          <UpdatePlanMealPopup {...chosen} {...popupState} plan={plan} providerId={providerId} ancestor={ancestor} />
        ),
    );
    // A plan can contain a meal only once: adding it again moves it.
    const slots = plan?.meals.meals;
    const add = useCallback(
      (meal: DietTrackerMeal) => open({ meal, target: slots?.find(({ mealId }) => mealId === meal.id)?.meal }),
      [open, slots],
    );
    return (
      <AddScreen {...state}>
        <ElementSearch kind="meal" onAdd={add} />
        {popup}
      </AddScreen>
    );
  };
}

const useDiet = createPageAccessor({ kind: 'diet' });

function AddPlanScreen() {
  const state = useDiet();
  const diet = state.item;
  const { providerId } = useElementPlace('diet', diet?.id ?? '');
  const { open, popup } = useEditPopup<{ plan: Listed['plan']; target?: number }>(
    (chosen, popupState) =>
      diet && <UpdateDietPlanPopup {...chosen} {...popupState} diet={diet} providerId={providerId} />,
  );
  // A diet can contain a plan only once. If it contains this one already, the popup shows the plan's day, and moves it.
  const days = diet?.plans.plans;
  const add = useCallback(
    (plan: Listed['plan']) => open({ plan, target: days?.find(({ planId }) => planId === plan.id)?.day }),
    [open, days],
  );
  return (
    <AddScreen {...state}>
      <PlanSearch onAdd={add} />
      {popup}
    </AddScreen>
  );
}

/** Creates the screen that adds a meal to a plan, or a plan to a diet. */
export const createAddPartScreen = ({ kind, ancestor }: ElementPage): ComponentType =>
  kind === 'diet' ? AddPlanScreen : createAddMealScreen(ancestor);
