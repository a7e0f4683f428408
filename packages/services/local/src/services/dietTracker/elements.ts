import {
  type ChildKind,
  type Children,
  type Composition,
  type Diet,
  type HolderKind,
  holds,
  type Plan,
  type Recipe,
  recalculate,
  withChangedChild,
} from 'calculators';
import { App, AppError, ERRORS, type LangSet, SERVING_PORTION_ALIAS } from 'core';
import {
  type Portion,
  prepareDietDietTrackerBFF,
  prepareMealDietTrackerBFF,
  preparePlanDietTrackerBFF,
  prepareProductDietTrackerBFF,
  prepareRecipeDietTrackerBFF,
} from 'documents';
import type { Store } from '../../documents/store.js';
import { createId, now } from '../../signIn/tokens.js';
import { merge } from '../merge.js';
import { getProject } from '../projects.js';

export const PROJECT = getProject(App.dietTracker);

/** What all kinds of element have in common. */
export interface Element {
  readonly id: string;
  readonly name: string;
  readonly userId: string;
  readonly ownerId?: string;
  readonly public: boolean;
  readonly previewUrl: string;
  readonly createdAt: number;
  readonly updatedAt: number;
  readonly deleted?: boolean;
  readonly children?: Children;
}

export const KINDS = {
  product: { collection: 'products', prepare: prepareProductDietTrackerBFF },
  recipe: { collection: 'recipes', prepare: prepareRecipeDietTrackerBFF },
  meal: { collection: 'meals', prepare: prepareMealDietTrackerBFF },
  plan: { collection: 'plans', prepare: preparePlanDietTrackerBFF },
  diet: { collection: 'diets', prepare: prepareDietDietTrackerBFF },
} as const;
export type ElementKind = keyof typeof KINDS;

/** The kinds that can hold another one, and how they name it. */
const HOLDERS: Readonly<Record<ElementKind, readonly HolderKind[]>> = {
  product: ['recipe', 'meal'],
  recipe: ['recipe', 'meal'],
  meal: ['plan'],
  plan: ['diet'],
  diet: [],
};
function getDirectChildren(kind: HolderKind, element: object): readonly (string | undefined)[] {
  if (kind === 'plan') return ((element as Plan).meals.meals ?? []).map(({ mealId }) => mealId);
  if (kind === 'diet') return ((element as Diet).plans.plans ?? []).map(({ planId }) => planId);
  const { products = [], recipes = [] } = (element as Composition).ingredients;
  return [...products, ...recipes].map(({ productId, recipeId }) => productId ?? recipeId);
}

const getChildKind = (kind: ElementKind) => KINDS[kind].collection as ChildKind;

/** Fields that a request cannot set. */
const FIXED = ['id', 'userId', 'ownerId', 'public', 'verified', 'createdAt', 'updatedAt', 'children', 'deleted'];

const withServingPortion = (recipe: Recipe & { portions: Portion[] }) => {
  const portions = recipe.portions.filter(({ alias }) => alias !== SERVING_PORTION_ALIAS);
  const known = recipe.portions.find(({ alias }) => alias === SERVING_PORTION_ALIAS);
  const serving = { alias: SERVING_PORTION_ALIAS, name: 'Serving', langs: { name: '' }, weight: 0, ...known };
  return { ...recipe, servings: Math.max(recipe.servings ?? 1, 1), portions: [serving, ...portions] };
};

/**
 * The elements as each user has them: the catalogue, which nobody changes, the users' own elements, and the copies
 * that users get when they change an element of the catalogue.
 */
export class Elements {
  constructor(private readonly store: Store) {}

  private readonly copies = `${PROJECT}/copies`;
  private readonly getPath = (kind: ElementKind) => `${PROJECT}/${KINDS[kind].collection}`;
  private readonly getCopyId = (kind: ElementKind, id: string, userId: string) => `${userId} ${kind} ${id}`;

  private getDocument(kind: ElementKind, id: string) {
    return this.store.get(this.getPath(kind), id)?.data as unknown as Element | undefined;
  }

  private getCopy(kind: ElementKind, id: string, userId: string) {
    return this.store.get(this.copies, this.getCopyId(kind, id, userId))?.data as unknown as Element | undefined;
  }

