import {
  type Cuisine,
  type DietPreference,
  type DietType,
  dryObj,
  type EnumOf,
  enumOf,
  type Goal,
  type Level,
  type Meal,
  type RecipeType,
} from 'core';
import { capitalize } from 'halvora-components';
import { useTranslate } from 'halvora-localization';
import { useMemo, useState } from 'react';
import { getOptions, OPTIONS, type OptionTexts } from '../options';

interface FilterValues {
  readonly name: string;
  /** "true" searches the public catalogue, "false" the user's own elements. */
  readonly public: 'true' | 'false';
  readonly calories: readonly [lowest: number, highest: number];
  readonly generic: boolean;
  readonly generated: boolean;
  readonly liquid: boolean;
  readonly verified: boolean;
  readonly tags: readonly string[];
  readonly categories: readonly string[];
  readonly categoryIds: readonly string[];
  /**
   * Diet types in the search for diets, or for example "breakfast" in the search for meals. Plans have `dietType`
   * instead, and recipes have `dietTypes`.
   */
  readonly type: readonly DietType[] | Meal;
  readonly dietType: readonly DietType[];
  readonly dietTypes: readonly DietType[];
  readonly goal: readonly Goal[];
  readonly cuisines: readonly Cuisine[];
  readonly recipeTypes: readonly RecipeType[];
  readonly dietPreferences: readonly DietPreference[];
  readonly preferredMeals: readonly Meal[];
  readonly cookingLevels: readonly Level[];
}

/** The active filters. Inactive ones are missing. */
export type ListFilters = Partial<FilterValues>;

export const FilterType = enumOf('search', 'radio', 'checkbox', 'switcher', 'other');
export type FilterType = EnumOf<typeof FilterType>;

interface FilterChoice {
  readonly alias: string;
  readonly label: string;
  readonly value: unknown;
}

interface FilterField {
  readonly name: keyof FilterValues;
  readonly label: string;
  readonly type: FilterType;
  readonly value: unknown;
  readonly items: readonly FilterChoice[];
}

const CALORIE_BANDS = [0, 100, 200, 300, 400, 500, 600].map((from): FilterChoice => {
  const to = from + 100;
  return {
    alias: `${from}_${to}`,
    label: from ? `${from}-${to} calories` : `${to} calories and below`,
    value: [from, to],
  };
});

type FieldRule = readonly [type: FilterType | null, choices?: 'calories' | OptionTexts];

const search: FieldRule = ['search'];
const switcher: FieldRule = ['switcher'];
const other: FieldRule = ['other'];
const calories: FieldRule = ['radio', 'calories'];
const oneOf = (texts: OptionTexts): FieldRule => ['checkbox', texts];

const FIELDS = {
  product: {
    name: search,
    calories: other,
    liquid: switcher,
    verified: switcher,
    generic: other,
    public: other,
    tags: other,
    categoryIds: other,
  },
  diet: {
    name: search,
    calories,
    type: oneOf(OPTIONS.DIET_TYPES),
    goal: oneOf(OPTIONS.GOALS),
    verified: switcher,
    public: other,
    tags: other,
  },
  meal: { name: search, calories: ['radio'], type: ['radio'], verified: switcher, generated: other, public: other },
  plan: {
    name: search,
    calories,
    dietType: oneOf(OPTIONS.DIET_TYPES),
    goal: oneOf(OPTIONS.GOALS),
    verified: switcher,
    generated: [null],
    public: other,
    tags: other,
  },
  recipe: {
    name: search,
    calories,
    cookingLevels: oneOf(OPTIONS.COOKING_LEVELS),
    preferredMeals: oneOf(OPTIONS.PREFERRED_MEALS),
    recipeTypes: oneOf(OPTIONS.RECIPE_TYPES),
    dietPreferences: oneOf(OPTIONS.DIET_PREFERENCES),
    dietTypes: oneOf(OPTIONS.DIET_TYPES),
    verified: switcher,
    public: other,
    tags: other,
    categories: other,
    cuisines: [null],
  },
} as const satisfies Record<string, Partial<Record<keyof FilterValues, FieldRule>>>;

type Kind = keyof typeof FIELDS;
type Field<K extends Kind> = keyof (typeof FIELDS)[K] & keyof FilterValues;

type FilterControls<K extends Kind> = {
  readonly [Name in Field<K> as `onChange${Capitalize<Name>}`]: (value?: FilterValues[Name], force?: boolean) => void;
};

/**
 * Sets the name to search for. The search is in the catalogue, unless the user has chosen their own elements. An empty
 * name ends the search, so it removes this choice, too.
 */
export function changeName({ name: _, public: source, ...rest }: ListFilters, text: string): ListFilters {
  const name = text.trim().replace(/\s/g, ' ');
  return name ? { ...rest, name, public: source ?? 'true' } : rest;
}

/**
 * Chooses between the catalogue and the user's own elements. While the search box is empty, choosing the catalogue sets
 * no filter, and the screen shows suggestions. `force` sets the filter anyway, to list the whole catalogue.
 */
export function changePublic(
  { public: _, ...rest }: ListFilters,
  value?: ListFilters['public'],
  force = false,
): ListFilters {
  return value === 'true' && !rest.name && !force ? rest : { ...rest, public: value };
}

const RULES: { [Name in keyof FilterValues]?: (filters: ListFilters, value: never, force?: boolean) => ListFilters } = {
  name: changeName,
  public: changePublic,
};

function useListFilters<K extends Kind>(kind: K, startingFilter?: ListFilters) {
  const { t } = useTranslate();
  const [state, setState] = useState({ startingFilter, filters: dryObj(startingFilter ?? {}) });
  if (state.startingFilter !== startingFilter) setState({ startingFilter, filters: dryObj(startingFilter ?? {}) });
  const { filters } = state;

  const controls = useMemo(() => {
    const createSetter = (name: keyof FilterValues) => (value: never, force?: boolean) =>
      setState((before) => {
        const change = RULES[name] ?? ((rest) => ({ ...rest, [name]: value }));
        return { ...before, filters: dryObj(change(before.filters, value, force)) };
      });
    const names = Object.keys(FIELDS[kind]) as Field<K>[];
    return Object.fromEntries(names.map((name) => [`onChange${capitalize(name)}`, createSetter(name)]));
  }, [kind]) as FilterControls<K>;

  const structure = useMemo(
    () =>
      (Object.entries(FIELDS[kind]) as [keyof FilterValues, FieldRule][]).flatMap(
        ([name, [type, choices = {}]]): FilterField[] => {
          if (!type) return [];
          const items =
            choices === 'calories'
              ? CALORIE_BANDS
              : getOptions(choices, t).map((option) => ({ alias: option.value, ...option }));
          return [{ name, type, label: name === 'name' ? t('NAME') : '', value: filters[name], items }];
        },
      ),
    [kind, filters, t],
  );
  return { filters, filter: Object.keys(filters).length > 0, structure, controls };
}

export const useProductsListFilters = (startingFilter?: ListFilters) => useListFilters('product', startingFilter);
export const useDietsListFilters = (startingFilter?: ListFilters) => useListFilters('diet', startingFilter);
export const useMealsListFilters = (startingFilter?: ListFilters) => useListFilters('meal', startingFilter);
export const usePlansListFilters = (startingFilter?: ListFilters) => useListFilters('plan', startingFilter);
export const useRecipesListFilters = (startingFilter?: ListFilters) => useListFilters('recipe', startingFilter);
