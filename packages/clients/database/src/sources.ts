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
import { useFocused } from 'hooks';
import { useCallback, useEffect, useRef, useState, useSyncExternalStore } from 'react';
import { type PlainDocument, prepareFBCollection, prepareFBDocument } from './documents';
import { type ListState, listenerPool } from './listenerPool';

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

/** Reads a target until the function that it gives is called. */
type Read<Target, Value> = (
  target: Target,
  onValue: (value: Value) => void,
  onError: (error: FirestoreError) => void,
) => () => void;

interface Answer<Target, Value> {
  /** Of whom the last answer tells. */
  readonly target?: Target;
  readonly value?: Value;
  readonly error?: FirestoreError;
}

/** The last answer; from the render on that names another target it is out of date. */
function useAnswer<Target, Value>(read: Read<Target, Value>, target?: Target) {
  const [answer, setAnswer] = useState<Answer<Target, Value>>({});
  useEffect(() => {
    if (!target) return;
    return read(
      target,
      (value) => setAnswer({ target, value }),
      (error) => setAnswer(({ value }) => ({ target, value, error })),
    );
  }, [read, target]);
  return { ...answer, isCurrent: answer.target === target };
}

/** One answer; it comes too late once something else is asked for. */
const once =
  <Target, Snapshot, Value>(ask: (target: Target) => Promise<Snapshot>, prepare: (snapshot: Snapshot) => Value) =>
  (...[target, onValue, onError]: Parameters<Read<Target, Value>>) => {
    let wanted = true;
    ask(target).then(
      (snapshot) => wanted && onValue(prepare(snapshot)),
      (error) => wanted && onError(error),
    );
    return () => {
      wanted = false;
    };
  };

type ReadDocument = Read<DocumentReference, PlainDocument | null>;

const readLive: ReadDocument = (reference, onDocument, onError) =>
  onSnapshot(
    reference,
    { includeMetadataChanges: true },
    (snapshot) => {
      // While the backend cannot be reached, a document that was never read seems to be missing.
      if (snapshot.exists() || !snapshot.metadata.fromCache) onDocument(prepareFBDocument(snapshot));
    },
    onError,
  );
const readOnce: ReadDocument = once(getDoc, prepareFBDocument);
const readListOnce: Read<Query, PlainDocument[]> = once(getDocs, prepareFBCollection);

export interface DocumentSource {
  /** Stays until another one comes. */
  readonly document: PlainDocument | null;
  readonly error: FirestoreError | null;
  readonly loading: boolean;
}

function useDocumentBy(read: ReadDocument, given?: DocumentReference): DocumentSource {
  const reference = useSameReference(given);
  const { value = null, error = null, isCurrent } = useAnswer(read, reference);
  return { document: value, error: isCurrent ? error : null, loading: !!reference && !isCurrent };
}

/** A live document, as long as its component is there. */
export const useDocument = (reference?: DocumentReference) => useDocumentBy(readLive, reference);
export const useDocumentOnce = (reference?: DocumentReference) => useDocumentBy(readOnce, reference);

export function useCollectionOnce(given?: Query): ListSource {
  const query = useSameQuery(given);
  const { value, error, isCurrent } = useAnswer(readListOnce, query);
  const state = error ? { error } : { documents: value };
  return toSource(isCurrent ? state : {}, !!query);
}
