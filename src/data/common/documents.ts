import { fcdb } from 'database';
import { createDocumentAccessors as createFamilyAccessors, type DocumentCollection } from 'halvora-elements';
import { appConfig } from '../../config';
import type { RootState } from '../../store';
import { getSlice, type SliceName } from './slices';

export interface DocumentSpec<T extends { id: string }>
  extends Pick<DocumentCollection<T, RootState>, 'kind' | 'prepare' | 'buildQuery'> {
  /** The name of both the Firestore collection and the slice. */
  readonly collection: SliceName;
}

/** Creates the hooks that read documents from the diet tracker's Firestore database and keep them up to date. */
export const createDocumentAccessors = <T extends { id: string }>(spec: DocumentSpec<T>) =>
  createFamilyAccessors<T, RootState>({
    ...spec,
    getDatabase: () => fcdb(appConfig.values.app.app),
    selectSlice: (state) => getSlice<T>(state, spec.collection),
  });
