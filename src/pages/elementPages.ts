/** What each element can hold, and so what can be opened inside it. */
export const HELD = {
  recipe: ['product', 'recipe'],
  meal: ['product', 'recipe'],
  plan: ['product', 'recipe', 'meal'],
  diet: ['product', 'recipe', 'meal', 'plan'],
  day: ['product', 'recipe', 'meal', 'plan'],
} as const;

/** What an element's list of parts is called; a food has none. */
const PARTS = { product: '', recipe: 'Ingredients', meal: 'Ingredients', plan: 'Meals', diet: 'Plans' } as const;

export type AncestorKind = keyof typeof HELD;
export const ANCESTORS = Object.keys(HELD) as readonly AncestorKind[];

export type ElementKind = keyof typeof PARTS;

/** A page of an element. */
export interface ElementPage {
  readonly kind: ElementKind;
  /** The element itself, its form, the list of its parts, or what can be added to them: of ingredients, foods first. */
  readonly to: 'view' | 'edit' | 'parts' | 'add';
  /** In whose stack it is opened; without one it is in its own. */
  readonly ancestor?: AncestorKind;
}

export const upperFirst = (name: string) => `${name.charAt(0).toUpperCase()}${name.slice(1)}`;

export const canHold = (ancestor: AncestorKind, kind: ElementKind) =>
  (HELD[ancestor] as readonly ElementKind[]).includes(kind);

export const hasIngredients = (kind: ElementKind) => PARTS[kind] === 'Ingredients';

/** "recipe", "planMealsAdd", "dietChildrenEditMeal", "mealIngredientsProductsAdd". */
export function getPageKey({ kind, to, ancestor }: ElementPage): string {
  const parts = PARTS[kind];
  const name = {
    view: kind,
    edit: `edit${upperFirst(kind)}`,
    parts: `${kind}${parts}`,
    add: `${kind}${parts}${hasIngredients(kind) ? 'Products' : ''}Add`,
  }[to];
  return ancestor ? `${ancestor}Children${upperFirst(name)}` : name;
}

/** Called after its route, but for a few. */
export const getScreenName = (page: ElementPage) =>
  `${upperFirst(getPageKey(page))}${page.ancestor && page.to === 'add' ? '' : 'Screen'}`;

/** What an element's id is called in its path. A recipe can hold a recipe, so that a child needs a name of its own. */
export const getIdName = ({ kind, ancestor }: Omit<ElementPage, 'to'>) =>
  ancestor && (kind === 'product' || kind === 'recipe') ? 'elementId' : `${kind}Id`;

const getOwnPath = (kind: ElementKind | 'day') =>
  kind === 'day' ? 'days/:dayId' : `providers/:providerId/${kind}s/:${kind}Id`;

/** "providers/:providerId/diets/:dietId/children/meals/:mealId/edit". */
export function getPagePath({ to, ...place }: ElementPage): string {
  const { kind, ancestor } = place;
  const parts = `/${PARTS[kind].toLowerCase()}`;
  const own = ancestor ? `${getOwnPath(ancestor)}/children/${kind}s/:${getIdName(place)}` : getOwnPath(kind);
  const ending = { view: '', edit: '/edit', parts, add: `${parts}${hasIngredients(kind) ? '/products' : ''}/add` }[to];
  return own + ending;
}

export const getPages = (kind: ElementKind, ancestor?: AncestorKind): readonly ElementPage[] =>
  (PARTS[kind] ? (['view', 'edit', 'parts', 'add'] as const) : (['view', 'edit'] as const)).map((to) => ({
    kind,
    to,
    ancestor,
  }));

/** All that opens in an element's stack: its own pages, and those of what it holds. A day has none of its own. */
export const getStackPages = (kind: AncestorKind): readonly ElementPage[] => [
  ...(kind === 'day' ? [] : getPages(kind)),
  ...HELD[kind].flatMap((child) => getPages(child, kind)),
];

/** What ingredients are added to: a recipe, a meal, or a meal of a day, which has no page of its own. */
export type IngredientsPlace = Omit<ElementPage, 'to'> | 'dayMeal' | 'dayShallowMeal';

/** The key of their list, with which those of the pages that add to it begin. */
export const getIngredientsKey = (place: IngredientsPlace) =>
  typeof place === 'string' ? `${place}Ingredients` : getPageKey({ ...place, to: 'parts' });
