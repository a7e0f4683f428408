import type { DietTrackerProduct } from 'documents';
import { useGlobalUserId } from 'halvora-auth';
import { Description, SectionHeader } from 'halvora-elements';
import { useTranslate } from 'halvora-localization';
import { useHistory } from 'halvora-navigation';
import { useMemo } from 'react';
import { View } from 'react-native';
import { EMITTER_ELEMENT_EDIT } from '../../data/common/vocabulary';
import { useRecipesList } from '../../data/recipe/accessors';
import { IngredientCard } from '../../elements/cards/IngredientCard';
import { ElementHead } from '../../elements/head/ElementHead';
import { ActivityBurnInfo } from '../../elements/panels/ActivityBurnInfo';
import { MacroNutrients } from '../../elements/panels/MacroNutrients';
import { MicroNutrients } from '../../elements/panels/MicroNutrients';
import { PortionSelect } from '../../elements/portion/PortionSelect';
import { usePortionControls } from '../../elements/portions';
import { scaleProduct } from '../../elements/scale';
import { useElementLangs } from '../../elements/texts';
import { TrackAction } from '../../elements/tracking/TrackAction';
import { useElementPlace } from '../../elements/useElementPlace';
import { useHeaderAction } from '../../elements/useHeaderAction';
import { readPortion } from './readPortion';

export function ProductView({ product }: { product: DietTrackerProduct }) {
  const { push } = useHistory();
  const { params, getPath } = useElementPlace('product', product.id);
  const ingredient = { kind: 'product', element: product } as const;
  const controls = usePortionControls(ingredient, readPortion(params));
  const { choice } = controls;
  const { description } = useElementLangs(product);
  const nutrients = scaleProduct(product, choice);

  const edit = () => push(getPath('edit'));
  useHeaderAction(EMITTER_ELEMENT_EDIT, edit);

  return (
    <>
      <ElementHead kind="product" element={product}>
        <TrackAction ingredient={ingredient} choice={choice} />
      </ElementHead>
      {!!description && <Description description={description} />}
      <MacroNutrients nutrients={nutrients}>
        {product.portions.length > 0 && <PortionSelect {...controls} />}
      </MacroNutrients>
      <View style={{ gap: 24, paddingTop: 12 }}>
        <MicroNutrients nutrients={nutrients} totalWeight={choice.portionWeight * choice.portionsNumber} />
        <ActivityBurnInfo calories={nutrients.calories} />
        <RecipesWithProduct productId={product.id} />
      </View>
    </>
  );
}

const RECIPES_SHOWN = 5;

function RecipesWithProduct({ productId }: { productId: string }) {
  const { t } = useTranslate();
  const userId = useGlobalUserId();
  const params = useMemo(
    () => ({ query: { productIds: [productId], public: 'true', limit: RECIPES_SHOWN } }),
    [productId],
  );
  const { items } = useRecipesList(params, { loadingOnce: true });
  if (!items.length) return null;
  return (
    <View>
      <SectionHeader title={t('RECIPES_WITH_PRODUCT')} weight="heavy" />
      <View style={{ gap: 12 }}>
        {items.map((recipe) => (
          <IngredientCard key={recipe.id} ingredient={{ kind: 'recipe', element: recipe }} providerId={userId} />
        ))}
      </View>
    </View>
  );
}
