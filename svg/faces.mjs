// Animations of the five faces for rating the app, each in an active and an inactive version.
import { toAnimation } from './lottie.mjs';

const SIZE = 60;
const MIDDLE = [30, 30];

const element = (tag, attributes) => ({ tag, attributes, children: [] });
const line = (d, stroke) => element('path', { d, stroke, 'stroke-width': 3 });
const eye = (cx, fill) => element('circle', { cx, cy: 25, r: 3.4, fill });
const eyes = (ink) => [eye(21, ink), eye(39, ink)];

const FACES = [
  {
    color: '#F58181',
    draw: (ink) => [
      ...eyes(ink),
      line('M16 17L23 20', ink),
      line('M44 17L37 20', ink),
      line('M20 44C24 35 36 35 40 44', ink),
    ],
  },
  { color: '#FFB27A', draw: (ink) => [...eyes(ink), line('M21 42C25 37 35 37 39 42', ink)] },
  { color: '#FFCE6E', draw: (ink) => [...eyes(ink), line('M21 40L39 40', ink)] },
  { color: '#B5E58A', draw: (ink) => [...eyes(ink), line('M20 37C24 44 36 44 40 37', ink)] },
  {
    color: '#84EB86',
    draw: (ink) => [
      line('M16 26C18 20 24 20 26 26', ink),
      line('M34 26C36 20 42 20 44 26', ink),
      element('path', { d: 'M18 35C20 48 40 48 42 35Z', fill: ink }),
    ],
  },
];

const SHAKE = {
  turn: [
    [0, 0],
    [0.3, -9],
    [0.9, 9],
    [1.2, 0],
  ],
};
const HOP = {
  shift: [
    [0, [0, 0]],
    [0.25, [0, -3]],
    [0.5, [0, 0]],
    [0.75, [0, -3]],
    [1.2, [0, 0]],
  ],
};

function toFace({ color, draw }, rating, isActive) {
  const ground = element('circle', { cx: 30, cy: 30, r: 26, fill: isActive ? color : '#D5D8E3' });
  return toAnimation({
    width: SIZE,
    height: SIZE,
    seconds: 1.2,
    layers: [
      {
        elements: [ground, ...draw(isActive ? '#2C2934' : '#8C90A3')],
        motion: { pivot: MIDDLE, ...(rating > 3 ? HOP : SHAKE) },
      },
    ],
  });
}

export const faces = Object.fromEntries(
  FACES.flatMap((face, index) =>
    [true, false].map((isActive) => [
      `lottieRate${index + 1}${isActive ? 'Active' : 'Inactive'}Animation`,
      toFace(face, index + 1, isActive),
    ]),
  ),
);
