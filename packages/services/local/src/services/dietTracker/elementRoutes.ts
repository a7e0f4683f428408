import {
  type Composition,
  type Diet,
  isCircularRecipeChildren,
  type Plan,
  type Product,
  type Recipe,
  removeChildrenIngredient,
  removeChildrenMeal,
  removeChildrenPlan,
  updateChildrenIngredient,
  updateChildrenMeal,
  updateChildrenPlan,
  updateRecipeServingPortion,
  withoutChildren,
} from 'calculators';
import { AppError, ERRORS, MEAL_START_TIMES, Meal } from 'core';
import {
  dietTrackerQueryDietsList,
  dietTrackerQueryMealsList,
  dietTrackerQueryPlansList,
  dietTrackerQueryProductsList,
  dietTrackerQueryRecipesList,
} from 'queries';
import type { Call, Route } from '../../http/routes.js';
import type { Uploads } from '../../http/uploads.js';
import type { Days, IngredientKind } from './days.js';
import { type Element, type ElementKind, type Elements, KINDS } from './elements.js';
import { runQuery, search, toQuery } from './lookup.js';

const QUERIES = {
  product: dietTrackerQueryProductsList,
  recipe: dietTrackerQueryRecipesList,
  meal: dietTrackerQueryMealsList,
  plan: dietTrackerQueryPlansList,
  diet: dietTrackerQueryDietsList,
};

interface Context {
  readonly elements: Elements;
  readonly days: Days;
  readonly uploads: Uploads;
}

const getKind = (value: string | null): ElementKind | undefined =>
  value && Object.hasOwn(KINDS, value) ? (value as ElementKind) : undefined;

/** A positive number of the body, as portions have them. */
export function getAmount({ body }: Call, key: string) {
  const amount = Number(body[key]);
  if (!(amount > 0) || amount > 1e6) throw new AppError(ERRORS.WRONG_DATA);
  return amount;
}

export function getMeal({ body }: Call): Meal {
  if (!Object.hasOwn(Meal, String(body.meal))) throw new AppError(ERRORS.WRONG_DATA);
  return body.meal as Meal;
}

type Edit = (element: Element) => Element;

/** Changes an element where it was edited: in a day, inside another element, or by itself. */
function write(call: Call, kind: ElementKind, { elements, days }: Context, edit: Edit) {
  const { userId, query, params } = call;
  const id = params[`${kind}Id`] as string;
  const ancestorType = query.get('ancestorType');
  const ancestorId = query.get('ancestorId');
  const day = ancestorType === 'day' && ancestorId ? days.get(ancestorId, userId) : undefined;
  const reply = (element: object) => ({ ok: true, [kind]: KINDS[kind].prepare(element) });
  if (day && (kind === 'meal' || kind === 'plan')) return reply(days.change(day, kind, id, edit));

  const saved = elements.save(kind, edit(elements.get(kind, id, userId)), userId);
  const ancestor = getKind(ancestorType);
  if (day) days.carryInto(day, kind as IngredientKind, saved);
  else if (ancestor && ancestorId) elements.carryInto(ancestor, ancestorId, kind, saved, userId);
  return reply(saved);
}

/** What can be done with one kind of element. */
function createKindRoutes(kind: ElementKind, context: Context): readonly Route[] {
  const { elements, uploads } = context;
  const { collection, prepare } = KINDS[kind];
  const path = `api/${collection}`;
  const idKey = `${kind}Id`;
  const one = `${path}/:${idKey}`;
  const getId = ({ params }: Call) => params[idKey] as string;
  const reply = (element: Element) => ({ ok: true, [kind]: prepare(element) });

  const bit = (element: Element) => withoutChildren(prepare(element));
  const bits: readonly Route[] = [
    {
      method: 'GET',
      path: `${path}/bit`,
      handle: ({ userId, query }) => {
        const { own, others } = elements.list(kind, userId);
        const found = runQuery([...own, ...others], QUERIES[kind], toQuery(query));
        return { ok: true, [`${kind}List`]: found.map(bit) };
      },
    },
    {
      method: 'GET',
      path: `${one}/bit`,
      handle: (call) => ({ ok: true, [kind]: bit(elements.get(kind, getId(call), call.userId)) }),
    },
  ];

  return [
    {
      method: 'GET',
      path: `${path}/lookup`,
      handle: ({ userId, query }) => ({
        ok: true,
        ...search(elements.list(kind, userId), QUERIES[kind], toQuery(query)),
      }),
    },
    ...(kind === 'diet' || kind === 'plan' ? bits : []),
    {
      method: 'POST',
      path,
      handle: ({ body, userId, lang }) => reply(elements.create(kind, body, userId, lang)),
    },
    { method: 'GET', path: one, handle: (call) => reply(elements.get(kind, getId(call), call.userId)) },
    {
      method: 'PUT',
      path: one,
      handle: (call) => write(call, kind, context, (element) => elements.edit(kind, element, call.body, call.lang)),
    },
    {
      method: 'POST',
      path: `${one}/upload`,
      handle: async (call) => {
        const previewUrl = await uploads.save(call.file);
        return write(call, kind, context, (element) => ({ ...element, previewUrl }));
      },
    },
    {
      method: 'DELETE',
      path: one,
      handle: (call) => {
        elements.remove(kind, getId(call), call.userId);
        return { ok: true, [idKey]: getId(call) };
      },
    },
  ];
}

