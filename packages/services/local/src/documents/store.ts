import { EventEmitter } from 'node:events';
import { closeSync, existsSync, mkdirSync, openSync, readFileSync, renameSync, writeSync } from 'node:fs';
import { dirname } from 'node:path';

export type Data = Record<string, unknown>;

/** Times in microseconds. */
export interface Doc {
  readonly id: string;
  readonly data: Data;
  readonly created: number;
  readonly version: number;
}

/** Path "<project>/<collection>", document id, and the new document or null to delete it. */
export type Change = readonly [path: string, id: string, data: Data | null];
type StoredChange = readonly [...Change, created?: number];

/** The version of a document that is made anew at each start. */
const SEEDED = 1;
/** By how many bytes the file may always grow; a large one may double. */
const MIN_GROWTH = 10_000_000;

/** The lines that are complete; the last one may be the torn end of a commit that a crash cut off. */
function* readLines(path: string) {
  const bytes = existsSync(path) ? readFileSync(path) : Buffer.of(); // one text could not hold the diary of years
  let start = 0;
  for (let end = bytes.indexOf('\n'); end >= 0; end = bytes.indexOf('\n', start)) {
    yield bytes.toString('utf8', start, end);
    start = end + 1;
  }
}

/** The documents of all projects: in memory, and in one file to which each commit appends a line. */
export class Store {
  private file: number;
  /** How many bytes may still be appended before the file is written anew. */
  private room = 0;
  private readonly collections = new Map<string, Map<string, Doc>>();
  private readonly changes = new EventEmitter().setMaxListeners(0);
  private clock = 0;

  /** Only one process may hold the file: open it after the server's port is taken. */
  constructor(private readonly path: string) {
    mkdirSync(dirname(path), { recursive: true });
    let number = 0;
    for (const line of readLines(path)) {
      number++;
      try {
        const [version, changes] = JSON.parse(line);
        this.apply(version, changes);
      } catch (cause) {
        throw new Error(`${path}:${number} is damaged: delete the line, or the file to begin anew`, { cause });
      }
    }
    this.file = openSync(path, 'a');
    this.compact();
  }

  /** Writes the file anew with a line for each document, so that it does not grow for ever. */
  private compact() {
    const { path } = this;
    const fresh = openSync(`${path}.new`, 'w');
    let size = 0;
    const write = (line: unknown) => {
      size += writeSync(fresh, `${JSON.stringify(line)}\n`);
    };
    write([this.clock, []]);
    for (const [collection, docs] of this.collections)
      for (const { version, id, data, created } of docs.values())
        if (version !== SEEDED) write([version, [[collection, id, data, created]]]);
    closeSync(fresh);
    closeSync(this.file);
    renameSync(`${path}.new`, path);
    this.file = openSync(path, 'a');
    this.room = Math.max(size, MIN_GROWTH);
  }

  private apply(version: number, changes: readonly StoredChange[]) {
    this.clock = Math.max(this.clock, version);
    for (const [path, id, data, created] of changes) {
      const docs = this.collection(path);
      if (data) docs.set(id, { id, data, created: created ?? docs.get(id)?.created ?? version, version });
      else docs.delete(id);
    }
  }

  /** All changes or none. They survive the death of the process (not a power cut: nothing waits for the disk). */
  commit(...changes: Change[]) {
    const line = JSON.stringify([this.tick(), changes]);
    this.room -= writeSync(this.file, `${line}\n`);
    this.apply(this.clock, JSON.parse(line)[1]); // a copy, which the caller cannot change afterwards
    if (this.room < 0) this.compact();
    for (const [path, id] of changes) this.changes.emit(path, id);
  }

  /** Versions only ever grow, also across restarts: the clients drop what looks older than what they have. */
  tick() {
    this.clock = Math.max(this.clock + 1, Date.now() * 1000);
    return this.clock;
  }

  collection(path: string): Map<string, Doc> {
    const found = this.collections.get(path) ?? new Map<string, Doc>();
    this.collections.set(path, found);
    return found;
  }

  /** Adds documents that are made anew at each start, and are not written to the file. */
  seed(path: string, documents: readonly { readonly id: string }[]) {
    const docs = this.collection(path);
    for (const document of documents)
      docs.set(document.id, { id: document.id, data: document, created: SEEDED, version: SEEDED });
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
