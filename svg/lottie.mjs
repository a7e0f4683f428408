// Creates Lottie animations from drawings. They only use shape layers, which all players render alike.
import { parseDrawing } from './drawing.mjs';

const FRAMES_A_SECOND = 60;

const still = (k) => ({ a: 0, k });
const EASE = { o: { x: [0.4], y: [0] }, i: { x: [0.6], y: [1] } };
export const EASE_OUT = { o: { x: [0.2], y: [0.6] }, i: { x: [0.4], y: [1] } };
export const LINEAR = { o: { x: [0.3], y: [0.3] }, i: { x: [0.7], y: [0.7] } };

const keyframes = (keys, ease, toValue) => ({
  a: 1,
  k: keys.map(([seconds, value], at) => ({
    t: Math.round(seconds * FRAMES_A_SECOND),
    s: toValue(value),
    ...(at < keys.length - 1 && ease),
  })),
});

/** Returns the Lottie transform of a layer. `shift`, `scale`, `turn` and `fade` are lists of [seconds, value]. */
function toTransform({ pivot = [0, 0], shift, scale, turn, fade, ease = EASE }) {
  const [x, y] = pivot;
  return {
    a: still([x, y, 0]),
    p: shift ? keyframes(shift, ease, ([dx, dy]) => [x + dx, y + dy, 0]) : still([x, y, 0]),
    s: scale ? keyframes(scale, ease, ([sx, sy]) => [sx * 100, sy * 100, 100]) : still([100, 100, 100]),
    r: turn ? keyframes(turn, ease, (degrees) => [degrees]) : still(0),
    o: fade ? keyframes(fade, ease, (opacity) => [opacity * 100]) : still(100),
  };
}

const minus = ([x, y], [fromX, fromY]) => [x - fromX, y - fromY];

/** Converts the data of an SVG path to Lottie shapes. Supports the commands M, L, C and Z, absolute and relative. */
function toOutlines(path) {
  const outlines = [];
  let pen = [0, 0];
  for (const [, command, values] of path.matchAll(/([a-z])([^a-z]*)/gi)) {
    const kind = command.toLowerCase();
    const length = { m: 2, l: 2, c: 6, z: 0 }[kind];
    if (length === undefined) throw new Error(`Unsupported command "${command}" in the path ${path}`);
    if (kind === 'z') outlines.at(-1).c = true;
    const numbers = (values.match(/-?\d*\.?\d+/g) ?? []).map(Number);
    for (let at = 0; at < numbers.length; at += length) {
      const [x, y] = command === kind ? pen : [0, 0];
      const points = [];
      for (let n = at; n < at + length; n += 2) points.push([numbers[n] + x, numbers[n + 1] + y]);
      const end = points.at(-1);
      if (kind === 'm') {
        outlines.push({ c: false, v: [end], i: [[0, 0]], o: [[0, 0]] });
      } else {
        const [from, to] = kind === 'c' ? points : [pen, end];
        const { v, i, o } = outlines.at(-1);
        o[o.length - 1] = minus(from, pen);
        v.push(end);
        i.push(minus(to, end));
        o.push([0, 0]);
      }
      pen = end;
    }
  }
  return outlines.map((outline) => ({ ty: 'sh', ks: still(outline) }));
}

const ellipse = (cx, cy, rx, ry) => [{ ty: 'el', p: still([Number(cx), Number(cy)]), s: still([rx * 2, ry * 2]) }];
const GEOMETRY = {
  path: ({ d }) => toOutlines(d),
  circle: ({ cx, cy, r }) => ellipse(cx, cy, r, r),
  ellipse: ({ cx, cy, rx, ry }) => ellipse(cx, cy, rx, ry),
};

const toColor = (hex) => still([...[1, 3, 5].map((at) => Number.parseInt(hex.slice(at, at + 2), 16) / 255), 1]);

function toPaint({ fill, stroke, 'stroke-width': width }) {
  const paint = [];
  if (stroke) paint.push({ ty: 'st', c: toColor(stroke), o: still(100), w: still(Number(width)), lc: 2, lj: 2 });
  if (fill && fill !== 'none') paint.push({ ty: 'fl', c: toColor(fill), o: still(100), r: 1 });
  return paint;
}

function toPlace({ transform = '', opacity = 1 }) {
  const of = (name) => transform.match(`${name}\\((.+?)\\)`)?.[1].split(' ').map(Number) ?? [];
  const [x = 0, y = 0] = of('translate');
  const [sx = 1, sy = sx] = of('scale');
  const [degrees = 0] = of('rotate');
  return {
    ty: 'tr',
    a: still([0, 0]),
    p: still([x, y]),
    s: still([sx * 100, sy * 100]),
    r: still(degrees),
    o: still(opacity * 100),
  };
}

const toShape = ({ tag, attributes, children }) => ({
  ty: 'gr',
  it: [
    ...(tag === 'g' ? toShapes(children) : [...GEOMETRY[tag](attributes), ...toPaint(attributes)]),
    toPlace(attributes),
  ],
});

// SVG draws the last element on top, Lottie the first.
const toShapes = (elements) => elements.map(toShape).reverse();

/**
 * Returns a Lottie animation. The layers `{ elements, motion, parent }` are listed from bottom to top; a layer also
 * follows the motion of its `parent`, a layer number that starts at 1.
 */
export function toAnimation({ width, height, seconds, layers }) {
  const op = seconds * FRAMES_A_SECOND;
  return {
    v: '5.7.0',
    fr: FRAMES_A_SECOND,
    ip: 0,
    op,
    w: width,
    h: height,
    assets: [],
    layers: layers
      .map(({ elements, motion = {}, parent }, index) => ({
        ind: index + 1,
        ...(parent && { parent }),
        ...(elements ? { ty: 4, shapes: toShapes(elements) } : { ty: 3 }),
        ks: toTransform(motion),
        ip: 0,
        op,
        st: 0,
      }))
      .reverse(),
  };
}

/**
 * Animates the elements of an SVG file. The keys of `motions` are the ids of the elements to move. All elements also
 * follow the motion `body`, except those whose own motion has `apart: true`.
 */
export function animateDrawing(file, { seconds, body, ...motions }) {
  const { attributes, children } = parseDrawing(file);
  const [, , width, height] = attributes.viewBox.split(' ').map(Number);
  const layers = [{ motion: body }];
  for (const element of children) {
    const motion = motions[element.attributes.id];
    const last = layers.at(-1);
    if (!motion && last.elements && !last.motion) last.elements.push(element);
    else layers.push({ elements: [element], motion, parent: motion?.apart ? undefined : 1 });
  }
  return toAnimation({ width, height, seconds, layers });
}
