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

/** Returns the same object as long as the values are equal, so that effects don't run again. */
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

/** Returns a live list. While the screen isn't focused, changes to the list don't cause a render. */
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

/** Reads a document or query, and returns the function that stops reading. */
type Read<Target, Value> = (
  target: Target,
  onValue: (value: Value) => void,
  onError: (error: FirestoreError) => void,
) => () => void;

interface Answer<Target, Value> {
  readonly target?: Target;
  readonly value?: Value;
  readonly error?: FirestoreError;
}

/** Returns the last result of `read`. `isCurrent` is false while the result for a new `target` is pending. */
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

/** Turns a single request into a `Read`. Results that arrive after it was stopped are ignored. */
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
      // While offline, Firestore reports documents that aren't in its cache as missing.
      if (snapshot.exists() || !snapshot.metadata.fromCache) onDocument(prepareFBDocument(snapshot));
    },
    onError,
  );
const readOnce: ReadDocument = once(getDoc, prepareFBDocument);
const readListOnce: Read<Query, PlainDocument[]> = once(getDocs, prepareFBCollection);

export interface DocumentSource {
  /** After a change of the reference, this is the previous document until the new one has been read. */
  readonly document: PlainDocument | null;
  readonly error: FirestoreError | null;
  readonly loading: boolean;
}

function useDocumentBy(read: ReadDocument, given?: DocumentReference): DocumentSource {
  const reference = useSameReference(given);
  const { value = null, error = null, isCurrent } = useAnswer(read, reference);
  return { document: value, error: isCurrent ? error : null, loading: !!reference && !isCurrent };
}

export const useDocument = (reference?: DocumentReference) => useDocumentBy(readLive, reference);
export const useDocumentOnce = (reference?: DocumentReference) => useDocumentBy(readOnce, reference);

export function useCollectionOnce(given?: Query): ListSource {
  const query = useSameQuery(given);
  const { value, error, isCurrent } = useAnswer(readListOnce, query);
  const state = error ? { error } : { documents: value };
  return toSource(isCurrent ? state : {}, !!query);
}
