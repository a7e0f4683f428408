import type { Meal } from 'core';
import { createIcon, createPicture, type DrawingProps, ProductsAndRecipesSvg } from 'halvora-components';
import { PibboCelebrating, PibboHappy, PibboWaving } from 'halvora-elements';
import { BowlFood } from 'phosphor-react-native/src/icons/BowlFood';
import { BowlSteam } from 'phosphor-react-native/src/icons/BowlSteam';
import { Bread } from 'phosphor-react-native/src/icons/Bread';
import { Coffee } from 'phosphor-react-native/src/icons/Coffee';
import { Cookie } from 'phosphor-react-native/src/icons/Cookie';
import { ForkKnife } from 'phosphor-react-native/src/icons/ForkKnife';
import { OrangeSlice } from 'phosphor-react-native/src/icons/OrangeSlice';
import type { ComponentType } from 'react';
import type { DietTrackerElementType } from '../data/common/vocabulary';

type Drawing = ComponentType<DrawingProps>;

const MEAL_PICTURES: Readonly<Record<Meal, Drawing>> = {
  breakfast: createPicture(require('@lobehub/fluent-emoji-3d/assets/1f373.webp')),
  brunch: createPicture(require('@lobehub/fluent-emoji-3d/assets/1f950.webp')),
  lunch: createPicture(require('@lobehub/fluent-emoji-3d/assets/1f35b.webp')),
  dinner: createPicture(require('@lobehub/fluent-emoji-3d/assets/1f35d.webp')),
  snack: createPicture(require('@lobehub/fluent-emoji-3d/assets/1f36a.webp')),
  supper: createPicture(require('@lobehub/fluent-emoji-3d/assets/1f963.webp')),
  other: createPicture(require('@lobehub/fluent-emoji-3d/assets/1f353.webp')),
};
const ANY_MEAL_PICTURE = createPicture(require('@lobehub/fluent-emoji-3d/assets/1f37d-fe0f.webp'));

const MEAL_ICONS: Readonly<Record<Meal, Drawing>> = {
  breakfast: createIcon(Coffee),
  brunch: createIcon(Bread),
  lunch: createIcon(BowlFood),
  dinner: createIcon(ForkKnife),
  snack: createIcon(Cookie),
  supper: createIcon(BowlSteam),
  other: createIcon(OrangeSlice),
};

/** Returns the picture of a meal such as breakfast or, with `vector`, a small icon whose colour can be set. */
export function getMealIconByType(meal?: Meal, vector = false): Drawing {
  if (vector) return MEAL_ICONS[meal ?? 'other'] ?? MEAL_ICONS.other;
  return (meal && MEAL_PICTURES[meal]) || ANY_MEAL_PICTURE;
}

const PICTURES: Readonly<Record<Exclude<DietTrackerElementType, 'meal'>, Drawing>> = {
  product: createPicture(require('@lobehub/fluent-emoji-3d/assets/1f34e.webp')),
  recipe: createPicture(require('@lobehub/fluent-emoji-3d/assets/1f372.webp')),
  plan: createPicture(require('@lobehub/fluent-emoji-3d/assets/1f4c5.webp')),
  diet: createPicture(require('@lobehub/fluent-emoji-3d/assets/1f957.webp')),
};

/** Returns the picture for elements that have none of their own. */
export function getElementPreviewByType(type?: DietTrackerElementType, meal?: Meal): Drawing {
  if (type === 'meal') return getMealIconByType(meal);
  return (type && PICTURES[type]) || ProductsAndRecipesSvg;
}

export const AVATARS = {
  AvatarDefault: PibboHappy,
  AvatarMonth: PibboWaving,
  AvatarQuarterYear: PibboCelebrating,
};
