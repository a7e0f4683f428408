import { createHash } from 'node:crypto';
import {
  type Composition,
  type Diet,
  isCircularRecipeChildren,
  type Plan,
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
import type { FoodNames } from '../../catalogue/products.js';
import type { Call, Route } from '../../http/routes.js';
import type { Uploads } from '../../http/uploads.js';
import { createId } from '../../signIn/tokens.js';
import { copyForDay, type Days, getPart, type IngredientKind } from './days.js';
import type { Element, Elements } from './elements.js';
import { type ElementKind, KINDS } from './kinds.js';
import { runQuery, search, toQuery } from './lookup.js';
import { findByName } from './ranking.js';

interface Context {
  readonly elements: Elements;
  readonly days: Days;
  readonly uploads: Uploads;
  readonly foodNames: FoodNames;
}

export function getAmount({ body }: Call, key: string) {
  const amount = Number(body[key]);
  if (!(amount > 0) || amount > 1e6) throw new AppError(ERRORS.WRONG_DATA);
  return amount;
}

export function getMeal({ body }: Call): Meal {
  if (!Object.hasOwn(Meal, String(body.meal))) throw new AppError(ERRORS.WRONG_DATA);
  return body.meal as Meal;
}

const reply = (kind: ElementKind, element: object) => ({ ok: true, [kind]: KINDS[kind].prepare(element) });

const getId = ({ params }: Call, kind: ElementKind) => params[`${kind}Id`] as string;

const getEvenIfRemoved = (call: Call, kind: ElementKind, { elements }: Context) =>
  elements.get(kind, getId(call, kind), call.userId);

/** Throws if the element was removed, unless the user can still open it inside another element or a day. */
function getExisting(call: Call, kind: ElementKind, context: Context) {
  const element = getEvenIfRemoved(call, kind, context);
  if (!element.deleted) return element;
  const { userId } = call;
  const { elements, days } = context;
  const { id } = element;
  if (kind !== 'diet' && [elements, days].some((holders) => holders.isUsed(kind, id, userId))) return element;
  throw new AppError(ERRORS.NOT_FOUND);
}

type Edit = (element: Element, isInDay: boolean) => Element;

/** Changes an element and everything that contains it. If it is the plan or a meal of a day, changes only that day. */
function write(call: Call, kind: ElementKind, context: Context, edit: Edit) {
  const { userId } = call;
  const { elements, days } = context;
  const id = getId(call, kind);
  const day = days.findHolder(kind, id, userId);
  if (day)
    return reply(
      kind,
      days.changePart(day, kind, id, (part) => edit(part, true)),
    );
  const saved = elements.save(kind, edit(getExisting(call, kind, context), false), userId);
  days.update(kind, id, userId);
  return reply(kind, saved);
}

function read(call: Call, kind: ElementKind, context: Context, get = getExisting) {
  const id = getId(call, kind);
  const day = context.days.findHolder(kind, id, call.userId);
  return day ? getPart(day, kind, id) : get(call, kind, context);
}

/** Derives the id from the request id, so that a repeated request doesn't create a second element. */
const getNewId = ({ userId, requestId }: Call, kind: ElementKind) =>
  requestId
    ? createHash('sha256')
        .update(JSON.stringify([userId, kind, requestId]))
        .digest('base64url')
        .slice(0, 20)
    : createId(15);

function create(call: Call, kind: ElementKind, context: Context) {
  const { body, userId, lang } = call;
  const { elements } = context;
  const id = getNewId(call, kind);
  if (!elements.has(kind, id)) return reply(kind, elements.create(kind, id, body, userId, lang));
  const known = { ...call, params: { [`${kind}Id`]: id } };
  return write(known, kind, context, (element) => elements.edit(kind, element, body, lang));
}

function remove(call: Call, kind: ElementKind, { elements, days }: Context) {
  const { userId } = call;
  const id = getId(call, kind);
  const day = days.findHolder(kind, id, userId);
  if (day) days.removePart(day, kind, id);
  else {
    elements.remove(kind, id, userId);
    days.update(kind, id, userId);
  }
  return { ok: true, [`${kind}Id`]: id };
}

function createKindRoutes(kind: ElementKind, context: Context): readonly Route[] {
  const { elements, uploads, foodNames } = context;
  const { collection, prepare, buildQuery } = KINDS[kind];
  const path = `api/${collection}`;
  const elementPath = `${path}/:${kind}Id`;

  const bit = (element: Element) => withoutChildren(prepare(element));
  const bits: readonly Route[] = [
    {
      method: 'GET',
      path: `${path}/bit`,
      handle: ({ userId, query }) => {
        const { own, others } = elements.list(kind, userId);
        const listed = [...own, ...others].filter((element) => element.public || query.get('public') !== 'true');
        return { ok: true, [`${kind}List`]: runQuery(listed, buildQuery, toQuery(query)).map(bit) };
      },
    },
    {
      method: 'GET',
      path: `${elementPath}/bit`,
      // Also return a removed diet, because the diary still requests it for the days that were planned with it.
      handle: (call) => ({ ok: true, [kind]: bit(read(call, kind, context, getEvenIfRemoved)) }),
    },
  ];

  return [
    {
      method: 'GET',
      path: `${path}/lookup`,
      handle: ({ userId, lang, query }) => {
        const known = kind === 'product' ? foodNames : undefined;
        const findNamed: Parameters<typeof search>[3] = (found, name, byStem) =>
          findByName(found, name, lang, known, byStem);
        return { ok: true, ...search(elements.list(kind, userId), buildQuery, toQuery(query), findNamed) };
      },
    },
    ...(kind === 'diet' || kind === 'plan' ? bits : []),
    { method: 'POST', path, handle: (call) => create(call, kind, context) },
    { method: 'GET', path: elementPath, handle: (call) => reply(kind, read(call, kind, context)) },
    {
      method: 'PUT',
      path: elementPath,
      handle: (call) => write(call, kind, context, (element) => elements.edit(kind, element, call.body, call.lang)),
    },
    {
      method: 'POST',
      path: `${elementPath}/upload`,
      handle: async (call) => {
        const previewUrl = await uploads.save(call.file);
        return write(call, kind, context, (element) => ({ ...element, previewUrl }));
      },
    },
    { method: 'DELETE', path: elementPath, handle: (call) => remove(call, kind, context) },
  ];
}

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
        const { params, userId, today } = call;
        const { elements, days } = context;
        const portionWeight = getAmount(call, 'portionWeight');
        const portionsNumber = getAmount(call, 'portionsNumber');
        const child = elements.get(childKind, params.elementId as string, userId);
        const id = getId(call, kind);
        const day = days.findHolder(kind, id, userId);
        if (day) {
          const ingredient = { kind: childKind, element: child, portionWeight, portionsNumber };
          return reply(kind, getPart(days.addToMeal(day, id, ingredient, today), kind, id));
        }
        return change(call, (element, factor) => {
          if ('ingredients' in child && isCircularRecipeChildren(child, element.id, child.children.entities))
            throw new AppError(ERRORS.CIRCULAR_DEPENDENCY);
          updateChildrenIngredient(element, child, portionWeight, portionsNumber, childKind, kind, factor);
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

/** Routes that add meals to a plan and plans to a diet, and remove them. */
function createPartRoutes(context: Context): readonly Route[] {
  const { elements } = context;
  const change = (kind: 'plan' | 'diet', call: Call, edit: (element: unknown, isInDay: boolean) => unknown) =>
    write(call, kind, context, (element, isInDay) => {
      edit(element, isInDay);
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
        const time = MEAL_START_TIMES[kind];
        const mealId = call.params.mealId as string;
        return change('plan', call, (element, isInDay) => {
          const plan = element as Plan;
          const known = plan.meals.meals?.find((entry) => entry.mealId === mealId);
          if (known) return Object.assign(known, { meal: kind, start: time, end: time });
          const meal = elements.get('meal', mealId, call.userId);
          return updateChildrenMeal(plan, isInDay ? copyForDay(meal, call.userId) : meal, kind, time, time);
        });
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
        const plan = elements.get('plan', call.params.planId as string, call.userId);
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
