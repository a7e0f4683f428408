import {
  type Children,
  type ChildrenEntities,
  combineEntities,
  holds,
  type Recipe,
  recalculate,
  withoutChildren,
} from 'calculators';
import { AppError, ERRORS, isRecord, type LangSet, SERVING_PORTION_ALIAS } from 'core';
import type { Portion } from 'documents';
import type { Store } from '../../documents/store.js';
import { now } from '../../signIn/tokens.js';
import { merge, pick } from '../merge.js';
import { type ChildKind, type Documents, type ElementKind, getChildren, KINDS, PROJECT } from './kinds.js';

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
  readonly deletedAt?: number;
  readonly children?: Children;
}

type Holder = Pick<Element, 'id' | 'updatedAt' | 'children'>;

const FORKS = `${PROJECT}/copies`; // existing data files contain this name, so it can't change
const HOLDER_KINDS = ['recipe', 'meal', 'plan', 'diet'] as const;

const getPath = (kind: ElementKind) => `${PROJECT}/${KINDS[kind].collection}`;
const getForkId = (kind: ElementKind, id: string, userId: string) => `${userId} ${kind} ${id}`;

/** Whether a value has all fields of the model, with values of the same types. */
function hasSameTypes(model: unknown, value: unknown): boolean {
  if (Array.isArray(model)) return Array.isArray(value);
  if (isRecord(model))
    return isRecord(value) && Object.keys(model).every((key) => hasSameTypes(model[key], value[key]));
  return typeof value === typeof model;
}

/**
 * Whether all children, at any depth, have the same `updatedAt` in both. Comparing the direct children isn't enough: a
 * recipe gets the latest `updatedAt` of its ingredients, and that stays the same when the user removes their fork of
 * another ingredient.
 */
const hasSameVersions = (entities: ChildrenEntities, known: ChildrenEntities | null = {}) =>
  Object.entries(entities).every(([kind, copies]) => {
    const others = known?.[kind as keyof ChildrenEntities] as Record<string, Holder> | undefined;
    return Object.values(copies as Record<string, Holder>).every(
      (copy) => copy.updatedAt === others?.[copy.id]?.updatedAt,
    );
  });

function withServingPortion(recipe: Recipe & { portions: Portion[] }) {
  const portions = recipe.portions.filter(({ alias }) => alias !== SERVING_PORTION_ALIAS);
  const known = recipe.portions.find(({ alias }) => alias === SERVING_PORTION_ALIAS);
  const serving = { alias: SERVING_PORTION_ALIAS, name: 'Serving', langs: { name: '' }, weight: 0, ...known };
  return { ...recipe, servings: Math.max(recipe.servings ?? 1, 1), portions: [serving, ...portions] };
}

/**
 * The elements as each user sees them: the catalogue, which never changes, the users' own elements, and the users' own
 * versions of catalogue elements that they have changed (forks).
 */
export class Elements {
  private lastChange = 0;
  /** How many meals, plans and diets contain each element directly, by id. Searches list popular elements first. */
  private readonly uses = new Map<string, number>();

  constructor(private readonly store: Store) {
    for (const kind of ['meal', 'plan', 'diet'] as const)
      for (const { data } of this.store.collection(getPath(kind)).values())
        for (const [, id] of getChildren(kind, data)) this.uses.set(id, (this.uses.get(id) ?? 0) + 1);
  }

  /** Returns a later time for each change, even within the same second, because `hasSameVersions` compares them. */
  private getChangeTime() {
    this.lastChange = Math.max(now(), this.lastChange + 1);
    return this.lastChange;
  }

  private getDocument(kind: ElementKind, id: string) {
    return this.store.get(getPath(kind), id)?.data as Element | undefined;
  }

  private getFork(kind: ElementKind, id: string, userId: string) {
    return this.store.get(FORKS, getForkId(kind, id, userId))?.data as Element | undefined;
  }

  /** Returns the element as the user sees it. The result is a copy that the caller may change. */
  get<Kind extends ElementKind>(kind: Kind, id: string, userId: string): Documents[Kind] {
    const element = this.getDocument(kind, id);
    if (!element) throw new AppError(ERRORS.NOT_FOUND);
    if (!element.public && element.userId !== userId) throw new AppError(ERRORS.NOT_GRANTED);
    const current = this.withCurrentChildren(kind, this.getFork(kind, id, userId) ?? element, userId);
    return structuredClone(current) as Documents[Kind];
  }

