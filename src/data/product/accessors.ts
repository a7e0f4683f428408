import { prepareProductDietTrackerBFF } from 'documents';
import { dietTrackerQueryProductsList } from 'queries';
import { createElementAccessors } from '../common/elementAccessors';
import { createElementWrites } from '../common/writes';
import { productRequests, readProduct } from './requests';

export const {
  useDocument: useRawProduct,
  useFork: useForkProduct,
  selectFork: selectForkProduct,
  useForkedList: useProductsList,
  useElementState: useProductState,
} = createElementAccessors({
  kind: 'product',
  collection: 'products',
  prepare: prepareProductDietTrackerBFF,
  buildQuery: dietTrackerQueryProductsList,
  readFork: readProduct,
});

export const productWrites = createElementWrites('products', productRequests);
export const {
  useCreate: useProductCreate,
  useUpdate: useProductUpdate,
  useUpload: useProductUpload,
  useRemove: useProductRemove,
} = productWrites;
