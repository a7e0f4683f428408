import { fcdb } from 'database';
import { createDocumentAccessors as createFamilyAccessors, type DocumentCollection } from 'halvora-elements';
import { appConfig } from '../../config';
import type { RootState } from '../../store';
import { getSlice, type SliceName } from './slices';

export interface DocumentSpec<T extends { id: string }>
  extends Pick<DocumentCollection<T, RootState>, 'kind' | 'prepare' | 'buildQuery'> {
  /** Of the database and of the store alike. */
  readonly collection: SliceName;
}

/** The documents of the app's own database, kept up to date. */
export const createDocumentAccessors = <T extends { id: string }>(spec: DocumentSpec<T>) =>
  createFamilyAccessors<T, RootState>({
    ...spec,
    getDatabase: () => fcdb(appConfig.values.app.app),
    selectSlice: (state) => getSlice<T>(state, spec.collection),
  });
