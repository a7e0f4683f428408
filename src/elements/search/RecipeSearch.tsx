import { Platform } from 'react-native';
import type { Listed } from './catalogue';
import { ElementRow } from './ElementRow';
import { ElementSearch } from './ElementSearch';

const [NEW, POPULAR] = Platform.OS === 'android' ? [4, 4] : [8, 6];

export const RecipeSearch = ({ onAdd }: { onAdd?: (recipe: Listed['recipe']) => void }) => (
  <ElementSearch kind="recipe" onAdd={onAdd}>
    {(onMore) => (
      <>
        <ElementRow kind="recipe" title="NEW_RECIPES" order="desc" limit={NEW} onMore={onMore} onAdd={onAdd} />
        <ElementRow kind="recipe" title="POPULAR" order="asc" limit={POPULAR} onMore={onMore} onAdd={onAdd} />
      </>
    )}
  </ElementSearch>
);
