/** The words in which portions are counted, with their English names. */
export const PORTION_WORDS = {
  piece: 'Piece',
  slice: 'Slice',
  half: 'Half',
  /** A small one, when the usual one is a piece, a glass or a cup. */
  small: 'Small',
  large: 'Large',
  cup: 'Cup',
  glass: 'Glass',
  mug: 'Mug',
  /** Of spirits or espresso. */
  shot: 'Shot',
  bottle: 'Bottle',
  can: 'Can',
  /** Of yogurt. */
  pot: 'Pot',
  packet: 'Packet',
  bowl: 'Bowl',
  plate: 'Plate',
  /** Of what is neither counted nor put into a vessel, as meat and stews; the app has its own word for it. */
  serving: 'Serving',
  handful: 'Handful',
  tablespoon: 'Tablespoon',
  teaspoon: 'Teaspoon',
  pinch: 'Pinch',
  /** Of ice cream or powder. */
  scoop: 'Scoop',
  /** Of chocolate or muesli. */
  bar: 'Bar',
  /** Of fish. */
  fillet: 'Fillet',
  stick: 'Stick',
  /** Of celery. */
  stalk: 'Stalk',
  leaf: 'Leaf',
  /** Of garlic. */
  clove: 'Clove',
  /** Of sugar, yeast or stock. */
  cube: 'Cube',
  /** Of seaweed. */
  sheet: 'Sheet',
} as const;
export type PortionWord = keyof typeof PORTION_WORDS;
