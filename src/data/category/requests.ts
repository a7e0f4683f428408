import type { DietTrackerCategory } from 'documents';
import { createRequests } from '../common/requests';

type CategoryReply = { category: DietTrackerCategory };

const { types, post, put, remove } = createRequests('category', 'categories');
export const categoryRequestTypes = types;

export const createCategory = post<CategoryReply>('create');
export const updateCategory = put<CategoryReply>('update', '/:categoryId');
export const removeCategory = remove<{ categoryId: string }>('remove', '/:categoryId');
