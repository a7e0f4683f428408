import {
  type DocumentReference,
  type FirestoreError,
  getDoc,
  getDocs,
  onSnapshot,
  type Query,
  queryEqual,
  refEqual,
} from 'firebase/firestore';
import { useCallback, useEffect, useRef, useState, useSyncExternalStore } from 'react';
import { type PlainDocument, prepareFBCollection, prepareFBDocument } from './documents';
import { type ListState, listenerPool } from './listenerPool';
import { useFocused } from './useFocused';

/** The first of equal values that come one after another. */
function useStable<T extends object>(value: T | undefined, areEqual: (a: T, b: T) => boolean) {
  const stable = useRef(value);
  const { current } = stable;
  if (!current || !value || !areEqual(current, value)) stable.current = value;
  return stable.current;
}

const useSameReference = (reference?: DocumentReference) => useStable(reference, refEqual);
const useSameQuery = (query?: Query) => useStable(query, queryEqual);

export interface ListSource extends ListState {
  readonly loading: boolean;
}

const toSource = (state: ListState, asked: boolean): ListSource => ({
  ...state,
  loading: asked && !state.documents && !state.error,
});

/** A live list, while its screen is seen. */
export function useCollection(listId: string, query?: Query): ListSource {
  const isFocused = useFocused();
  const asked = useSameQuery(query);
  const subscribe = useCallback(
    (notify: () => void) => (asked && isFocused ? listenerPool.subscribe(listId, asked, notify) : () => undefined),
    [asked, isFocused, listId],
  );
  return toSource(
    useSyncExternalStore(subscribe, () => listenerPool.getState(listId)),
    !!asked,
  );
}

interface DocumentState {
  readonly document: PlainDocument | null;
  readonly error: FirestoreError | null;
  readonly loading: boolean;
}
const NO_DOCUMENT: DocumentState = { document: null, error: null, loading: false };

type Read = (
  reference: DocumentReference,
  onDocument: (document: PlainDocument | null) => void,
  onError: (error: FirestoreError) => void,
) => () => void;

function useDocumentBy(read: Read, given?: DocumentReference): DocumentState {
  const reference = useSameReference(given);
  const [state, setState] = useState<DocumentState>({ ...NO_DOCUMENT, loading: !!reference });
  useEffect(() => {
    setState(({ document }) => ({ document, error: null, loading: !!reference }));
    if (!reference) return;
    return read(
      reference,
      (document) => setState({ document, error: null, loading: false }),
      (error) => setState(({ document }) => ({ document, error, loading: false })),
    );
  }, [read, reference]);
  return state;
}

const readLive: Read = (reference, onDocument, onError) =>
  onSnapshot(
    reference,
    { includeMetadataChanges: true },
    (snapshot) => onDocument(prepareFBDocument(snapshot)),
    onError,
  );

/** One answer; it comes too late once another document is asked for. */
function once<T>(answer: Promise<T>, onAnswer: (value: T) => void, onError: (error: FirestoreError) => void) {
  let wanted = true;
  answer.then(
    (value) => wanted && onAnswer(value),
    (error) => wanted && onError(error),
  );
  return () => {
    wanted = false;
  };
}
const readOnce: Read = (reference, onDocument, onError) =>
  once(getDoc(reference), (snapshot) => onDocument(prepareFBDocument(snapshot)), onError);

/** A live document, as long as its component is there. */
export const useDocument = (reference?: DocumentReference) => useDocumentBy(readLive, reference);
export const useDocumentOnce = (reference?: DocumentReference) => useDocumentBy(readOnce, reference);

export function useCollectionOnce(given?: Query): ListSource {
  const query = useSameQuery(given);
  const [state, setState] = useState<ListState>({});
  useEffect(() => {
    setState({});
    if (!query) return;
    return once(
      getDocs(query),
      (snapshot) => setState({ documents: prepareFBCollection(snapshot) }),
      (error) => setState({ error }),
    );
  }, [query]);
  return toSource(state, !!query);
}
