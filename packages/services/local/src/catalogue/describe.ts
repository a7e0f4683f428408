import { getPicturePath, type PictureName } from './pictures.js';

const FIRST_CREATED = Date.UTC(2026, 0, 5) / 1000;
const HOUR = 3600;

/** "Banana pancakes" gives "banana-pancakes". */
export const toId = (name: string) =>
  name
    .toLowerCase()
    .replace(/[^a-z0-9]+/g, '-')
    .replace(/^-|-$/g, '');

interface Described {
  readonly name: string;
  readonly description: string;
  readonly picture: PictureName;
}

/** What all of the catalogue's elements have in common. */
export function describe({ name, description, picture }: Described, index: number, address: string) {
  const createdAt = FIRST_CREATED + index * HOUR;
  return {
    id: toId(name),
    name,
    description,
    langs: { name: { en: name }, description: description ? { en: description } : '' },
    previewUrl: `${address}/${getPicturePath(picture, index)}`,
    createdAt,
    updatedAt: createdAt,
    public: true,
    verified: true,
  };
}
