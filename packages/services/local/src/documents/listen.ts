import { SignInError } from '../signIn/tokens.js';
import { compile, type Query, type StructuredQuery } from './query.js';
import type { Doc, Store } from './store.js';
import { encodeFields } from './values.js';
import type { Channel, Receiver } from './webchannel.js';

/** Whether the client may read a document of the collection "<project>/<name>". Throws if its token has expired. */
type MayRead = (collection: string, doc: Doc) => boolean;

interface AddTarget {
  readonly targetId: number;
  readonly query?: { readonly structuredQuery: StructuredQuery };
  readonly documents?: { readonly documents: readonly string[] };
  readonly resumeToken?: string;
  readonly readTime?: string;
}
interface Message {
  readonly database: string;
  readonly addTarget?: AddTarget;
  readonly removeTarget?: number;
}

interface Target {
  readonly path: string;
  /** Unset if the client listens to single documents, which are in `ids`. */
  readonly query?: Query;
  readonly ids: readonly string[];
  /** The versions of the documents that the client has, by id. */
  readonly known: Map<string, number>;
  readonly stop: () => void;
}

const INVALID_ARGUMENT = 3;
const PERMISSION_DENIED = 7;

const lastSegment = (name: string) => name.slice(name.lastIndexOf('/') + 1);
const toTime = (micros: number) =>
  `${new Date(Math.floor(micros / 1000)).toISOString().slice(0, -1)}${String(micros % 1000).padStart(3, '0')}Z`;
const toToken = (version: number) => Buffer.from(String(version)).toString('base64');

/** The Firestore listeners of one client. Sends their initial results and all changes over the client's channel. */
export class Listen implements Receiver {
  private readonly targets = new Map<number, Target>();
  private readonly dirty = new Set<number>();

  constructor(
    private readonly store: Store,
    private readonly channel: Channel,
    private readonly mayRead: MayRead,
  ) {}

  receive(message: unknown) {
    const { database, addTarget, removeTarget } = message as Message;
    if (removeTarget !== undefined) this.remove(removeTarget);
    if (addTarget) {
      try {
        this.add(database.split('/')[1]!, addTarget);
      } catch (error) {
        if (error instanceof SignInError) this.requestNewToken(error);
        else this.remove(addTarget.targetId, { code: INVALID_ARGUMENT, message: String(error) });
      }
    }
  }

  /** Makes the client reconnect with a new token. Until then, the app goes on showing the documents that it has. */
  private requestNewToken({ message }: SignInError) {
    this.closed();
    this.channel.send({ error: { status: 'UNAUTHENTICATED', message } });
  }

  private add(project: string, { targetId, query: wanted, documents, resumeToken, readTime }: AddTarget) {
    const query = wanted && compile(wanted.structuredQuery);
    const names = documents?.documents ?? [];
    const path = `${project}/${query ? query.collection : names[0]!.split('/').at(-2)}`;
    const ids = names.map(lastSegment);
    // Refuse a request for a document by its id if the client may not read it. Queries just leave out such documents,
    // while the real Firestore refuses the whole query.
    if (ids.map((id) => this.store.get(path, id)).some((doc) => doc && !this.mayRead(path, doc)))
      return this.remove(targetId, { code: PERMISSION_DENIED, message: 'Missing or insufficient permissions.' });

    const known = new Map<string, number>();
    const stop = this.store.watch(path, (id) => {
      const doc = this.store.get(path, id);
      const touches = known.has(id) || (query ? !!doc && query.matches(doc) : ids.includes(id));
      if (!touches) return;
      if (!this.dirty.size) setImmediate(() => this.flush());
      this.dirty.add(targetId);
    });
    const target = { path, query, ids, known, stop };
    this.targets.set(targetId, target);
    this.sendTarget('ADD', targetId);
    // A client that reconnects with a resume token still has the old results: reset the target, then send everything.
    if (resumeToken || readTime) this.sendTarget('RESET', targetId);
    this.update(targetId, target);
    const now = this.store.tick();
    this.sendTarget('CURRENT', targetId, { resumeToken: toToken(now), readTime: toTime(now) });
    this.endSnapshot(now);
  }

  private remove(targetId: number, cause?: { code: number; message: string }) {
    this.targets.get(targetId)?.stop();
    this.targets.delete(targetId);
    this.sendTarget('REMOVE', targetId, cause && { cause });
  }

  private flush() {
    const changed = [...this.dirty];
    this.dirty.clear();
    try {
      for (const targetId of changed) {
        const target = this.targets.get(targetId);
        if (target) this.update(targetId, target);
      }
      this.endSnapshot(this.store.tick());
    } catch (error) {
      if (!(error instanceof SignInError)) throw error;
      this.requestNewToken(error);
    }
  }

  /** Sends what has changed in a target (a query or single documents) since the last call, and at first everything. */
  private update(targetId: number, { path, query, ids, known }: Target) {
    const docs = this.store.collection(path);
    const readable = [...(query ? docs.values() : ids.flatMap((id) => docs.get(id) ?? []))].filter((doc) =>
      this.mayRead(path, doc),
    );
    const gone = new Set(query ? known.keys() : ids);
    for (const doc of query ? query.run(readable) : readable) {
      gone.delete(doc.id);
      if (known.get(doc.id) === doc.version) continue;
      known.set(doc.id, doc.version);
      this.sendDocument(path, doc, { targetIds: [targetId] });
    }
    for (const id of gone) {
      known.delete(id);
      const doc = docs.get(id);
      if (doc && this.mayRead(path, doc)) this.sendDocument(path, doc, { removedTargetIds: [targetId] });
      else {
        const readTime = toTime(this.store.tick());
        this.channel.send({
          documentDelete: { document: getName(path, id), removedTargetIds: [targetId], readTime },
        });
      }
    }
  }

  private sendTarget(targetChangeType: string, targetId: number, more?: object) {
    this.channel.send({ targetChange: { targetChangeType, targetIds: [targetId], ...more } });
  }

  /** Marks everything sent so far as a consistent snapshot. The client calls the app's listeners only after this. */
  private endSnapshot(now: number) {
    this.channel.send({
      targetChange: { targetChangeType: 'NO_CHANGE', targetIds: [], resumeToken: toToken(now), readTime: toTime(now) },
    });
  }

  private sendDocument(path: string, { id, data, created, version }: Doc, targets: object) {
    const document = {
      name: getName(path, id),
      fields: encodeFields(data),
      createTime: toTime(created),
      updateTime: toTime(version),
    };
    this.channel.send({ documentChange: { document, ...targets } });
  }

  closed() {
    for (const target of this.targets.values()) target.stop();
    this.targets.clear();
  }
}

function getName(path: string, id: string) {
  const [project, collection] = path.split('/');
  return `projects/${project}/databases/(default)/documents/${collection}/${id}`;
}
