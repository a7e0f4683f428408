import { readFileSync } from 'node:fs';

/** Returns the markup of an SVG file, with each `<use>` replaced by the file that it refers to. */
export const readDrawing = (file) =>
  readFileSync(new URL(file, import.meta.url), 'utf8').replace(/<use href="(.+?)"\/>\n?/g, (_, part) =>
    readDrawing(part),
  );

/** Returns the root element of an SVG file, with its descendants as `children`. */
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
