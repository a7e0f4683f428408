import { faces } from './faces.mjs';
import { animateDrawing, EASE_OUT, LINEAR, toAnimation } from './lottie.mjs';

const COLORS = ['#84EB86', '#8A51FF', '#FFC500', '#F76294', '#5797F8'];
const path = (d, fill) => ({ tag: 'path', attributes: { d, fill }, children: [] });
const dot = (r, fill) => ({ tag: 'circle', attributes: { cx: 0, cy: 0, r, fill }, children: [] });
const times = (count, make) => Array.from({ length: count }, (_, index) => make(index));

const SCREEN = { width: 390, height: 844 };
const SPLASH_SECONDS = 0.55;

/**
 * Leaves and dots that grow around the logo, drift outwards and fade. They start late, because the platform's splash
 * screen still covers the beginning.
 */
function splash() {
  const count = 16;
  const layers = times(count, (index) => {
    const angle = ((index + 0.5) / count) * 2 * Math.PI;
    const isLeaf = index % 2 === 0;
    const at = (reach) => [
      SCREEN.width / 2 + reach * Math.cos(angle),
      SCREEN.height / 2 + reach * 1.15 * Math.sin(angle),
    ];
    const start = 0.22 + (index % 4) * 0.02;
    const size = isLeaf ? 1 + (index % 3) * 0.2 : 1;
    const turn = (angle * 180) / Math.PI;
    return {
      elements: [
        isLeaf
          ? path('M-12 0C-6-10 6-10 12 0 6 10-6 10-12 0Z', index % 4 ? '#5FD162' : '#84EB86')
          : dot(4, COLORS[(index >> 1) % COLORS.length]),
      ],
      motion: {
        ease: EASE_OUT,
        shift: [
          [start, at(92)],
          [SPLASH_SECONDS, at(isLeaf ? 165 : 140)],
        ],
        scale: [
          [start, [0, 0]],
          [start + 0.14, [size, size]],
          [SPLASH_SECONDS, [size * 0.7, size * 0.7]],
        ],
        turn: [
          [start, turn],
          [SPLASH_SECONDS, turn + 50],
        ],
        fade: [
          [0.42, 1],
          [0.54, 0],
        ],
      },
    };
  });
  return toAnimation({ ...SCREEN, seconds: SPLASH_SECONDS, layers });
}

const BRAND_COLOR = '#8A51FF';
const LOADER = { width: 100, height: 100, seconds: 1.2 };

function loadingCircle() {
  const line = { stroke: BRAND_COLOR, 'stroke-width': 7 };
  const ring = { tag: 'circle', attributes: { cx: 50, cy: 50, r: 30, opacity: 0.2, ...line }, children: [] };
  const arc = { tag: 'path', attributes: { d: 'M50 20C66.57 20 80 33.43 80 50', ...line }, children: [] };
  const turn = [
    [0, 0],
    [LOADER.seconds, 360],
  ];
  const layers = [{ elements: [ring, arc], motion: { ease: LINEAR, pivot: [50, 50], turn } }];
  return toAnimation({ ...LOADER, layers });
}

function loadingLine() {
  const layers = times(4, (index) => {
    const at = index * 0.2;
    const wave = (low, high) => [
      [at, low],
      [at + 0.25, high],
      [at + 0.5, low],
    ];
    const x = 23 + index * 18;
    return { elements: [dot(5, BRAND_COLOR)], motion: { shift: wave([x, 53], [x, 46]), fade: wave(0.35, 1) } };
  });
  return toAnimation({ ...LOADER, layers });
}

/** Dots and leaves that float behind a drawing. They end where they started, so that the loop is seamless. */
function floating() {
  const seconds = 4;
  const layers = times(12, (index) => {
    const side = index % 2 ? 1 : -1;
    const row = index >> 1;
    const x = 180 + side * (80 + ((row * 41 + index * 7) % 85));
    const y = 20 + row * 23 + side * 5;
    const color = COLORS[index % COLORS.length];
    const wave = (low, high) => [
      [0, low],
      [seconds / 2, high],
      [seconds, low],
    ];
    return {
      elements: [index % 3 ? dot(3 + (index % 4), color) : path('M-9 0C-5-8 5-8 9 0 5 8-5 8-9 0Z', color)],
      motion: {
        shift: wave([x, y + 8], [x + side * 6, y - 8]),
        turn: wave(index * 40, index * 40 + 50),
        fade: index % 4 < 2 ? wave(0.2, 0.55) : wave(0.55, 0.2),
      },
    };
  });
  return toAnimation({ width: 360, height: 160, seconds, layers });
}

