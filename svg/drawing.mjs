// Reads the drawings of this folder.
import { readFileSync } from 'node:fs';

/** The markup of a drawing, with the parts that several of them share filled in. */
export const readDrawing = (file) =>
  readFileSync(new URL(file, import.meta.url), 'utf8').replace(/<use href="(.+?)"\/>\n?/g, (_, part) =>
    readDrawing(part),
  );

/** The elements of a drawing as a tree. An `id` names what an animation moves. */
export function parseDrawing(file) {
  const open = [{ children: [] }];
  for (const [, closing, tag, attributes, empty] of readDrawing(file).matchAll(/<(\/?)(\w+)(.*?)(\/?)>/g)) {
    if (closing) {
      open.pop();
      continue;
    }
    const pairs = [...attributes.matchAll(/([\w-]+)="(.*?)"/g)].map(([, name, value]) => [name, value]);
    const element = { tag, attributes: Object.fromEntries(pairs), children: [] };
    open.at(-1).children.push(element);
    if (!empty) open.push(element);
  }
  return open[0].children[0];
}
