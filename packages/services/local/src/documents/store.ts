import { EventEmitter } from 'node:events';
import {
  closeSync,
  existsSync,
  mkdirSync,
  openSync,
  readFileSync,
  renameSync,
  writeFileSync,
  writeSync,
} from 'node:fs';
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

/** The documents of all projects: in memory, and in one file to which each commit appends a line. */
export class Store {
  private readonly file: number;
  private readonly collections = new Map<string, Map<string, Doc>>();
  private readonly changes = new EventEmitter().setMaxListeners(0);
  private clock = 0;

  /** Only one process may hold the file: open it after the server's port is taken. */
  constructor(path: string) {
    mkdirSync(dirname(path), { recursive: true });
    const lines = existsSync(path) ? readFileSync(path, 'utf8').split('\n') : [];
    lines.pop(); // empty, or the torn end of a commit that a crash cut off
    for (const [i, line] of lines.entries()) {
      try {
        const [version, changes] = JSON.parse(line);
        this.apply(version, changes);
      } catch (cause) {
        throw new Error(`${path}:${i + 1} is damaged: delete the line, or the file to begin anew`, { cause });
      }
    }
    this.compact(path);
    this.file = openSync(path, 'a');
  }

  /** Writes the file anew with a line for each document, so that it does not grow for ever. */
  private compact(path: string) {
    const lines: unknown[] = [[this.clock, []]];
    for (const [collection, docs] of this.collections)
      for (const { version, id, data, created } of docs.values())
        lines.push([version, [[collection, id, data, created]]]);
    writeFileSync(`${path}.new`, lines.map((line) => `${JSON.stringify(line)}\n`).join(''));
    renameSync(`${path}.new`, path);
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
    writeSync(this.file, `${line}\n`);
    this.apply(this.clock, JSON.parse(line)[1]); // a copy, which the caller cannot change afterwards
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
      docs.set(document.id, { id: document.id, data: document, created: 1, version: 1 });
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
