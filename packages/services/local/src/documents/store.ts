import { EventEmitter } from 'node:events';
import {
  closeSync,
  existsSync,
  fstatSync,
  ftruncateSync,
  mkdirSync,
  openSync,
  readFileSync,
  renameSync,
  writeFileSync,
} from 'node:fs';
import { dirname } from 'node:path';

export type Data = Record<string, unknown>;

/** `created` and `version` are times in microseconds. */
export interface Doc {
  readonly id: string;
  readonly data: Data;
  readonly created: number;
  readonly version: number;
}

/** The path is "<project>/<collection>". `null` as data deletes the document. */
export type Change = readonly [path: string, id: string, data: Data | null];
type StoredChange = readonly [...Change, created?: number];

const SEEDED_VERSION = 1;
/** The file is compacted once it has doubled, but not before it has grown by this many bytes. */
const MIN_GROWTH = 10_000_000;

/** Yields the complete lines of a file. An incomplete last line is a commit that was interrupted by a crash. */
function* readLines(path: string) {
  // Don't read the whole file as a string: after years of use, it can exceed the maximum length of a string.
  const bytes = existsSync(path) ? readFileSync(path) : Buffer.of();
  let start = 0;
  for (let end = bytes.indexOf('\n'); end >= 0; end = bytes.indexOf('\n', start)) {
    yield bytes.toString('utf8', start, end);
    start = end + 1;
  }
}

/** Appends a line, and returns its length in bytes. If the disk is full, throws and leaves the file as it was. */
function appendLine(file: number, text: string) {
  const line = Buffer.from(`${text}\n`);
  const { size } = fstatSync(file);
  try {
    writeFileSync(file, line); // not `writeSync`, which reports no error if only the start of the line has fitted
  } catch (error) {
    ftruncateSync(file, size); // otherwise the next line would continue the incomplete one, and both would be lost
    throw error;
  }
  return line.length;
}

/** Keeps the documents of all Firebase projects in memory, and in a file to which each commit appends a line. */
export class Store {
  private file: number;
  private bytesUntilCompaction = 0;
  private readonly collections = new Map<string, Map<string, Doc>>();
  private readonly changes = new EventEmitter().setMaxListeners(0);
  private clock = 0;

  /**
   * Only one process may use the file. Listen on the server's port first: this fails if another process is running,
   * unless that one has another `HOST`.
   */
  constructor(private readonly path: string) {
    mkdirSync(dirname(path), { recursive: true });
    let number = 0;
    for (const line of readLines(path)) {
      number++;
      try {
        const [version, changes] = JSON.parse(line);
        this.apply(version, changes);
      } catch (cause) {
        throw new Error(`${path}:${number} is damaged: delete this line, or the whole file to start over`, { cause });
      }
    }
    this.file = openSync(path, 'a');
    this.compact();
  }

  /** Rewrites the file with one line per document, so that it doesn't grow forever. */
  private compact() {
    const { path } = this;
    const fresh = openSync(`${path}.new`, 'w');
    let size = 0;
    const write = (line: unknown) => {
      size += appendLine(fresh, JSON.stringify(line));
    };
    // Save the latest version number, so that new ones are higher. If it belongs to a deletion, no document has it.
    write([this.clock, []]);
    for (const [collection, docs] of this.collections)
      for (const { version, id, data, created } of docs.values())
        if (version !== SEEDED_VERSION) write([version, [[collection, id, data, created]]]);
    closeSync(fresh);
    closeSync(this.file);
    renameSync(`${path}.new`, path);
    this.file = openSync(path, 'a');
    this.bytesUntilCompaction = Math.max(size, MIN_GROWTH);
  }

  private apply(version: number, changes: readonly StoredChange[]) {
    this.clock = Math.max(this.clock, version);
    for (const [path, id, data, created] of changes) {
      const docs = this.collection(path);
      if (data) docs.set(id, { id, data, created: created ?? docs.get(id)?.created ?? version, version });
      else docs.delete(id);
    }
  }

  /** Commits all changes or none. They survive a crash of the process, but not always a power failure (no `fsync`). */
  commit(...changes: Change[]) {
    // Another process has compacted the file. This one still writes to the old version, which nobody will read again.
    if (!fstatSync(this.file).nlink && existsSync(this.path))
      throw new Error(`${this.path} is in use by a second local backend: stop one of them, and restart the other`);
    if (this.bytesUntilCompaction < 0) this.compact(); // first, because it fails if the disk is full
    const line = JSON.stringify([this.tick(), changes]);
    this.bytesUntilCompaction -= appendLine(this.file, line);
    this.apply(this.clock, JSON.parse(line)[1]); // a copy that the caller can't change later
    for (const [path, id] of changes) this.changes.emit(path, id);
  }

  /**
   * Returns a new version, which is higher than all before, even after a restart: the Firestore client ignores
   * documents that are older than the ones it has.
   */
  tick() {
    this.clock = Math.max(this.clock + 1, Date.now() * 1000);
    return this.clock;
  }

  collection(path: string): Map<string, Doc> {
    const found = this.collections.get(path) ?? new Map<string, Doc>();
    this.collections.set(path, found);
    return found;
  }

  /** Adds documents that are generated at each start. They are not written to the file. */
  seed(path: string, documents: readonly { readonly id: string }[]) {
    const docs = this.collection(path);
    for (const document of documents)
      docs.set(document.id, { id: document.id, data: document, created: SEEDED_VERSION, version: SEEDED_VERSION });
  }

  get(path: string, id: string) {
    return this.collections.get(path)?.get(id);
  }

  watch(path: string, listener: (id: string) => void) {
    this.changes.on(path, listener);
    return () => void this.changes.off(path, listener);
  }

  close() {
    closeSync(this.file);
  }
}
