// Animations of the gift button that opens an ad.
import { LINEAR, toAnimation } from './lottie.mjs';

const SCREEN = { width: 390, height: 844 };
const COLORS = ['#84EB86', '#8A51FF', '#FFC500', '#F76294', '#5797F8'];
const path = (d, fill) => ({ tag: 'path', attributes: { d, fill }, children: [] });
const circle = (attributes) => ({ tag: 'circle', attributes, children: [] });
const times = (count, make) => Array.from({ length: count }, (_, index) => make(index));

/** Confetti that falls down the screen. The screen is empty at the start and the end, so that the loop is seamless. */
function confetti() {
  const layers = times(26, (index) => {
    const random = (salt) => ((index + 1) * salt) % 1;
    const start = random(0.618) * 1.1;
    const end = start + 1.5 + random(0.283) * 0.4;
    const x = 15 + random(0.427) * 360;
    const flips = times(4, (flip) => [start + ((end - start) * flip) / 3, [flip % 2 ? -1 : 1, 1]]);
    const color = COLORS[index % COLORS.length];
    return {
      elements: [index % 3 ? path('M-6-10L6-10 6 10-6 10Z', color) : circle({ cx: 0, cy: 0, r: 7, fill: color })],
      motion: {
        ease: LINEAR,
        shift: [
          [start, [x, -20]],
          [end, [x + 90 * (random(0.741) - 0.5), 560 + random(0.539) * 250]],
        ],
        scale: flips,
        turn: [
          [start, random(0.337) * 180],
          [end, random(0.337) * 180 + 220],
        ],
        fade: [
          [end - 0.4, 1],
          [end, 0],
        ],
      },
    };
  });
  return toAnimation({ ...SCREEN, seconds: 3, layers });
}

function gift(box, shade, ribbon) {
  const bow = { r: 6, fill: 'none', stroke: ribbon, 'stroke-width': 4 };
  const body = [
    path('M9 28L51 28 51 52C51 54.2 49.2 56 47 56L13 56C10.8 56 9 54.2 9 52Z', box),
    path('M9 28L51 28 51 32 9 32Z', shade),
    path('M26 28L34 28 34 56 26 56Z', ribbon),
  ];
  const lid = [
    circle({ cx: 22, cy: 12, ...bow }),
    circle({ cx: 38, cy: 12, ...bow }),
    path('M9 17L51 17C53.2 17 54 18 54 19L54 28 6 28 6 19C6 18 6.8 17 9 17Z', box),
    path('M26 17L34 17 34 28 26 28Z', ribbon),
  ];
  const hop = (height) => [
    [0.2, [0, 0]],
    [0.45, [0, -height]],
    [0.7, [0, 0]],
    [0.95, [0, -height]],
    [1.2, [0, 0]],
  ];
  return toAnimation({
    width: 60,
    height: 60,
    seconds: 2,
    layers: [
      { elements: body, motion: { shift: hop(2) } },
      { elements: lid, motion: { shift: hop(5) } },
    ],
  });
}

export const adAnimations = {
  lottieConfettiAnimation: confetti(),
  lottieWhiteGiftAnimation: gift('#FFFFFF', '#DDDCE6', '#A9ADBD'),
  lottieRedGiftAnimation: gift('#F5576C', '#D9415A', '#FFDC65'),
  lottieGrayGiftAnimation: gift('#A9ADBD', '#9297AA', '#E6E8F0'),
};
