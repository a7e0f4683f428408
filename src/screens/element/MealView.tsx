import type { Meal } from 'core';
import { useFocused } from 'database';
import type { DietTrackerMeal } from 'documents';
import { useGlobalUserId } from 'halvora-auth';
import { Description, SectionHeader, useEventEmitters, usePopupControls } from 'halvora-elements';
import { useTranslate } from 'halvora-localization';
import { useHistory, useParams } from 'halvora-navigation';
import { View } from 'react-native';
import { EMITTER_ELEMENT_EDIT, getMealName } from '../../data/common/vocabulary';
import { IngredientsStack } from '../../elements/cards/IngredientsStack';
import { ElementHead } from '../../elements/head/ElementHead';
import { getIngredients } from '../../elements/ingredients';
import { getElementPath, useAncestor } from '../../elements/links';
import { ActivityBurnInfo } from '../../elements/panels/ActivityBurnInfo';
import { MacroNutrients } from '../../elements/panels/MacroNutrients';
import { MicroNutrients } from '../../elements/panels/MicroNutrients';
import { useElementLangs } from '../../elements/texts';
import { EditPopup } from './EditPopup';

/** All about a meal. */
export function MealView({ meal }: { meal: DietTrackerMeal }) {
  const { t } = useTranslate();
  const { push } = useHistory();
  const { params } = useParams<Record<string, string | undefined>>();
  const ancestor = useAncestor('meal');
  const userId = useGlobalUserId();
  const providerId = params.providerId ?? userId;
  const { description } = useElementLangs(meal);
  const { visible, onOpen, onClose, onStatus } = usePopupControls();
  useEventEmitters(EMITTER_ELEMENT_EDIT, useFocused() ? onOpen : undefined);

  const type = params.type as Meal | undefined;
  const kind = type ?? meal.types[0];
  const { combined } = meal.ingredients;
  const getPath = (to: 'edit' | 'parts') => getElementPath({ kind: 'meal', id: meal.id, providerId, ancestor, to });
  const editIngredients = getPath('parts');
  return (
    <>
      <ElementHead kind="meal" element={meal} mealType={kind} name={getMealName(kind ?? 'other', t)} />
      {!!description && <Description description={description} />}
      <MacroNutrients nutrients={combined.nutrients} />
      <View style={{ paddingTop: 12 }}>
        <SectionHeader title={t('INGREDIENTS')} weight="heavy" />
        <IngredientsStack
          ingredients={getIngredients(meal.children.entities, meal.ingredients)}
          providerId={providerId}
          ancestor={ancestor ?? { type: 'meal', id: meal.id }}
          buttonText={t('EDIT_INGREDIENTS')}
          onAction={() => push(editIngredients, { type })}
        />
      </View>
      <View style={{ gap: 24, paddingTop: 12 }}>
        <MicroNutrients nutrients={combined.nutrients} totalWeight={combined.totalWeight} />
        <ActivityBurnInfo calories={combined.nutrients.calories} />
      </View>
      <EditPopup
        title={t('EDIT_MEAL')}
        visible={visible}
        onStatus={onStatus}
        onClose={onClose}
        paths={{ ...(!meal.shallow && { editDescription: getPath('edit') }), editIngredients }}
        query={{ type }}
      />
    </>
  );
}
