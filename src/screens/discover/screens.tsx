import { ScreenWrapper } from 'halvora-navigation';
import type { ReactNode } from 'react';
import { ElementRow } from '../../elements/search/ElementRow';
import { ElementSearch } from '../../elements/search/ElementSearch';
import { PlanSearch } from '../../elements/search/PlanSearch';
import { RecipeSearch } from '../../elements/search/RecipeSearch';
import { CategoryGrid } from './categories';

/** A screen that neither scrolls nor adds margins, because the lists inside do so themselves. */
const Frame = ({ children }: { children: ReactNode }) => (
  <ScreenWrapper staticScreen avoidKeyboard topSpace={0} sideSpace={0} bottomOverlay>
    {children}
  </ScreenWrapper>
);

export const DietListScreen = () => (
  <Frame>
    <ElementSearch kind="diet">
      {(onMore) => (
        <>
          <ElementRow kind="diet" title="NEW_DIETS" order="desc" limit={4} onMore={onMore} />
          <ElementRow kind="diet" title="POPULAR" order="asc" limit={4} onMore={onMore} />
        </>
      )}
    </ElementSearch>
  </Frame>
);

export const PlanListScreen = () => (
  <Frame>
    <PlanSearch />
  </Frame>
);

export const MealListScreen = () => (
  <Frame>
    <ElementSearch kind="meal" />
  </Frame>
);

export const RecipeListScreen = () => (
  <Frame>
    <RecipeSearch />
  </Frame>
);

export const CategoryListScreen = () => (
  <Frame>
    <ElementSearch kind="product">{() => <CategoryGrid />}</ElementSearch>
  </Frame>
);
