import type { ErrorInfo } from 'core';
import type { DocumentListOptions } from 'halvora-elements';
import type { TextKey } from 'halvora-localization';
import type { ListParams } from 'queries';
import { type ComponentType, memo, type ReactNode } from 'react';
import type { DietBit, PlanBit } from '../../data/common/bitRequests';
import { selectForkBitDiet, useDietsBitList } from '../../data/diet/accessors';
import { lookupDiets } from '../../data/diet/requests';
import { selectForkMeal, useMealsList } from '../../data/meal/accessors';
import { lookupMeals } from '../../data/meal/requests';
import { selectForkBitPlan, usePlansBitList } from '../../data/plan/accessors';
import { lookupPlans } from '../../data/plan/requests';
import { selectForkProduct, useProductsList } from '../../data/product/accessors';
import { lookupProducts } from '../../data/product/requests';
import { selectForkRecipe, useRecipesList } from '../../data/recipe/accessors';
import { lookupRecipes } from '../../data/recipe/requests';
import type { NavigationPath } from '../../pages/paths';
import type { RootState } from '../../store';
import { ImageCard } from '../cards/ImageCard';
import { IngredientCard } from '../cards/IngredientCard';
import { ScrollMealCard } from '../cards/ScrollMealCard';
import type { Elements } from '../kinds';
import {
  type ListFilters,
  useDietsListFilters,
  useMealsListFilters,
  usePlansListFilters,
  useProductsListFilters,
  useRecipesListFilters,
} from './filters';
import type { Lookup } from './useItemsListLookup';

/** The type of the items in a list of each kind. Plans and diets are listed without their children. */
export interface Listed extends Pick<Elements, 'product' | 'recipe' | 'meal'> {
  plan: PlanBit;
  diet: DietBit;
}
export type ListedKind = keyof Listed;

interface ListState<T> {
  readonly items: readonly T[];
  /** The items without the user's changes. */
  readonly documents: readonly T[];
  /** Whether these are still the items of the previous list. */
  readonly isPrevious?: boolean;
  readonly loading: boolean;
  readonly error?: Partial<ErrorInfo> | null;
  readonly refetch: () => unknown;
}

interface CardProps<T> {
  item: T;
  providerId?: string | null;
  action?: ReactNode;
}

interface FilterState {
  readonly filters: ListFilters;
  /** Whether `filters` contains anything, for example a name to search for. */
  readonly filter: boolean;
  readonly controls: {
    readonly onChangeName: (text: string) => void;
    readonly onChangePublic: (value: ListFilters['public'], force?: boolean) => void;
  };
}

interface Catalogue<T> {
  readonly useFilters: (startingFilter?: ListFilters) => FilterState;
  readonly lookup: Lookup;
  readonly useList: (params: ListParams | null, options?: DocumentListOptions) => ListState<T>;
  readonly selectFork: (id: string) => (state: RootState) => T | undefined;
  /** The query parameter for loading elements by their ids, for example "lookupMealIds". */
  readonly idsKey: string;
  readonly createPath: NavigationPath;
  readonly createText: TextKey;
  readonly Card: ComponentType<CardProps<T>>;
  readonly cardHeight: number;
}

export const CATALOGUES: { readonly [Kind in ListedKind]: Catalogue<Listed[Kind]> } = {
  product: {
    useFilters: useProductsListFilters,
    lookup: lookupProducts,
    useList: useProductsList,
    selectFork: selectForkProduct,
    idsKey: 'lookupProductIds',
    createPath: 'createProduct',
    createText: 'CREATE_PRODUCT',
    Card: memo(({ item, ...card }) => <IngredientCard ingredient={{ kind: 'product', element: item }} {...card} />),
    cardHeight: 84,
  },
  recipe: {
    useFilters: useRecipesListFilters,
    lookup: lookupRecipes,
    useList: useRecipesList,
    selectFork: selectForkRecipe,
    idsKey: 'lookupRecipeIds',
    createPath: 'createRecipe',
    createText: 'CREATE_RECIPE',
    Card: memo(({ item, ...card }) => <ImageCard full item={{ kind: 'recipe', element: item }} {...card} />),
    cardHeight: 205,
  },
  meal: {
    useFilters: useMealsListFilters,
    lookup: lookupMeals,
    useList: useMealsList,
    selectFork: selectForkMeal,
    idsKey: 'lookupMealIds',
    createPath: 'createMeal',
    createText: 'CREATE_MEAL',
    Card: memo(({ item, ...card }) => <ScrollMealCard meal={item} entities={item.children.entities} {...card} />),
    cardHeight: 205,
  },
  plan: {
    useFilters: usePlansListFilters,
    lookup: lookupPlans,
    useList: usePlansBitList,
    selectFork: selectForkBitPlan,
    idsKey: 'lookupPlanIds',
    createPath: 'createPlan',
    createText: 'CREATE_PLAN',
    Card: memo(({ item, ...card }) => <ImageCard full item={{ kind: 'plan', element: item }} {...card} />),
    cardHeight: 205,
  },
  diet: {
    useFilters: useDietsListFilters,
    lookup: lookupDiets,
    useList: useDietsBitList,
    selectFork: selectForkBitDiet,
    idsKey: 'lookupDietIds',
    createPath: 'createDiet',
    createText: 'CREATE_DIET',
    Card: memo(({ item, ...card }) => <ImageCard full item={{ kind: 'diet', element: item }} {...card} />),
    cardHeight: 205,
  },
};
