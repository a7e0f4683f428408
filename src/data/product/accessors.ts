import { prepareProductDietTrackerBFF } from 'documents';
import { dietTrackerQueryProductsList } from 'queries';
import { createElementAccessors } from '../common/elementAccessors';
import { readProduct } from './requests';

export const {
  useRaw: useRawProduct,
  useFork: useForkProduct,
  useForkedList: useProductsList,
} = createElementAccessors({
  kind: 'product',
  collection: 'products',
  prepare: prepareProductDietTrackerBFF,
  buildQuery: dietTrackerQueryProductsList,
  readFork: readProduct,
});
