import {
  type Cuisine,
  type DietPreference,
  DietType,
  deepMerge,
  enumOf,
  Goal,
  isRecord,
  type LangSet,
  Level,
  type Meal,
  type RecipeType,
  type SchemaDietTrackerPlanInstructionType,
} from 'core';
import { COMMON_SORT_FIELDS, createNormalizer, envelopes, type Text, text } from '../shape';
import {
  defaultCombinedDietTrackerBFF,
  defaultIngredientsDietTrackerBFF,
  defaultNutrientsDietTrackerBFF,
  type Portion,
} from './composition';

// Fields that all kinds of elements share.
const identity = { id: '', description: '', name: '', userId: '', langs: { name: text, description: text } };
const visibility = { createdAt: 0, public: false, updatedAt: 0 };
const removal = { deleted: false, deletedAt: 0 };
const originLang = null as LangSet | null;

const details = () => ({ length: 0, ids: [] as string[] });

export const defaultProductDietTrackerBFF = {
  ...identity,
  ...visibility,
  categoryIds: [] as string[],
  generic: false,
  liquid: false,
  portions: [] as Portion[],
  previewUrl: '',
  alias: '',
  tags: [] as string[],
  verified: false,
  nutrients: defaultNutrientsDietTrackerBFF,
  ...removal,
  baseId: '',
  volumeRatio: 0,
  originLang,
  /** In a fork, the user who owns it, while `userId` is the owner of the original. Otherwise empty. */
  ownerId: '',
};
export type DietTrackerProduct = typeof defaultProductDietTrackerBFF;

export interface RecipeStep {
  description: string;
  langs?: { description: Text };
  previewUrl?: string;
}

type Child<T> = Omit<T, 'children'>;

const recipeFields = {
  id: '',
  description: '',
  note: '',
  name: '',
  userId: '',
  langs: { name: text, description: text, note: text },
  ...visibility,
  categoryIds: [] as string[],
  portions: [] as Portion[],
  previewUrl: '',
  tags: [] as string[],
  verified: false,
  cookingLevel: Level.easy as Level,
  cuisines: [] as Cuisine[],
  dietPreferences: [] as DietPreference[],
  preferredMeals: [] as Meal[],
  servings: 0,
  utensils: [] as string[],
  steps: { items: [] as RecipeStep[], length: 0 },
  recipeTypes: [] as RecipeType[],
  dietTypes: [] as DietType[],
  /** In minutes. */
  times: { cook: 0, prep: 0, total: 0, wait: 0 },
  ingredients: defaultIngredientsDietTrackerBFF,
};
const tail = { ...removal, baseId: '', originLang, ownerId: '' };

type ById<T> = Record<string, T>;
type ChildRecipe = typeof recipeFields & typeof tail;

const ingredientChildren = {
  details: { products: details(), recipes: details(), total: 0 },
  entities: { products: {} as ById<DietTrackerProduct>, recipes: {} as ById<ChildRecipe> },
};

export const defaultRecipeDietTrackerBFF = { ...recipeFields, children: ingredientChildren, ...tail };
export type DietTrackerRecipe = typeof defaultRecipeDietTrackerBFF;

export const defaultMealDietTrackerBFF = {
  ...identity,
  ...visibility,
  previewUrl: '',
  verified: false,
  generated: false,
  types: [] as Meal[],
  times: { end: 0, start: 0 },
  ingredients: defaultIngredientsDietTrackerBFF,
  children: ingredientChildren,
  /** Whether the meal was only created to hold recorded food. The user can't edit its description. */
  shallow: false,
  ...removal,
  originLang,
  baseId: '',
  ownerId: '',
};
export type DietTrackerMeal = typeof defaultMealDietTrackerBFF;

export interface PlanMealEntry {
  meal: Meal;
  mealId: string;
  start?: number;
  end?: number;
}
export interface PlanInstruction {
  type: SchemaDietTrackerPlanInstructionType;
  description: string;
  langs?: { description: Text };
}

