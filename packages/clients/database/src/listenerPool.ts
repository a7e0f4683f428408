import { type FirestoreError, onSnapshot, type Query } from 'firebase/firestore';
import { type PlainDocument, prepareFBCollection } from './documents';

const MAX_ENTRIES = 100;

/** What is known of a live list. */
export interface ListState {
  readonly documents?: readonly PlainDocument[];
  readonly error?: FirestoreError;
}

interface Entry {
  state: ListState;
  readonly query: Query;
  /** Ends the subscription; missing when it has failed, and so is over. */
  stop?: () => void;
  readonly subscribers: Set<() => void>;
  /** Higher the later it was asked for: of the lists that nobody shows, the one with the lowest number makes room. */
  asked: number;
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
    { includeMetadataChanges: true }, // or a list that the client has in its cache would never be confirmed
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
  const [id, entry] = idle.reduce((oldest, other) => (other[1].asked < oldest[1].asked ? other : oldest));
  entry.stop?.();
  entries.delete(id);
}

/** One subscription for each list, however many components show it; it outlives them until its place is needed. */
export const listenerPool = {
  getState: (listId: string) => entries.get(listId)?.state ?? UNKNOWN,

  subscribe(listId: string, query: Query, notify: () => void) {
    let entry = entries.get(listId);
    if (!entry) {
      makeRoom();
      entry = { state: UNKNOWN, query, subscribers: new Set(), asked: 0 };
      entries.set(listId, entry);
    }
    entry.stop ??= listen(entry);
    const { subscribers } = entry;
    entry.asked = ++clock;
    subscribers.add(notify);
    return () => {
      subscribers.delete(notify);
    };
  },

  /** Listens again to a list that has failed; the others are live. */
  retry(listId: string) {
    const entry = entries.get(listId);
    if (!entry || entry.stop) return;
    setState(entry, { documents: entry.state.documents });
    entry.stop = listen(entry);
  },
};
