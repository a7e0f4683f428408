/** The names of portions. The comments show translators what a word is used for. */
export const PORTION_WORDS = {
  piece: 'Piece',
  slice: 'Slice',
  half: 'Half',
  /** A small apple, or a small glass of wine. */
  small: 'Small',
  large: 'Large',
  cup: 'Cup',
  glass: 'Glass',
  mug: 'Mug',
  /** A shot of spirits or espresso. */
  shot: 'Shot',
  bottle: 'Bottle',
  can: 'Can',
  /** A pot of yogurt. */
  pot: 'Pot',
  packet: 'Packet',
  bowl: 'Bowl',
  plate: 'Plate',
  /** A serving of meat or stew. The files in `locales/` leave this word out, because the app translates it itself. */
  serving: 'Serving',
  handful: 'Handful',
  tablespoon: 'Tablespoon',
  teaspoon: 'Teaspoon',
  pinch: 'Pinch',
  /** A scoop of ice cream or powder. */
  scoop: 'Scoop',
  /** A bar of chocolate or muesli. */
  bar: 'Bar',
  /** A fillet of fish. */
  fillet: 'Fillet',
  stick: 'Stick',
  /** A stalk of celery. */
  stalk: 'Stalk',
  leaf: 'Leaf',
  /** A clove of garlic. */
  clove: 'Clove',
  /** A cube of sugar, yeast or stock. */
  cube: 'Cube',
  /** A sheet of seaweed. */
  sheet: 'Sheet',
} as const;
export type PortionWord = keyof typeof PORTION_WORDS;