export const defaultPlanDietTrackerBFF = {
  ...identity,
  ...visibility,
  previewUrl: '',
  verified: false,
  generated: false,
  meals: { meals: [] as PlanMealEntry[], combined: defaultCombinedDietTrackerBFF },
  instructions: { items: [] as PlanInstruction[], length: 0 },
  tags: [] as string[],
  goal: Goal.beHealthier as Goal,
  dietType: DietType.classic as DietType,
  day: 1,
  children: {
    details: { meals: details(), recipes: details(), products: details() },
    entities: {
      meals: {} as ById<Child<DietTrackerMeal>>,
      products: {} as ById<DietTrackerProduct>,
      recipes: {} as ById<ChildRecipe>,
    },
  },
  shallow: false,
  ...removal,
  originLang,
  baseId: '',
  ownerId: '',
};
export type DietTrackerPlan = typeof defaultPlanDietTrackerBFF;

export interface DietPlanEntry {
  /** The first day is 1. */
  day: number;
  planId: string;
}

export const defaultDietDietTrackerBFF = {
  ...identity,
  ...visibility,
  previewUrl: '',
  verified: false,
  /** In `combined`, the nutrients are the daily average, which the app shows. `totalWeight` is the sum of all days. */
  plans: { plans: [] as DietPlanEntry[], combined: defaultCombinedDietTrackerBFF },
  tags: [] as string[],
  type: DietType.classic as DietType,
  goal: Goal.beHealthier as Goal,
  children: {
    details: { plans: details(), meals: details(), recipes: details(), products: details() },
    entities: {
      plans: {} as ById<Child<DietTrackerPlan>>,
      meals: {} as ById<Child<DietTrackerMeal>>,
      recipes: {} as ById<ChildRecipe>,
      products: {} as ById<DietTrackerProduct>,
    },
  },
  ...removal,
  originLang,
  baseId: '',
  ownerId: '',
};
export type DietTrackerDiet = typeof defaultDietDietTrackerBFF;

const CHILD_DEFAULTS: Readonly<Record<string, object>> = {
  products: defaultProductDietTrackerBFF,
  recipes: defaultRecipeDietTrackerBFF,
  meals: defaultMealDietTrackerBFF,
  plans: defaultPlanDietTrackerBFF,
};

const fieldsOf = (value: unknown) => (isRecord(value) ? value : {});

function normalizeChild(kind: string, child: unknown) {
  const { children: _, ...shaped } = deepMerge<{ children?: unknown }>(CHILD_DEFAULTS[kind] ?? {}, fieldsOf(child));
  return shaped;
}

/**
 * Like `createNormalizer`, but also adds missing fields to the element's children. They have no `children` themselves,
 * because those of the element contain all descendants.
 */
const createElementNormalizer =
  <T extends { children: { entities: object } }>(defaults: T) =>
  (document: object): T => {
    const { children, ...own } = document as { children?: unknown };
    const { entities, details, ...others } = fieldsOf(children);
    const shaped = deepMerge(defaults, { ...own, children: { details: fieldsOf(details), ...others } });
    const byKind = Object.entries({ ...defaults.children.entities, ...fieldsOf(entities) });
    shaped.children.entities = Object.fromEntries(
      byKind.map(([kind, byId]) => [
        kind,
        Object.fromEntries(Object.entries(fieldsOf(byId)).map(([id, child]) => [id, normalizeChild(kind, child)])),
      ]),
    );
    return shaped;
  };

export const prepareProductDietTrackerBFF = createNormalizer(defaultProductDietTrackerBFF);
export const prepareRecipeDietTrackerBFF = createElementNormalizer(defaultRecipeDietTrackerBFF);
export const prepareMealDietTrackerBFF = createElementNormalizer(defaultMealDietTrackerBFF);
export const preparePlanDietTrackerBFF = createElementNormalizer(defaultPlanDietTrackerBFF);
export const prepareDietDietTrackerBFF = createElementNormalizer(defaultDietDietTrackerBFF);

