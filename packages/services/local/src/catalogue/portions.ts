export const PORTION_WORDS = {
  piece: 'Piece',
  slice: 'Slice',
  half: 'Half',
  /** Smaller than the usual piece, glass or cup. */
  small: 'Small',
  large: 'Large',
  cup: 'Cup',
  glass: 'Glass',
  mug: 'Mug',
  /** For spirits or espresso. */
  shot: 'Shot',
  bottle: 'Bottle',
  can: 'Can',
  /** For yogurt. */
  pot: 'Pot',
  packet: 'Packet',
  bowl: 'Bowl',
  plate: 'Plate',
  /** For food without a unit, such as meat and stews. The app translates this word itself. */
  serving: 'Serving',
  handful: 'Handful',
  tablespoon: 'Tablespoon',
  teaspoon: 'Teaspoon',
  pinch: 'Pinch',
  /** For ice cream or powder. */
  scoop: 'Scoop',
  /** For chocolate or muesli. */
  bar: 'Bar',
  /** For fish. */
  fillet: 'Fillet',
  stick: 'Stick',
  /** For celery. */
  stalk: 'Stalk',
  leaf: 'Leaf',
  /** For garlic. */
  clove: 'Clove',
  /** For sugar, yeast or stock. */
  cube: 'Cube',
  /** For seaweed. */
  sheet: 'Sheet',
} as const;
export type PortionWord = keyof typeof PORTION_WORDS;
