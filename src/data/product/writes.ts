import { createElementWrites } from '../common/writes';
import { createProduct, removeProduct, updateProduct, uploadProduct } from './requests';

export const productWrites = createElementWrites('products', {
  create: createProduct,
  update: updateProduct,
  upload: uploadProduct,
  remove: removeProduct,
});
export const {
  useCreate: useProductCreate,
  useUpdate: useProductUpdate,
  useUpload: useProductUpload,
  useRemove: useProductRemove,
} = productWrites;
