import { existsSync, mkdirSync, readFileSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { AppError, ERRORS } from 'core';
import { createId } from '../signIn/tokens.js';

const TYPES: Readonly<Record<string, string>> = {
  png: 'image/png',
  jpg: 'image/jpeg',
  webp: 'image/webp',
  gif: 'image/gif',
  heic: 'image/heic',
};

export class Uploads {
  constructor(
    private readonly folder: string,
    private readonly address: string,
  ) {}

  async save(file?: File) {
    if (!file) throw new AppError(ERRORS.PREVIEW_DOESNT_EXIST);
    const extension = Object.keys(TYPES).find((key) => TYPES[key] === file.type);
    if (!extension) throw new AppError(ERRORS.WRONG_DATA);
    const name = `${createId()}.${extension}`;
    mkdirSync(this.folder, { recursive: true });
    writeFileSync(join(this.folder, name), Buffer.from(await file.arrayBuffer()));
    return `${this.address}/uploads/${name}`;
  }

  read(name: string) {
    const [, extension = ''] = /^[\w-]+\.(\w+)$/.exec(name) ?? [];
    const path = join(this.folder, name);
    const type = TYPES[extension];
    if (!type || !existsSync(path)) throw new AppError(ERRORS.NOT_FOUND);
    return { type, bytes: readFileSync(path) };
  }
}
