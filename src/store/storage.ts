import { Directory, File, Paths } from 'expo-file-system';
import type { StateStorage } from './persistence';

const folder = new Directory(Paths.document, 'root');

export const stateStorage: StateStorage = {
  async read() {
    if (!folder.exists) return [];
    const files = folder.list().filter((entry): entry is File => entry instanceof File && entry.extension === '.json');
    return Promise.all(
      files.map(async (file) => [file.name.replace(/\.json$/, ''), JSON.parse(await file.text())] as const),
    );
  },
  async write(entries) {
    folder.create({ idempotent: true, intermediates: true });
    for (const [key, value] of entries) {
      const newFile = new File(folder, `${key}.new`);
      newFile.create({ overwrite: true });
      newFile.write(JSON.stringify(value));
      // Replace the old file only now, so that a crash never leaves a half-written one.
      await newFile.move(new File(folder, `${key}.json`), { overwrite: true });
    }
  },
  async clear() {
    if (folder.exists) folder.delete();
  },
};
