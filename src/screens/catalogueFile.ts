import type { ComponentType } from 'react';
import type { ElementPage } from '../pages/elementPages';
import { createAddPartScreen } from './composition/addScreens';
import { createEditScreen } from './edit/screens';
import { createViewScreen } from './element/screens';

// The screens that search, show and edit elements. Their code is loaded separately, so that the app starts faster.
export { ProductCategoryScreen } from './discover/ProductCategoryScreen';
export * from './discover/screens';
export { createAddScreen } from './ingredients/addScreens';

/**
 * Creates the screen of an element's page. Here, "add" pages add meals to a plan or plans to a diet. For pages that add
 * ingredients, use `createAddScreen`.
 */
export function createElementScreen(page: ElementPage): ComponentType {
  if (page.to === 'edit') return createEditScreen(page);
  return page.to === 'add' ? createAddPartScreen(page) : createViewScreen(page);
}