/** Recipes and meals are made of products and recipes. */
function createIngredientRoutes(kind: 'recipe' | 'meal', childKind: IngredientKind, context: Context): Route[] {
  const path = `api/${KINDS[kind].collection}/:${kind}Id/ingredients/${KINDS[childKind].collection}/:elementId`;

  const change = (call: Call, edit: (element: Composition, factor: number) => void) =>
    write(call, kind, context, (element) => {
      const recipe = element as unknown as Recipe;
      edit(recipe, kind === 'recipe' ? 1 / Math.max(recipe.servings ?? 1, 1) : 1);
      if (kind === 'recipe') updateRecipeServingPortion(recipe);
      return element;
    });

  return [
    {
      method: 'PUT',
      path,
      handle: (call) => {
        const weight = getAmount(call, 'portionWeight');
        const number = getAmount(call, 'portionsNumber');
        const child = context.elements.get(
          childKind,
          call.params.elementId as string,
          call.userId,
        ) as unknown as Recipe;
        return change(call, (element, factor) => {
          if (childKind === 'recipe' && isCircularRecipeChildren(child, element.id, child.children?.entities))
            throw new AppError(ERRORS.CIRCULAR_DEPENDENCY);
          updateChildrenIngredient(element, child as Product | Recipe, weight, number, childKind, kind, factor);
        });
      },
    },
    {
      method: 'DELETE',
      path,
      handle: (call) =>
        change(call, (element, factor) => {
          removeChildrenIngredient(element, { id: call.params.elementId as string }, childKind, kind, factor);
        }),
    },
  ];
}

/** Plans are made of meals, diets of plans. */
function createPartRoutes(context: Context): readonly Route[] {
  const { elements } = context;
  const change = (kind: 'plan' | 'diet', call: Call, edit: (element: unknown) => unknown) =>
    write(call, kind, context, (element) => {
      edit(element);
      return element;
    });
  const planMeal = 'api/plans/:planId/meals/:mealId';
  const dietPlan = 'api/diets/:dietId/plans/:planId';
  return [
    {
      method: 'PUT',
      path: planMeal,
      handle: (call) => {
        const kind = getMeal(call);
        const { start = MEAL_START_TIMES[kind], end = start } = call.body;
        const meal = elements.get('meal', call.params.mealId as string, call.userId) as unknown as Composition;
        return change('plan', call, (plan) => updateChildrenMeal(plan as Plan, meal, kind, Number(start), Number(end)));
      },
    },
    {
      method: 'DELETE',
      path: planMeal,
      handle: (call) =>
        change('plan', call, (plan) => removeChildrenMeal(plan as Plan, { id: call.params.mealId as string })),
    },
    {
      method: 'PUT',
      path: dietPlan,
      handle: (call) => {
        const plan = elements.get('plan', call.params.planId as string, call.userId) as unknown as Plan;
        return change('diet', call, (diet) => updateChildrenPlan(diet as Diet, plan, getAmount(call, 'day')));
      },
    },
    {
      method: 'DELETE',
      path: dietPlan,
      handle: (call) =>
        change('diet', call, (diet) => removeChildrenPlan(diet as Diet, { id: call.params.planId as string })),
    },
  ];
}

export const createElementRoutes = (context: Context): readonly Route[] => [
  ...createIngredientRoutes('recipe', 'product', context),
  ...createIngredientRoutes('recipe', 'recipe', context),
  ...createIngredientRoutes('meal', 'product', context),
  ...createIngredientRoutes('meal', 'recipe', context),
  ...createPartRoutes(context),
  ...(Object.keys(KINDS) as ElementKind[]).flatMap((kind) => createKindRoutes(kind, context)),
];