  /**
   * Returns the element with the user's current version of everything in it, and with new totals. Returns the same
   * object if nothing has changed.
   */
  withCurrentChildren<T extends Holder>(kind: ElementKind, element: T, userId: string): T {
    if (kind === 'product') return element;
    const entities: ChildrenEntities = { products: {}, recipes: {}, meals: {}, plans: {} };
    let { updatedAt } = element;
    for (const [childKind, id] of getChildren(kind, element)) {
      const { collection } = KINDS[childKind];
      const known = element.children?.entities?.[collection]?.[id] as Holder | undefined;
      const stored = this.getFork(childKind, id, userId) ?? this.getDocument(childKind, id) ?? known;
      if (!stored) continue;
      const child = this.withCurrentChildren(childKind, stored, userId);
      combineEntities(entities, child.children?.entities);
      Object.assign(entities[collection] as object, { [id]: withoutChildren(child) });
      updatedAt = Math.max(updatedAt, child.updatedAt);
    }
    return hasSameVersions(entities, element.children?.entities)
      ? element
      : { ...recalculate(kind, { ...element, children: { entities } }), updatedAt };
  }

  /** Returns the user's own elements and forks of a kind, and in `others` all other public ones, most popular first. */
  list(kind: ElementKind, userId: string) {
    const own: Element[] = [];
    const others: Element[] = [];
    for (const { id, data } of this.store.collection(getPath(kind)).values()) {
      const element = data as unknown as Element;
      if (element.deleted) continue;
      const fork = this.getFork(kind, id, userId);
      if (fork || element.userId === userId) own.push(fork ?? element);
      else if (element.public) others.push(element);
    }
    const getUses = ({ id }: Element) => this.uses.get(id) ?? 0;
    return { own, others: others.sort((a, b) => getUses(b) - getUses(a)) };
  }

  has(kind: ElementKind, id: string) {
    const element = this.getDocument(kind, id);
    return !!element && !element.deleted;
  }

  /** Whether the user has an element or fork that contains this element. */
  isUsed(kind: ChildKind, id: string, userId: string) {
    return HOLDER_KINDS.some((holderKind) =>
      this.list(holderKind, userId).own.some((holder) => holds(holder, KINDS[kind].collection, id)),
    );
  }

  create(kind: ElementKind, id: string, body: Readonly<Record<string, unknown>>, userId: string, lang: LangSet) {
    const element = KINDS[kind].prepare({ id, userId, createdAt: now() });
    return this.save(kind, this.edit(kind, element, body, lang), userId);
  }

  /** Applies the changes from a form. `originLang` makes the app show the user's texts instead of the translations. */
  edit(kind: ElementKind, element: Element, body: Readonly<Record<string, unknown>>, lang: LangSet): Element {
    const { fields, prepare } = KINDS[kind];
    const changes = pick(body, ...fields);
    const hasText = 'name' in changes || 'description' in changes;
    const edited = { ...merge(element, changes), ...(hasText && { originLang: lang }) };
    if (!hasSameTypes(pick(prepare({}), ...fields), edited)) throw new AppError(ERRORS.WRONG_DATA);
    if (kind === 'product') return edited;
    const whole =
      kind === 'recipe' ? withServingPortion(edited as unknown as Recipe & { portions: Portion[] }) : edited;
    return recalculate(kind, whole as Element);
  }

  /** Stores an element. If it belongs to the catalogue, stores it as the user's fork. */
  save(kind: ElementKind, element: Element, userId: string): Element {
    this.put(kind, element, userId);
    this.updateHolders(userId);
    return this.get(kind, element.id, userId);
  }

  private put(kind: ElementKind, element: Element, userId: string) {
    const changed = { ...element, updatedAt: this.getChangeTime() };
    const document = this.getDocument(kind, element.id);
    this.store.commit(
      !document || document.userId === userId
        ? [getPath(kind), element.id, changed]
        : [FORKS, getForkId(kind, element.id, userId), { ...changed, ownerId: userId, verified: false }],
    );
  }

  /**
   * Stores the new totals of the user's elements that contain a changed one. Lists and Firestore return elements as
   * they are stored, and would otherwise still have the old totals.
   */
  private updateHolders(userId: string) {
    for (const kind of HOLDER_KINDS)
      for (const element of this.list(kind, userId).own) {
        const current = this.withCurrentChildren(kind, element, userId);
        if (current !== element) this.put(kind, current, userId);
      }
  }

  /** Removes an element of the user. Removing a fork restores the element of the catalogue. */
  remove(kind: ElementKind, id: string, userId: string) {
    const element = this.get(kind, id, userId);
    if (element.userId === userId) this.put(kind, { ...element, deleted: true, deletedAt: now() }, userId);
    else if (element.ownerId === userId) this.store.commit([FORKS, getForkId(kind, id, userId), null]);
    else throw new AppError(ERRORS.NOT_GRANTED);
    this.updateHolders(userId);
  }

  clear(userId: string) {
    for (const id of [...this.store.collection(FORKS).keys()])
      if (id.startsWith(`${userId} `)) this.store.commit([FORKS, id, null]);
    for (const kind of Object.keys(KINDS) as ElementKind[])
      for (const { id, data } of [...this.store.collection(getPath(kind)).values()])
        if (data.userId === userId) this.store.commit([getPath(kind), id, null]);
  }
}
