import { prepareCategoryDietTrackerBFF } from 'documents';
import { dietTrackerQueryCategoriesList } from 'queries';
import { createLiveAccessors } from '../common/live';

export const { useLiveItem: useCategory, useLiveList: useCategoriesList } = createLiveAccessors({
  kind: 'category',
  collection: 'categories',
  prepare: prepareCategoryDietTrackerBFF,
  buildQuery: dietTrackerQueryCategoriesList,
});
