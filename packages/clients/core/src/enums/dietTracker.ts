import { type EnumOf, enumOf } from '../enumOf';

export const SchemaDietTrackerPlanInstructionType = enumOf('tip', 'task');
export type SchemaDietTrackerPlanInstructionType = EnumOf<typeof SchemaDietTrackerPlanInstructionType>;

export const MicroNutrient = enumOf(
  'calcium',
  'iron',
  'phosphorus',
  'iodine',
  'magnesium',
  'zinc',
  'selenium',
  'copper',
  'manganese',
  'chromium',
  'molybdenum',
  'choline',
  'fluoride',
  'chloride',
  'potassium',
  'sodium',
);
export type MicroNutrient = EnumOf<typeof MicroNutrient>;

export const Vitamin = enumOf('a', 'c', 'd', 'e', 'k', 'b1', 'b2', 'b3', 'b4', 'b5', 'b6', 'b7', 'b9', 'b12');
export type Vitamin = EnumOf<typeof Vitamin>;

export const OtherNutrient = enumOf('cholesterol', 'caffeine', 'alcohol');
export type OtherNutrient = EnumOf<typeof OtherNutrient>;

export const RecipeType = enumOf('appetizers', 'barbecue', 'dessert', 'beverage', 'salad', 'smoothie', 'soup');
export type RecipeType = EnumOf<typeof RecipeType>;

export const Cuisine = enumOf(
  'american',
  'asian',
  'italian',
  'mexican',
  'french',
  'southwestern',
  'southern',
  'indian',
  'english',
  'chinese',
  'spanish',
  'greek',
  'thai',
  'cajun',
  'irish',
  'moroccan',
  'japanese',
  'cuban',
  'hawaiian',
  'swedish',
  'portuguese',
  'hungarian',
);
export type Cuisine = EnumOf<typeof Cuisine>;

export const DietType = enumOf(
  'classic',
  'intermittentFasting',
  'mediterranean',
  'keto',
  'paleo',
  'vegan',
  'vegetarian',
  'pescatarian',
  'nordicDiet',
  'sugarDetox',
  'detox',
  'cleanEating',
  'other',
);
export type DietType = EnumOf<typeof DietType>;

export const DietPreference = enumOf(
  'lowCarbs',
  'lowFat',
  'highProtein',
  'ketogenic',
  'highFiber',
  'sugarFree',
  'glutenFree',
  'lactoseFree',
);
export type DietPreference = EnumOf<typeof DietPreference>;

export const SchemaDietTrackerCategoryType = enumOf('product', 'recipe');
export type SchemaDietTrackerCategoryType = EnumOf<typeof SchemaDietTrackerCategoryType>;
