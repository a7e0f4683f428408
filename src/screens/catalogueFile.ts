import type { ComponentType } from 'react';
import type { ElementPage } from '../pages/elementPages';
import { createAddPartScreen } from './composition/addScreens';
import { createEditScreen } from './edit/screens';
import { createViewScreen } from './element/screens';

// All that shows and changes elements.
export { ProductCategoryScreen } from './discover/ProductCategoryScreen';
export * from './discover/screens';
export { createAddScreen } from './ingredients/addScreens';

/** The screen of a page; foods and recipes are added to ingredients on two of their own. */
export function createElementScreen(page: ElementPage): ComponentType {
  if (page.to === 'edit') return createEditScreen(page);
  return page.to === 'add' ? createAddPartScreen(page) : createViewScreen(page);
}
