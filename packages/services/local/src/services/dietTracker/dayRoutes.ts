import { DAY_S, type Status } from 'core';
import { removeDayDietTrackerBFF, readDayDietTrackerBFF as reply } from 'documents';
import type { Call, Route } from '../../http/routes.js';
import type { Days, IngredientKind } from './days.js';
import { getAmount, getMeal } from './elementRoutes.js';
import type { Elements } from './elements.js';
import { KINDS } from './kinds.js';

export function createDayRoutes(elements: Elements, days: Days): readonly Route[] {
  const getDay = ({ params, userId }: Call) => days.get(params.dayId as string, userId);

  const createIngredientRoutes = (kind: IngredientKind): readonly Route[] => {
    const path = `meals/ingredients/${KINDS[kind].collection}/:elementId`;
    return [
      {
        method: 'PUT',
        path: `api/days/:timestamp/${path}`,
        handle: (call) => {
          const { params, userId, today } = call;
          const element = elements.get(kind, params.elementId as string, userId);
          const portionWeight = getAmount(call, 'portionWeight');
          const portionsNumber = getAmount(call, 'portionsNumber');
          const day = days.getByDate(params.timestamp, userId);
          const ingredient = { kind, element, portionWeight, portionsNumber };
          return reply(days.addIngredient(day, getMeal(call), ingredient, today));
        },
      },
      {
        method: 'DELETE',
        path: `api/days/:dayId/${path}`,
        handle: (call) =>
          reply(days.removeIngredient(getDay(call), getMeal(call), kind, call.params.elementId as string)),
      },
    ];
  };

  return [
    ...createIngredientRoutes('product'),
    ...createIngredientRoutes('recipe'),
    {
      method: 'POST',
      path: 'api/days/:dayId/meals/status',
      handle: (call) => reply(days.setStatus(getDay(call), getMeal(call), call.body.status as Status)),
    },
    {
      method: 'POST',
      path: 'api/days/:timestamp/schedule/plans/:planId',
      handle: ({ params, query, userId }) => {
        const plan =
          query.get('ancestorType') === 'day'
            ? days.getPlan(query.get('ancestorId') ?? '', params.planId as string, userId)
            : elements.get('plan', params.planId as string, userId);
        return reply(days.attachPlan(days.getByDate(params.timestamp, userId), plan));
      },
    },
    {
      method: 'POST',
      path: 'api/days/:timestamp/schedule/diets/:dietId',
      handle: ({ params, userId }) => {
        const diet = elements.get('diet', params.dietId as string, userId);
        const dayList = diet.plans.plans.map(({ planId, day }, i) => {
          const plan = elements.get('plan', planId, userId);
          return days.attachPlan(days.getByDate(Number(params.timestamp) + i * DAY_S, userId), plan, {
            id: diet.id,
            day,
          });
        });
        return { ok: true, dayList };
      },
    },
    { method: 'GET', path: 'api/days/:dayId', handle: (call) => reply(getDay(call)) },
    {
      method: 'DELETE',
      path: 'api/days/:dayId',
      handle: ({ params, userId }) => {
        days.remove(params.dayId as string, userId);
        return removeDayDietTrackerBFF(params.dayId as string);
      },
    },
  ];
}