  /** The element as the user has it; the caller may change what it gets. */
  get(kind: ElementKind, id: string, userId: string): Element {
    const element = this.getDocument(kind, id);
    if (!element) throw new AppError(ERRORS.NOT_FOUND);
    if (!element.public && element.userId !== userId) throw new AppError(ERRORS.NOT_GRANTED);
    return structuredClone(this.getCopy(kind, id, userId) ?? element);
  }

  /** All that the user can see of a kind: first what is the user's own. */
  list(kind: ElementKind, userId: string) {
    const own: Element[] = [];
    const others: Element[] = [];
    for (const { id, data } of this.store.collection(this.getPath(kind)).values()) {
      const element = data as unknown as Element;
      if (element.deleted) continue;
      const copy = this.getCopy(kind, id, userId);
      if (copy || element.userId === userId) own.push(copy ?? element);
      else if (element.public) others.push(element);
    }
    return { own, others };
  }

  create(kind: ElementKind, body: object, userId: string, lang: LangSet) {
    const element = KINDS[kind].prepare({ id: createId(15), userId, createdAt: now() }) as unknown as Element;
    return this.save(kind, this.edit(kind, element, body, lang), userId);
  }

  /** Takes over what a form has sent. Texts of the user's own hide those by language. */
  edit(kind: ElementKind, element: Element, body: object, lang: LangSet): Element {
    const changes = Object.fromEntries(Object.entries(body).filter(([key]) => !FIXED.includes(key)));
    const hasText = 'name' in changes || 'description' in changes;
    const edited = { ...merge(element, changes), ...(hasText && { originLang: lang }) };
    if (kind === 'product') return edited;
    const whole =
      kind === 'recipe' ? withServingPortion(edited as unknown as Recipe & { portions: Portion[] }) : edited;
    return recalculate(kind, whole as Element);
  }

  /** Stores an element and carries it into all that the user has made of it. */
  save(kind: ElementKind, element: Element, userId: string): Element {
    const saved = { ...element, updatedAt: Math.max(now(), element.updatedAt + 1) };
    const document = this.getDocument(kind, element.id);
    const isOwn = !document || document.userId === userId;
    this.store.commit(
      isOwn
        ? [this.getPath(kind), element.id, saved]
        : [this.copies, this.getCopyId(kind, element.id, userId), { ...saved, ownerId: userId }],
    );
    this.carry(kind, saved, userId);
    return this.get(kind, element.id, userId);
  }

  private carry(kind: ElementKind, child: Element, userId: string) {
    for (const holderKind of HOLDERS[kind])
      for (const holder of this.list(holderKind, userId).own)
        if (holder.id !== child.id && getDirectChildren(holderKind, holder).includes(child.id))
          this.save(holderKind, withChangedChild(holder, holderKind, getChildKind(kind), child), userId);
  }

  /** Where the child was edited inside another element, that one becomes the user's own too. */
  carryInto(holderKind: ElementKind, holderId: string, kind: ElementKind, child: Element, userId: string) {
    if (holderKind === 'product') return;
    const holder = this.get(holderKind, holderId, userId);
    const isCurrent = (holder.updatedAt ?? 0) >= child.updatedAt;
    if (isCurrent || !holds(holder, getChildKind(kind), child.id)) return;
    this.save(holderKind, withChangedChild(holder, holderKind, getChildKind(kind), child), userId);
  }

  /** Removes what is the user's own; a copy gives way to what it was made of. */
  remove(kind: ElementKind, id: string, userId: string) {
    const element = this.get(kind, id, userId);
    if (element.userId === userId)
      this.store.commit([this.getPath(kind), id, { ...element, deleted: true, deletedAt: now(), updatedAt: now() }]);
    else if (element.ownerId === userId) this.store.commit([this.copies, this.getCopyId(kind, id, userId), null]);
    else throw new AppError(ERRORS.NOT_GRANTED);
  }

  /** Forgets all that is the user's own. */
  clear(userId: string) {
    for (const id of [...this.store.collection(this.copies).keys()])
      if (id.startsWith(`${userId} `)) this.store.commit([this.copies, id, null]);
    for (const kind of Object.keys(KINDS) as ElementKind[])
      for (const { id, data } of [...this.store.collection(this.getPath(kind)).values()])
        if (data.userId === userId) this.store.commit([this.getPath(kind), id, null]);
  }
}
