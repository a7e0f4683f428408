// Leaves and dots that fly from behind the logo and fade, as a Lottie animation.
const WIDTH = 390;
const HEIGHT = 844;
const FRAMES = 66; // 1.1 s
const COLORS = ['#84EB86', '#8A51FF', '#FFC500', '#F76294', '#5797F8'];

const still = (k) => ({ a: 0, k });
const rgb = (hex) => [1, 3, 5].map((at) => Number.parseInt(hex.slice(at, at + 2), 16) / 255);
const out = { x: [0.2], y: [0] };
const into = { x: [0.2], y: [1] };
const moving = (...keys) => ({
  a: 1,
  k: keys.map(([t, s], i) => (i < keys.length - 1 ? { t, s, o: out, i: into } : { t, s })),
});

const leaf = {
  ty: 'sh',
  ks: still({
    c: true,
    v: [
      [-9, 9],
      [9, -9],
    ],
    o: [
      [-3, -12],
      [0, 12],
    ],
    i: [
      [12, 0],
      [-12, -3],
    ],
  }),
};
const dot = { ty: 'el', p: still([0, 0]), s: still([9, 9]) };

function particle(index, count) {
  const angle = (index / count) * 2 * Math.PI + 0.3;
  const reach = index % 2 ? 150 : 115;
  const start = (index % 3) * 4;
  const end = [WIDTH / 2 + reach * Math.cos(angle), HEIGHT / 2 - 20 + reach * Math.sin(angle), 0];
  return {
    ty: 4,
    ind: index + 1,
    ip: 0,
    op: FRAMES,
    st: 0,
    ks: {
      p: moving([start, [WIDTH / 2, HEIGHT / 2 - 20, 0]], [FRAMES - 12, end]),
      s: moving([start, [0, 0, 100]], [start + 18, [100, 100, 100]], [FRAMES - 2, [60, 60, 100]]),
      r: moving([start, [0]], [FRAMES - 2, [index % 2 ? 160 : -120]]),
      o: moving([start, [0]], [start + 6, [100]], [FRAMES - 26, [100]], [FRAMES - 2, [0]]),
      a: still([0, 0, 0]),
    },
    shapes: [
      {
        ty: 'gr',
        it: [
          index % 2 ? dot : leaf,
          { ty: 'fl', c: still([...rgb(COLORS[index % COLORS.length]), 1]), o: still(100) },
          { ty: 'tr', p: still([0, 0]), a: still([0, 0]), s: still([100, 100]), r: still(0), o: still(100) },
        ],
      },
    ],
  };
}

export const splashAnimation = () => ({
  v: '5.7.0',
  fr: 60,
  ip: 0,
  op: FRAMES,
  w: WIDTH,
  h: HEIGHT,
  assets: [],
  layers: Array.from({ length: 14 }, (_, index) => particle(index, 14)),
});
