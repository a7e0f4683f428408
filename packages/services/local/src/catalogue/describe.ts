import { HOUR_S } from 'core';
import type { Text } from 'documents';
import { getPicturePath, type PictureName } from './pictures.js';

const FIRST_CREATED = Date.UTC(2026, 0, 5) / 1000;

/** Turns "Banana pancakes" into "banana-pancakes". */
export const toId = (name: string) =>
  name
    .toLowerCase()
    .replace(/[^a-z0-9]+/g, '-')
    .replace(/^-|-$/g, '');

interface Described {
  readonly id?: string;
  readonly name: string;
  readonly description: string;
  readonly picture: PictureName;
  readonly langs: { readonly name: Text; readonly description: Text };
}

/**
 * Returns the fields that all elements of the catalogue share. With `isNameOnPicture`, the picture has room for the
 * name at the bottom.
 */
export function describe(described: Described, index: number, address: string, isNameOnPicture = true) {
  const { id, name, description, picture, langs } = described;
  const createdAt = FIRST_CREATED + index * HOUR_S;
  return {
    id: id ?? toId(name),
    name,
    description,
    langs,
    previewUrl: `${address}/${getPicturePath(picture, index, isNameOnPicture)}`,
    createdAt,
    updatedAt: createdAt,
    public: true,
    verified: true,
  };
}
