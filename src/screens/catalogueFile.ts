import { compositionScreens } from './composition/screens';
import { ProductCategoryScreen } from './discover/ProductCategoryScreen';
import { discoverScreens } from './discover/screens';
import { editScreens } from './edit/screens';
import { elementScreens } from './element/screens';
import { addIngredientsScreens } from './ingredients/addScreens';

/** All that shows and changes elements. */
export const screens = {
  ...elementScreens,
  ...discoverScreens,
  ProductCategoryScreen,
  ...addIngredientsScreens,
  ...editScreens,
  ...compositionScreens,
};
