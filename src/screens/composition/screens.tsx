import type { DietTrackerDay, DietTrackerDiet, DietTrackerMeal, DietTrackerPlan } from 'documents';
import { BannerScreen, InfoElement } from 'halvora-elements';
import type { ComponentType } from 'react';
import type { ElementState } from '../../data/common/createElementProvider';
import { useDayContext } from '../../data/day/accessors';
import { useDietContext } from '../../data/diet/accessors';
import { usePlanContext } from '../../data/plan/accessors';
import { ElementFrame, useRegisterElementStackParams } from '../../elements/frame/ElementFrame';
import type { Listed } from '../../elements/search/catalogue';
import { ElementSearch } from '../../elements/search/ElementSearch';
import { PlanSearch } from '../../elements/search/PlanSearch';
import { useEditPopup } from '../../elements/useEditPopup';
import { useElementPlace } from '../../elements/useElementPlace';
import { FINDERS } from '../element/holders';
import { DietPlansView } from './DietPlansView';
import { PlanMealsView } from './PlanMealsView';
import { UpdateDietPlanPopup } from './UpdateDietPlanPopup';
import { UpdatePlanMealPopup } from './UpdatePlanMealPopup';

const PLAN = [237, 121, 24, 200];
const DIET = [237, 121, 24, 205];

/** Where a plan can be: by itself, in a diet, or as that of a day. */
const PLANS: Readonly<Record<string, () => ElementState<DietTrackerPlan>>> = {
  Plan: usePlanContext,
  DietChildrenPlan() {
    const { params } = useElementPlace('plan', '');
    const { item, ...state } = useDietContext() as ElementState<DietTrackerDiet>;
    return { ...state, item: FINDERS.plan(params.planId, item?.children.entities) ?? null };
  },
  DayChildrenPlan() {
    const { item, ...state } = useDayContext() as ElementState<DietTrackerDay>;
    return { ...state, item: item?.plan ?? null };
  },
};

const createMealsScreen = (usePlan: () => ElementState<DietTrackerPlan>) =>
  function PlanMealsScreen() {
    useRegisterElementStackParams();
    const { item, ...state } = usePlan();
    return (
      <ElementFrame {...state} placeholder={PLAN}>
        {item && <PlanMealsView plan={item} />}
      </ElementFrame>
    );
  };

const createMealsAddScreen = (usePlan: () => ElementState<DietTrackerPlan>) =>
  function PlanMealsAddScreen() {
    useRegisterElementStackParams();
    const { item: plan, error, forkLoading } = usePlan();
    const { ancestor, providerId } = useElementPlace('plan', plan?.id ?? '');
    const { open, popup } = useEditPopup<DietTrackerMeal>(
      (meal, state) =>
        plan && <UpdatePlanMealPopup {...state} plan={plan} meal={meal} providerId={providerId} ancestor={ancestor} />,
    );
    return (
      <BannerScreen staticScreen topSpace={0} sideSpace={0} loading={forkLoading}>
        {error ? <InfoElement error={error} /> : <ElementSearch kind="meal" onAdd={open} />}
        {popup}
      </BannerScreen>
    );
  };

function DietPlansScreen() {
  useRegisterElementStackParams();
  const { item, ...state } = useDietContext() as ElementState<DietTrackerDiet>;
  return (
    <ElementFrame {...state} placeholder={DIET}>
      {item && <DietPlansView diet={item} />}
    </ElementFrame>
  );
}

function DietPlansAddScreen() {
  useRegisterElementStackParams();
  const { item: diet, error, forkLoading } = useDietContext() as ElementState<DietTrackerDiet>;
  const { providerId } = useElementPlace('diet', diet?.id ?? '');
  const { open, popup } = useEditPopup<Listed['plan']>(
    (plan, state) => diet && <UpdateDietPlanPopup {...state} diet={diet} plan={plan} providerId={providerId} />,
  );
  return (
    <BannerScreen staticScreen topSpace={0} sideSpace={0} loading={forkLoading}>
      {error ? <InfoElement error={error} /> : <PlanSearch onAdd={open} />}
      {popup}
    </BannerScreen>
  );
}

/** The screens that change what plans and diets are made of, by their names. */
export const compositionScreens: Readonly<Record<string, ComponentType>> = {
  DietPlansScreen,
  DietPlansAddScreen,
  ...Object.fromEntries(
    Object.entries(PLANS).flatMap(([name, usePlan]) => [
      [`${name}MealsScreen`, createMealsScreen(usePlan)],
      [`${name}MealsAdd${name === 'Plan' ? 'Screen' : ''}`, createMealsAddScreen(usePlan)],
    ]),
  ),
};
