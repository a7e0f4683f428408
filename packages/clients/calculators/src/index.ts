export { percentsDiff as percentDiff } from 'core';
export * from './calories';
export * from './childChange';
export * from './classification';
export * from './combined';
export * from './edits';
export type * from './elements';
export { getIngredientsChildrenDetails, getMealsChildrenDetails, getPlansChildrenDetails } from './elements';
export {
  clearZeroValues,
  formatNutrient,
  multiplyObject,
  type Nutrients,
  summarizeObjects,
  sumNutrients,
  type TotalNutrients,
} from './nutrients';
export * from './targets';
export * from './units';
