import { prepareCategoryDietTrackerBFF } from 'documents';
import { dietTrackerQueryCategoriesList } from 'queries';
import { createDocumentAccessors } from '../common/documents';

export const { useDocument: useCategory, useDocumentList: useCategoriesList } = createDocumentAccessors({
  kind: 'category',
  collection: 'categories',
  prepare: prepareCategoryDietTrackerBFF,
  buildQuery: dietTrackerQueryCategoriesList,
});