// A fork is a user's own copy of an element. `productId`, `recipeId` and so on contain the id of the original.
export const defaultProductForkDietTrackerBFF = { ...defaultProductDietTrackerBFF, productId: '' };
export const defaultRecipeForkDietTrackerBFF = { ...defaultRecipeDietTrackerBFF, recipeId: '' };
export const defaultMealForkDietTrackerBFF = { ...defaultMealDietTrackerBFF, mealId: '' };
export const defaultPlanForkDietTrackerBFF = { ...defaultPlanDietTrackerBFF, planId: '' };
export const defaultDietForkDietTrackerBFF = { ...defaultDietDietTrackerBFF, dietId: '' };
export type DietTrackerProductFork = typeof defaultProductForkDietTrackerBFF;
export type DietTrackerRecipeFork = typeof defaultRecipeForkDietTrackerBFF;
export type DietTrackerMealFork = typeof defaultMealForkDietTrackerBFF;
export type DietTrackerPlanFork = typeof defaultPlanForkDietTrackerBFF;
export type DietTrackerDietFork = typeof defaultDietForkDietTrackerBFF;

export const prepareProductForkDietTrackerBFF = createNormalizer(defaultProductForkDietTrackerBFF);
export const prepareRecipeForkDietTrackerBFF = createElementNormalizer(defaultRecipeForkDietTrackerBFF);
export const prepareMealForkDietTrackerBFF = createElementNormalizer(defaultMealForkDietTrackerBFF);
export const preparePlanForkDietTrackerBFF = createElementNormalizer(defaultPlanForkDietTrackerBFF);
export const prepareDietForkDietTrackerBFF = createElementNormalizer(defaultDietForkDietTrackerBFF);

export const {
  create: createProductDietTrackerBFF,
  read: readProductDietTrackerBFF,
  update: updateProductDietTrackerBFF,
  list: listProductDietTrackerBFF,
  search: searchProductDietTrackerBFF,
  lookup: lookupProductDietTrackerBFF,
  remove: removeProductDietTrackerBFF,
} = envelopes('product', prepareProductDietTrackerBFF);
export const {
  create: createRecipeDietTrackerBFF,
  read: readRecipeDietTrackerBFF,
  update: updateRecipeDietTrackerBFF,
  list: listRecipeDietTrackerBFF,
  search: searchRecipeDietTrackerBFF,
  lookup: lookupRecipeDietTrackerBFF,
  remove: removeRecipeDietTrackerBFF,
} = envelopes('recipe', prepareRecipeDietTrackerBFF);
export const {
  create: createMealDietTrackerBFF,
  read: readMealDietTrackerBFF,
  update: updateMealDietTrackerBFF,
  list: listMealDietTrackerBFF,
  search: searchMealDietTrackerBFF,
  lookup: lookupMealDietTrackerBFF,
  remove: removeMealDietTrackerBFF,
} = envelopes('meal', prepareMealDietTrackerBFF);
export const {
  create: createPlanDietTrackerBFF,
  read: readPlanDietTrackerBFF,
  update: updatePlanDietTrackerBFF,
  list: listPlanDietTrackerBFF,
  search: searchPlanDietTrackerBFF,
  lookup: lookupPlanDietTrackerBFF,
  remove: removePlanDietTrackerBFF,
} = envelopes('plan', preparePlanDietTrackerBFF);
export const {
  create: createDietDietTrackerBFF,
  read: readDietDietTrackerBFF,
  update: updateDietDietTrackerBFF,
  list: listDietDietTrackerBFF,
  search: searchDietTrackerDietBFF,
  lookup: lookupDietDietTrackerBFF,
  remove: removeDietDietTrackerBFF,
} = envelopes('diet', prepareDietDietTrackerBFF);

export const DietTrackerProductListReqQueryOrderBy = enumOf(...COMMON_SORT_FIELDS);
export const DietTrackerRecipeListReqQueryOrderBy = DietTrackerProductListReqQueryOrderBy;
export const DietTrackerMealListReqQueryOrderBy = DietTrackerProductListReqQueryOrderBy;
export const DietTrackerPlanListReqQueryOrderBy = DietTrackerProductListReqQueryOrderBy;
export const DietTrackerDietListReqQueryOrderBy = DietTrackerProductListReqQueryOrderBy;