const FEET = [45, 93];
const blink = (seconds) => ({
  pivot: [46, 53],
  scale: [
    [seconds, [1, 1]],
    [seconds + 0.08, [1, 0.1]],
    [seconds + 0.18, [1, 1]],
  ],
});

const swing = (pivot, degrees, beat, count) => ({
  pivot,
  turn: times(count * 2 + 1, (at) => [at * beat, at % 2 ? degrees : 0]),
});

export const animations = {
  ...faces,
  lottieSplashAnimation: splash(),
  lottieCircleLoadingAnimation: loadingCircle(),
  lottieLineLoadingAnimation: loadingLine(),
  lottieFloatingAnimation: floating(),
  lottiePibboDefaultAnimation: animateDrawing('pibbo-happy.svg', {
    seconds: 2.4,
    body: {
      pivot: FEET,
      scale: [
        [0, [1, 1]],
        [0.6, [1.025, 0.97]],
        [1.2, [1, 1]],
        [1.8, [1.025, 0.97]],
        [2.4, [1, 1]],
      ],
    },
    shadow: { apart: true },
    leaf: swing([45, 18], 9, 0.6, 2),
    eyes: blink(1.1),
  }),
  lottiePibboReadyAnimation: animateDrawing('pibbo-celebrating.svg', {
    seconds: 1.8,
    body: {
      pivot: FEET,
      scale: times(9, (at) => [at * 0.225, at % 2 ? [1.04, 0.94] : [1, 1]]),
    },
    shadow: { apart: true },
    'left-arm': swing([17, 60], 14, 0.225, 4),
    'right-arm': swing([73, 60], -14, 0.225, 4),
    leaf: swing([45, 18], 8, 0.45, 2),
    confetti: {
      apart: true,
      pivot: [45, 30],
      scale: [
        [0, [1, 1]],
        [0.45, [0.9, 0.85]],
        [0.9, [1, 1]],
        [1.35, [0.9, 0.85]],
        [1.8, [1, 1]],
      ],
    },
  }),
  lottiePibboLowAnimation: animateDrawing('pibbo-thinking.svg', {
    seconds: 2.4,
    body: {
      pivot: FEET,
      turn: [
        [0, 0],
        [0.7, -3],
        [1.7, 3],
        [2.4, 0],
      ],
    },
    shadow: { apart: true },
    brows: {
      shift: [
        [0.3, [0, 0]],
        [0.6, [0, -2]],
        [1.5, [0, -2]],
        [1.8, [0, 0]],
      ],
    },
    question: {
      apart: true,
      pivot: [70, 25],
      scale: [
        [0, [1, 1]],
        [0.6, [0.85, 0.85]],
        [1.2, [1, 1]],
        [1.8, [0.85, 0.85]],
        [2.4, [1, 1]],
      ],
    },
  }),
  lottiePibboWarningAnimation: animateDrawing('pibbo-worried.svg', {
    seconds: 2,
    body: {
      pivot: FEET,
      turn: [
        [0.2, 0],
        [0.4, -3],
        [0.6, 3],
        [0.8, -3],
        [1, 3],
        [1.2, 0],
      ],
    },
    shadow: { apart: true },
    eyes: blink(1.5),
    drop: {
      apart: true,
      pivot: [78, 18],
      shift: [
        [0.2, [0, 0]],
        [0.9, [2, 22]],
        [1.1, [0, 0]],
        [2, [0, 0]],
      ],
      fade: [
        [0.5, 1],
        [0.9, 0],
        [1.2, 0],
        [1.5, 1],
      ],
    },
  }),
};
