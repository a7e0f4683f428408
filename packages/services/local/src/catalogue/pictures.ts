import { readFileSync } from 'node:fs';
import { createRequire } from 'node:module';

const BACKDROPS = {
  green: '#5DB38F',
  blue: '#76A7DD',
  pink: '#DD8BA4',
  amber: '#CC9B43',
  violet: '#AB98E7',
  teal: '#5CAFB8',
};
type Backdrop = keyof typeof BACKDROPS;

/** Drawings by name: the file in the picture set, and the backdrops on which it would drown. */
const PICTURES = {
  apple: ['1f34e', 'pink'],
  avocado: ['1f951', 'green'],
  bacon: ['1f953', 'pink'],
  banana: ['1f34c', 'amber'],
  beans: ['1fad8', 'amber'],
  beet: ['1f360', 'pink'],
  bellPepper: ['1fad1', 'green'],
  berries: ['1fad0', 'blue'],
  bone: ['1f356', 'amber'],
  bread: ['1f35e', 'amber'],
  broccoli: ['1f966', 'green'],
  burrito: ['1f32f', 'amber'],
  butter: ['1f9c8', 'amber'],
  carrot: ['1f955', 'amber'],
  cheese: ['1f9c0', 'amber'],
  cherries: ['1f352', 'pink'],
  chestnut: ['1f330', 'amber'],
  chicken: ['1f357', 'amber'],
  coconut: ['1f965', 'amber'],
  coffee: ['2615', 'amber'],
  corn: ['1f33d', 'amber'],
  crab: ['1f980', 'pink'],
  cucumber: ['1f952', 'green'],
  curry: ['1f35b', 'amber'],
  egg: ['1f95a', 'amber'],
  eggplant: ['1f346', 'violet'],
  fish: ['1f41f', 'blue'],
  flatbread: ['1fad3', 'amber'],
  friedEgg: ['1f373', 'blue'],
  garlic: ['1f9c4', 'violet'],
  ginger: ['1fada', 'amber'],
  grain: ['1f33e', 'amber'],
  grapes: ['1f347', 'violet'],
  greenApple: ['1f34f', 'green'],
  herb: ['1f33f', 'green'],
  honey: ['1f36f', 'amber'],
  hotPepper: ['1f336-fe0f', 'pink'],
  jar: ['1fad9', 'blue'],
  juice: ['1f9c3', 'green'],
  kiwi: ['1f95d', 'green'],
  leafy: ['1f96c', 'green'],
  lemon: ['1f34b', 'amber'],
  lobster: ['1f99e', 'pink'],
  mango: ['1f96d', 'amber'],
  meat: ['1f969', 'pink'],
  melon: ['1f348', 'green'],
  milk: ['1f95b', 'blue'],
  mushroom: ['1f344', 'pink'],
  noodles: ['1f35c', 'amber'],
  octopus: ['1f419', 'pink'],
  onion: ['1f9c5', 'amber'],
  orange: ['1f34a', 'amber'],
  oyster: ['1f9aa', 'blue'],
  pan: ['1f958', 'amber'],
  pancakes: ['1f95e', 'amber'],
  pasta: ['1f35d', 'amber'],
  peach: ['1f351', 'pink'],
  peanuts: ['1f95c', 'amber'],
  pear: ['1f350', 'green'],
  peas: ['1fadb', 'green'],
  pie: ['1f967', 'amber'],
  pineapple: ['1f34d', 'amber'],
  plate: ['1f37d-fe0f', 'violet'],
  porridge: ['1f963', 'blue'],
  pot: ['1f372', 'amber'],
  potato: ['1f954', 'amber'],
  pumpkin: ['1f383', 'amber'],
  redPepper: ['1f336-fe0f', 'pink'],
  rice: ['1f35a', 'violet'],
  salad: ['1f957', 'green'],
  sandwich: ['1f96a', 'amber'],
  seedling: ['1f331', 'green'],
  shrimp: ['1f990', 'pink'],
  smoothie: ['1f964', 'pink'],
  squid: ['1f991', 'pink'],
  strawberry: ['1f353', 'pink'],
  sunflower: ['1f33b', 'amber'],
  sweetPotato: ['1f360', 'pink'],
  taco: ['1f32e', 'amber'],
  tomato: ['1f345', 'pink'],
  watermelon: ['1f349', 'green'],
  wrap: ['1f959', 'green'],
} as const satisfies Record<string, readonly [file: string, unlike: Backdrop]>;
export type PictureName = keyof typeof PICTURES;

/** The path of a picture; neighbours with running numbers stand on different backdrops. Three foods make a square. */
export function getPicturePath(names: PictureName | readonly PictureName[], index: number) {
  const foods = [names].flat() as PictureName[];
  const unlike = foods.map((name) => PICTURES[name][1]);
  const backdrops = Object.keys(BACKDROPS).filter((backdrop) => !unlike.includes(backdrop as never));
  return `pictures/${backdrops[index % backdrops.length]}-${foods.join('_')}.svg`;
}

const ALONE = [[227, 54, 186]] as const;
const TOGETHER = [
  [60, 110, 250],
  [335, 90, 250],
  [185, 275, 280],
] as const;

const { resolve } = createRequire(import.meta.url);

/** Foods on a coloured backdrop, with a soft glow and small shadows; nothing for an unknown path. */
export function drawPicture(path: string) {
  const [, backdrop = '', names = ''] = /^pictures\/(\w+)-(\w+)\.svg$/.exec(path) ?? [];
  const foods = names.split('_') as PictureName[];
  const places = foods.length === 1 ? ALONE : TOGETHER;
  if (!Object.hasOwn(BACKDROPS, backdrop) || foods.length > places.length) return;
  if (!foods.every((name) => Object.hasOwn(PICTURES, name))) return;
  const height = foods.length === 1 ? 320 : 640;
  const drawn = foods.map((name, index) => {
    const [x, y, size] = places[index]!;
    const file = readFileSync(resolve(`@lobehub/fluent-emoji-3d/assets/${PICTURES[name][0]}.webp`), 'base64');
    // The set has one mushroom only, the poisonous one: without its red it can be eaten.
    const filter = name === 'mushroom' ? ' filter="url(#plain)"' : '';
    return `<ellipse cx="${x + size / 2}" cy="${y + size * 1.03}" rx="${size * 0.4}" ry="${size * 0.065}" fill="url(#shadow)"/>
<image${filter} x="${x}" y="${y}" width="${size}" height="${size}" href="data:image/webp;base64,${file}"/>`;
  });
  return `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 640 ${height}" width="640" height="${height}">
<radialGradient id="glow" gradientUnits="userSpaceOnUse" cx="320" cy="${height * 0.46}" r="${height * 0.59}">
<stop stop-color="#fff" stop-opacity=".6"/><stop offset="1" stop-color="#fff" stop-opacity="0"/></radialGradient>
<radialGradient id="shadow"><stop stop-opacity=".3"/><stop offset="1" stop-opacity="0"/></radialGradient>
<filter id="plain"><feColorMatrix type="hueRotate" values="35"/><feColorMatrix type="saturate" values=".4"/></filter>
<rect width="640" height="${height}" fill="${BACKDROPS[backdrop as Backdrop]}"/>
<rect width="640" height="${height}" fill="url(#glow)"/>
${drawn.join('\n')}
</svg>`;
}
