import type { DietTrackerProduct } from 'documents';
import { createElementRequests } from '../common/requests';

export const productRequests = createElementRequests<'product', DietTrackerProduct>('product', 'products');

export const {
  types: productRequestTypes,
  create: createProduct,
  lookup: lookupProducts,
  update: updateProduct,
  uploadPicture: uploadProduct,
  removeOne: removeProduct,
  readFork: readProduct,
} = productRequests;

/** The requests that change a food. The store saves the user's new version, the fork, from their responses. */
export const productChanges = [updateProduct, uploadProduct];
