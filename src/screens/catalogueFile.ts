import type { ComponentType } from 'react';
import { type ElementPage, hasIngredients } from '../pages/elementPages';
import { createCompositionScreen } from './composition/screens';
import { createEditScreen } from './edit/screens';
import { createIngredientsScreen, createViewScreen } from './element/screens';

// All that shows and changes elements.
export { ProductCategoryScreen } from './discover/ProductCategoryScreen';
export * from './discover/screens';
export { createAddScreen } from './ingredients/addScreens';

/** The screen of a page; foods and recipes are added to ingredients on two of their own. */
export function createElementScreen(page: ElementPage): ComponentType {
  if (page.to === 'view') return createViewScreen(page);
  if (page.to === 'edit') return createEditScreen(page);
  return hasIngredients(page.kind) ? createIngredientsScreen(page) : createCompositionScreen(page);
}
