export const CHILD_KINDS = {
  recipe: ['product', 'recipe'],
  meal: ['product', 'recipe'],
  plan: ['product', 'recipe', 'meal'],
  diet: ['product', 'recipe', 'meal', 'plan'],
  day: ['product', 'recipe', 'meal', 'plan'],
} as const;

/** The name of each element's list of parts. Foods have none. */
const PARTS = { product: '', recipe: 'Ingredients', meal: 'Ingredients', plan: 'Meals', diet: 'Plans' } as const;

export type AncestorKind = keyof typeof CHILD_KINDS;
export const ANCESTORS = Object.keys(CHILD_KINDS) as readonly AncestorKind[];

export type ElementKind = keyof typeof PARTS;

export interface ElementPage {
  readonly kind: ElementKind;
  /**
   * What the page shows: the element, its form, the list of its parts, or a search for parts to add. For ingredients,
   * "add" only finds foods; there is another page that adds recipes.
   */
  readonly to: 'view' | 'edit' | 'parts' | 'add';
  /** The element that contains this one, if the page is opened from there. It is then part of the ancestor's stack. */
  readonly ancestor?: AncestorKind;
}

export const upperFirst = (name: string) => `${name.charAt(0).toUpperCase()}${name.slice(1)}`;

export const canContain = (ancestor: AncestorKind, kind: ElementKind) =>
  (CHILD_KINDS[ancestor] as readonly ElementKind[]).includes(kind);

export const hasIngredients = (kind: ElementKind) => PARTS[kind] === 'Ingredients';

/** Returns the page's key in `NavigationPaths`, for example "planMealsAdd" or "dietChildrenEditMeal". */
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

export const getScreenName = (page: ElementPage) =>
  `${upperFirst(getPageKey(page))}${page.ancestor && page.to === 'add' ? '' : 'Screen'}`;

/**
 * Returns the name of the path parameter for the element's id. Foods and recipes inside another element share the name
 * `elementId`: a recipe can be inside a recipe, and `recipeId` is then the id of the outer one.
 */
export const getIdName = ({ kind, ancestor }: Omit<ElementPage, 'to'>) =>
  ancestor && (kind === 'product' || kind === 'recipe') ? 'elementId' : `${kind}Id`;

const getOwnPath = (kind: ElementKind | 'day') =>
  kind === 'day' ? 'days/:dayId' : `providers/:providerId/${kind}s/:${kind}Id`;

/** Returns the page's path, for example "providers/:providerId/diets/:dietId/children/meals/:mealId/edit". */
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

/**
 * Returns all pages in an element's stack: its own, and those of the elements that it can contain. A day has no pages
 * of its own.
 */
export const getStackPages = (kind: AncestorKind): readonly ElementPage[] => [
  ...(kind === 'day' ? [] : getPages(kind)),
  ...CHILD_KINDS[kind].flatMap((child) => getPages(child, kind)),
];

/**
 * Anything that ingredients can be added to: a recipe, a meal, or a meal in the diary. `dayMeal` already exists there.
 * `dayShallowMeal` may not exist yet, so its path contains the date and the kind of meal instead of an id.
 */
export type IngredientsPlace = Omit<ElementPage, 'to'> | 'dayMeal' | 'dayShallowMeal';

/** Returns the common start of the keys of both "add" pages: "mealIngredients" for "mealIngredientsProductsAdd". */
export const getIngredientsKey = (place: IngredientsPlace) =>
  typeof place === 'string' ? `${place}Ingredients` : getPageKey({ ...place, to: 'parts' });
