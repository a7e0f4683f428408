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

/** The hue is turned by an angle in degrees. A saturation or brightness of 1 changes nothing. */
type Colours = readonly [hue: number, saturation: number, brightness: number];
type Picture = readonly [file: string, similar: Backdrop, colours?: Colours];

/**
 * For each picture, its file in the emoji set, and the backdrop that it never gets: the colours are too similar. Foods
 * that the set doesn't have are drawn as one of a similar shape, in other colours.
 */
const PICTURES = {
  almond: ['1f4a7', 'amber', [165, 0.8, 0.5]],
  apple: ['1f34e', 'pink'],
  apricot: ['1f351', 'amber', [25, 1, 1]],
  avocado: ['1f951', 'green'],
  bacon: ['1f953', 'pink'],
  bagel: ['1f96f', 'amber'],
  baguette: ['1f956', 'amber'],
  banana: ['1f34c', 'amber'],
  beans: ['1fad8', 'amber'],
  beer: ['1f37a', 'amber'],
  bellPepper: ['1fad1', 'green'],
  berries: ['1fad0', 'blue'],
  blackberries: ['1f347', 'violet', [20, 0.6, 0.45]],
  blackCurrants: ['1fad0', 'violet', [20, 0.8, 0.4]],
  bone: ['1f356', 'amber'],
  bread: ['1f35e', 'amber'],
  broccoli: ['1f966', 'green'],
  bubbleTea: ['1f9cb', 'amber'],
  burger: ['1f354', 'amber'],
  burrito: ['1f32f', 'amber'],
  butter: ['1f9c8', 'amber'],
  cake: ['1f370', 'pink'],
  candy: ['1f36c', 'pink'],
  canned: ['1f96b', 'pink'],
  carrot: ['1f955', 'amber'],
  cashews: ['1fad8', 'amber', [35, 0.6, 6]],
  champagne: ['1f37e', 'green'],
  cheese: ['1f9c0', 'amber'],
  cherries: ['1f352', 'pink'],
  chestnut: ['1f330', 'amber'],
  chicken: ['1f357', 'amber'],
  chocolate: ['1f36b', 'pink'],
  chopsticks: ['1f962', 'pink'],
  cocktail: ['1f378', 'green'],
  coconut: ['1f965', 'amber'],
  coffee: ['2615', 'amber'],
  cookie: ['1f36a', 'amber'],
  corn: ['1f33d', 'amber'],
  crab: ['1f980', 'pink'],
  cranberries: ['1fad0', 'pink', [85, 2, 0.9]],
  croissant: ['1f950', 'amber'],
  cucumber: ['1f952', 'green'],
  cupcake: ['1f9c1', 'pink'],
  curry: ['1f35b', 'amber'],
  custard: ['1f36e', 'amber'],
  dango: ['1f361', 'green'],
  donut: ['1f369', 'pink'],
  dumpling: ['1f95f', 'amber'],
  egg: ['1f95a', 'amber'],
  eggplant: ['1f346', 'violet'],
  falafel: ['1f9c6', 'amber'],
  fish: ['1f41f', 'blue'],
  fishCake: ['1f365', 'violet'],
  flatbread: ['1fad3', 'amber'],
  fondue: ['1fad5', 'pink'],
  friedEgg: ['1f373', 'blue'],
  friedShrimp: ['1f364', 'amber'],
  fries: ['1f35f', 'pink'],
  fruitTree: ['1f333', 'green'],
  garlic: ['1f9c4', 'violet'],
  ginger: ['1fada', 'amber'],
  grain: ['1f33e', 'amber'],
  grapefruit: ['1f34a', 'pink', [-18, 1, 1]],
  grapes: ['1f347', 'violet'],
  greenApple: ['1f34f', 'green'],
  guava: ['1f350', 'green', [20, 1, 1]],
  hazelnut: ['1f330', 'amber', [10, 1.2, 1.4]],
  herb: ['1f33f', 'green'],
  honey: ['1f36f', 'amber'],
  hotDog: ['1f32d', 'amber'],
  hotPepper: ['1f336-fe0f', 'pink'],
  iceCream: ['1f368', 'blue'],
  jar: ['1fad9', 'blue'],
  juice: ['1f9c3', 'green'],
  kiwi: ['1f95d', 'green'],
  leafy: ['1f96c', 'green'],
  lemon: ['1f34b', 'amber'],
  lime: ['1f34b', 'green', [45, 1, 0.8]],
  lobster: ['1f99e', 'pink'],
  mango: ['1f96d', 'amber'],
  meat: ['1f969', 'pink'],
  melon: ['1f348', 'green'],
  milk: ['1f95b', 'blue'],
  mooncake: ['1f96e', 'amber'],
  mushroom: ['1f344', 'pink', [35, 0.4, 1]], // the emoji is a poisonous red one; in brown, it looks edible
  noodles: ['1f35c', 'amber'],
  octopus: ['1f419', 'pink'],
  olive: ['1fad2', 'green'],
  onion: ['1f9c5', 'amber'],
  orange: ['1f34a', 'amber'],
  oyster: ['1f9aa', 'blue'],
  palm: ['1f334', 'green'],
  pan: ['1f958', 'amber'],
  pancakes: ['1f95e', 'amber'],
  pasta: ['1f35d', 'amber'],
  peach: ['1f351', 'pink'],
  peanuts: ['1f95c', 'amber'],
  pear: ['1f350', 'green'],
  peas: ['1fadb', 'green'],
  persimmon: ['1f345', 'amber', [40, 1, 1]],
  pie: ['1f967', 'amber'],
  pineapple: ['1f34d', 'amber'],
  pistachios: ['1fad8', 'green', [80, 0.8, 3]],
  pizza: ['1f355', 'amber'],
  plate: ['1f37d-fe0f', 'violet'],
  plum: ['1f351', 'violet', [-60, 0.8, 0.5]],
  pomegranate: ['1f9c5', 'pink', [-40, 1.8, 0.85]],
  pomelo: ['1f34a', 'amber', [40, 1, 1]],
  popcorn: ['1f37f', 'pink'],
  porridge: ['1f963', 'blue'],
  pot: ['1f372', 'amber'],
  potato: ['1f954', 'amber'],
  pretzel: ['1f968', 'amber'],
  prune: ['1f351', 'violet', [-50, 0.4, 0.3]],
  pumpkin: ['1f383', 'amber'],
  rice: ['1f35a', 'violet'],
  riceBall: ['1f359', 'violet'],
  riceCracker: ['1f358', 'amber'],
  sake: ['1f376', 'blue'],
  salad: ['1f957', 'green'],
  salt: ['1f9c2', 'blue'],
  sandwich: ['1f96a', 'amber'],
  seedling: ['1f331', 'green'],
  shavedIce: ['1f367', 'blue'],
  shell: ['1f41a', 'pink'],
  shrimp: ['1f990', 'pink'],
  smoothie: ['1f964', 'pink'],
  softIce: ['1f366', 'amber'],
  squid: ['1f991', 'pink'],
  strawberry: ['1f353', 'pink'],
  sunflower: ['1f33b', 'amber'],
  sushi: ['1f363', 'pink'],
  sweetPotato: ['1f360', 'pink'],
  taco: ['1f32e', 'amber'],
  takeout: ['1f961', 'violet'],
  tamale: ['1fad4', 'amber'],
  tea: ['1f375', 'violet'],
  tomato: ['1f345', 'pink'],
  tropicalDrink: ['1f379', 'amber'],
  waffle: ['1f9c7', 'amber'],
  water: ['1f4a7', 'blue'],
  watermelon: ['1f349', 'green'],
  whisky: ['1f943', 'blue'],
  wine: ['1f377', 'pink'],
  wrap: ['1f959', 'green'],
} as const satisfies Record<string, Picture>;
export type PictureName = keyof typeof PICTURES;

