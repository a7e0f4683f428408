/** @jest-environment node */
import fs, { mkdtempSync, readFileSync, statSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { Store } from './store';

test('compacts the file while the services run, and leaves out generated documents', () => {
  const file = join(mkdtempSync(join(tmpdir(), 'store-')), 'data.jsonl');
  const store = new Store(file);
  store.seed('project/foods', [{ id: 'apple' }]);
  const text = 'x'.repeat(3_000_000);
  for (let count = 1; count <= 6; count++) store.commit(['project/days', 'today', { text, count }]);
  expect(statSync(file).size).toBeLessThan(4 * text.length);
  store.commit(['project/days', 'tomorrow', { count: 7 }]);
  store.close();
  expect(readFileSync(file, 'utf8')).not.toContain('apple');
  const again = new Store(file);
  expect(['today', 'tomorrow'].map((id) => again.get('project/days', id)?.data.count)).toEqual([6, 7]);
  again.close();
});

test('keeps the file readable when the disk is full in the middle of a line', () => {
  const file = join(mkdtempSync(join(tmpdir(), 'store-')), 'data.jsonl');
  const store = new Store(file);
  const save = (count: number) => store.commit(['project/days', 'today', { count }]);
  save(1);
  const { writeSync } = fs;
  const disk = jest.spyOn(fs, 'writeSync');
  disk.mockImplementationOnce((target, line) => writeSync(target, line as unknown as Buffer, 0, 10));
  disk.mockImplementationOnce(() => {
    throw new Error('ENOSPC');
  });
  expect(() => save(2)).toThrow('ENOSPC');
  disk.mockRestore();
  expect(store.get('project/days', 'today')?.data.count).toBe(1);
  save(3);
  store.close();
  const again = new Store(file);
  expect(again.get('project/days', 'today')?.data.count).toBe(3);
  again.close();
});

// Windows already prevents this: the second process can't replace the file while the first one has it open.
const testOnUnix = process.platform === 'win32' ? test.skip : test;

testOnUnix('reports a second process that uses the same file, instead of losing changes', () => {
  const file = join(mkdtempSync(join(tmpdir(), 'store-')), 'data.jsonl');
  const [first, second] = [new Store(file), new Store(file)];
  expect(() => first.commit(['project/days', 'today', {}])).toThrow('second local backend');
  second.commit(['project/days', 'today', {}]);
  first.close();
  second.close();
});

test('reports the number of a damaged line in the file', () => {
  const file = join(mkdtempSync(join(tmpdir(), 'store-')), 'data.jsonl');
  writeFileSync(file, '[1,[]]\n[2,[["local-auth/users"\n[3,[]]\n');
  expect(() => new Store(file)).toThrow(`${file}:2 is damaged`);
});
