import type { Meal } from 'core';
import type { DietTrackerMeal } from 'documents';
import { Description, SectionHeader } from 'halvora-elements';
import { useTranslate } from 'halvora-localization';
import { useHistory } from 'halvora-navigation';
import { View } from 'react-native';
import { getMealName } from '../../data/common/vocabulary';
import { IngredientsStack } from '../../elements/cards/IngredientsStack';
import { ElementHead } from '../../elements/head/ElementHead';
import { getIngredients } from '../../elements/ingredients';
import { ActivityBurnInfo } from '../../elements/panels/ActivityBurnInfo';
import { MacroNutrients } from '../../elements/panels/MacroNutrients';
import { MicroNutrients } from '../../elements/panels/MicroNutrients';
import { useElementLangs } from '../../elements/texts';
import { useElementPlace } from '../../elements/useElementPlace';
import { EditMenu } from './EditMenu';

export function MealView({ meal }: { meal: DietTrackerMeal }) {
  const { t } = useTranslate();
  const { push } = useHistory();
  const { params, ancestor, providerId, getPath } = useElementPlace('meal', meal.id);
  const { description } = useElementLangs(meal);

  const type = params.type as Meal | undefined;
  const mealType = type ?? meal.types[0];
  const { combined } = meal.ingredients;
  const editIngredients = getPath('parts');
  return (
    <>
      <ElementHead kind="meal" element={meal} mealType={mealType} name={getMealName(mealType ?? 'other', t)} />
      {!!description && <Description description={description} />}
      <MacroNutrients nutrients={combined.nutrients} />
      <View style={{ paddingTop: 12 }}>
        <SectionHeader title={t('INGREDIENTS')} weight="heavy" />
        <IngredientsStack
          ingredients={getIngredients(meal.children.entities, meal.ingredients)}
          providerId={providerId}
          ancestor={ancestor ?? { type: 'meal', id: meal.id }}
          mealType={type}
          buttonText={t('EDIT_INGREDIENTS')}
          onAction={() => push(editIngredients, { type })}
        />
      </View>
      <View style={{ gap: 24, paddingTop: 12 }}>
        <MicroNutrients nutrients={combined.nutrients} totalWeight={combined.totalWeight} />
        <ActivityBurnInfo calories={combined.nutrients.calories} />
      </View>
      <EditMenu
        title={t('EDIT_MEAL')}
        paths={{ ...(!meal.shallow && { editDescription: getPath('edit') }), editIngredients }}
        query={{ type }}
      />
    </>
  );
}