/**
 * Returns the path of a picture. It is square if it shows several foods, and wide if it shows one. The backdrop changes
 * with `index`, so that neighbours in a list differ. `raised` leaves room for a card's title at the bottom.
 */
export function getPicturePath(names: PictureName | readonly PictureName[], index: number, raised = false) {
  const foods = [names].flat() as PictureName[];
  const similar = foods.map((name) => PICTURES[name][1]);
  const backdrops = Object.keys(BACKDROPS).filter((backdrop) => !similar.includes(backdrop as never));
  return `pictures/${backdrops[index % backdrops.length]}-${foods.join('_')}${raised ? '-raised' : ''}.svg`;
}

const ALONE = [[227, 54, 186]] as const;
const RAISED = [[247, 44, 146]] as const;
const TOGETHER = [
  [60, 110, 250],
  [335, 90, 250],
  [185, 275, 280],
] as const;

const { resolve } = createRequire(import.meta.url);

const read = (name: PictureName) =>
  `data:image/webp;base64,${readFileSync(resolve(`@lobehub/fluent-emoji-3d/assets/${PICTURES[name][0]}.webp`), 'base64')}`;

/** Draws porridge and berries into the porridge emoji, which is an empty bowl with a spoon. */
const drawFilling = () => `<clipPath id="inside"><rect x="68" y="122" width="377" height="198" rx="88"/></clipPath>
<clipPath id="handle"><path d="M370 20 430 50 330 238 266 226Z"/></clipPath>
<radialGradient id="cream"><stop stop-color="#FFF6E0"/><stop offset="1" stop-color="#EBCF9F"/></radialGradient>
<ellipse cx="256" cy="272" rx="192" ry="92" fill="url(#cream)" clip-path="url(#inside)"/>
<image width="512" height="512" href="${read('porridge')}" clip-path="url(#handle)"/>
<image x="112" y="176" width="130" height="130" href="${read('berries')}"/>
<image x="300" y="206" width="92" height="92" href="${read('strawberry')}"/>`;

