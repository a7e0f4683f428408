import { type FirestoreError, onSnapshot, type Query } from 'firebase/firestore';
import { type PlainDocument, prepareFBCollection } from './documents';

const MAX_ENTRIES = 100;

export interface ListState {
  readonly documents?: readonly PlainDocument[];
  readonly error?: FirestoreError;
}

interface Entry {
  state: ListState;
  readonly query: Query;
  /** Stops the Firestore listener. Undefined after an error, because Firestore has then stopped it itself. */
  stop?: () => void;
  readonly subscribers: Set<() => void>;
  /** Increases with each use. When the pool is full, the unused list with the lowest number is removed. */
  lastUse: number;
}

const UNKNOWN: ListState = {};
const entries = new Map<string, Entry>();
let clock = 0;

function setState(entry: Entry, state: ListState) {
  entry.state = state;
  for (const notify of entry.subscribers) notify();
}

const listen = (entry: Entry) =>
  onSnapshot(
    entry.query,
    { includeMetadataChanges: true }, // otherwise, Firestore never reports that a cached list is up to date
    (snapshot) => {
      if (!snapshot.metadata.fromCache) setState(entry, { documents: prepareFBCollection(snapshot) });
    },
    (error) => {
      entry.stop = undefined;
      setState(entry, { documents: entry.state.documents, error });
    },
  );

function makeRoom() {
  if (entries.size < MAX_ENTRIES) return;
  const idle = [...entries].filter(([, { subscribers }]) => !subscribers.size);
  if (!idle.length) throw new Error(`Could not find any listener to remove, total ${entries.size}`);
  const [id, entry] = idle.reduce((oldest, other) => (other[1].lastUse < oldest[1].lastUse ? other : oldest));
  entry.stop?.();
  entries.delete(id);
}

/**
 * Shares one Firestore listener per list between components. Unused listeners stay active until the pool is full, so
 * that their lists are up to date when a component needs them again.
 */
export const listenerPool = {
  getState: (listId: string) => entries.get(listId)?.state ?? UNKNOWN,

  subscribe(listId: string, query: Query, notify: () => void) {
    let entry = entries.get(listId);
    if (!entry) {
      makeRoom();
      entry = { state: UNKNOWN, query, subscribers: new Set(), lastUse: 0 };
      entries.set(listId, entry);
    }
    entry.stop ??= listen(entry);
    const { subscribers } = entry;
    entry.lastUse = ++clock;
    subscribers.add(notify);
    return () => {
      subscribers.delete(notify);
    };
  },

  /** Starts the listener of a list again after an error. Does nothing if it is active. */
  retry(listId: string) {
    const entry = entries.get(listId);
    if (!entry || entry.stop) return;
    setState(entry, { documents: entry.state.documents });
    entry.stop = listen(entry);
  },
};