function drawFilter(name: PictureName) {
  const [, , colours]: Picture = PICTURES[name];
  if (!colours) return '';
  const [hue, saturation, brightness] = colours;
  return `<filter id="${name}"><feColorMatrix type="hueRotate" values="${hue}"/>
<feColorMatrix type="saturate" values="${saturation}"/><feComponentTransfer>
${['R', 'G', 'B'].map((channel) => `<feFunc${channel} type="linear" slope="${brightness}"/>`).join('')}
</feComponentTransfer></filter>`;
}

/** Draws the picture with this path as SVG. Returns `undefined` if there is none. */
export function drawPicture(path: string) {
  const [, backdrop = '', names = '', raised] = /^pictures\/(\w+)-(\w+)(-raised)?\.svg$/.exec(path) ?? [];
  const foods = names.split('_') as PictureName[];
  const places = foods.length > 1 ? TOGETHER : raised ? RAISED : ALONE;
  if (!Object.hasOwn(BACKDROPS, backdrop) || foods.length > places.length) return;
  if (!foods.every((name) => Object.hasOwn(PICTURES, name))) return;
  const height = foods.length === 1 ? 320 : 640;
  const drawn = foods.map((name, index) => {
    const [x, y, size] = places[index]!;
    const filter = drawFilter(name);
    return `${filter}<ellipse cx="${x + size / 2}" cy="${y + size * 1.03}" rx="${size * 0.4}" ry="${size * 0.065}" fill="url(#shadow)"/>
<image${filter && ` filter="url(#${name})"`} x="${x}" y="${y}" width="${size}" height="${size}" href="${read(name)}"/>
${name === 'porridge' ? `<svg x="${x}" y="${y}" width="${size}" height="${size}" viewBox="0 0 512 512">${drawFilling()}</svg>` : ''}`;
  });
  return `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 640 ${height}" width="640" height="${height}">
<radialGradient id="glow" gradientUnits="userSpaceOnUse" cx="320" cy="${height * (raised ? 0.37 : 0.46)}" r="${height * 0.59}">
<stop stop-color="#fff" stop-opacity=".6"/><stop offset="1" stop-color="#fff" stop-opacity="0"/></radialGradient>
<radialGradient id="shadow"><stop stop-opacity=".3"/><stop offset="1" stop-opacity="0"/></radialGradient>
<rect width="640" height="${height}" fill="${BACKDROPS[backdrop as Backdrop]}"/>
<rect width="640" height="${height}" fill="url(#glow)"/>
${drawn.join('\n')}
</svg>`;
}
