import { ERRORS, Meal } from 'core';
import {
  Shadow,
  type StyleFactoryInput,
  SvgIcon,
  SvgNames,
  Typography,
  useColors,
  useStyles,
} from 'halvora-components';
import { InfoElement, SectionHeader } from 'halvora-elements';
import { useTranslate } from 'halvora-localization';
import { useHistory } from 'halvora-navigation';
import { View } from 'react-native';
import { EMITTER_ELEMENT_ADDS, getMealName } from '../../data/common/vocabulary';
import { useDayContext } from '../../data/day/accessors';
import { CardButton } from '../../elements/cards/CardButton';
import { IngredientCard } from '../../elements/cards/IngredientCard';
import { ElementHead } from '../../elements/head/ElementHead';
import { getIngredients } from '../../elements/ingredients';
import type { Elements } from '../../elements/kinds';
import { MacroNutrientsSummaryInfo } from '../../elements/panels/MacroNutrientsSummaryInfo';
import { useIngredientPopup } from '../../elements/portion/useIngredientPopup';
import type { IngredientContainer } from '../../elements/portion/useIngredientWrites';
import { usePortions } from '../../elements/portions';
import { useElementPlace } from '../../elements/useElementPlace';
import { useHeaderAction } from '../../elements/useHeaderAction';

type Composed = { [Kind in 'meal' | 'recipe']: { kind: Kind; element: Elements[Kind] } }['meal' | 'recipe'];

/** Lists the ingredients of a meal or a recipe, and lets the user edit them. */
export function IngredientsView({ kind, element }: Composed) {
  const { t } = useTranslate();
  const { push } = useHistory();
  const { params, ancestor, providerId, getPath } = useElementPlace(kind, element.id);

  const type = (params.type as Meal | undefined) ?? (kind === 'meal' ? element.types[0] : undefined);
  const isOfDay = kind === 'meal' && ancestor?.type === 'day';
  const { item: currentDay } = useDayContext();
  const day = isOfDay ? currentDay : null;
  const { ingredients } = element;
  const container: IngredientContainer = day
    ? { type: 'day', timestamp: day.timestamp, dayId: day.id, meal: type ?? Meal.other, ingredients }
    : { type: kind, id: element.id, providerId, ancestor, ingredients };

  const { open, popup } = useIngredientPopup(container);
  const add = () => push(getPath('add'), { type });
  useHeaderAction(EMITTER_ELEMENT_ADDS, add);

  const food = getIngredients(element.children.entities, ingredients);
  const sections = [
    { title: t('RECIPES'), items: food.filter((ingredient) => ingredient.kind === 'recipe') },
    { title: t('FOODS'), items: food.filter((ingredient) => ingredient.kind === 'product') },
  ].filter(({ items }) => items.length);

  return (
    <>
      <ElementHead
        compact
        kind={kind}
        element={element}
        mealType={type}
        name={kind === 'meal' ? getMealName(type ?? Meal.other, t) : undefined}
      />
      {kind === 'recipe' && <RecipeServingNotes recipe={element} />}
      <MacroNutrientsSummaryInfo nutrients={element.ingredients.combined.nutrients} />
      {!sections.length && <InfoElement error={ERRORS.NO_CONTENT} onAction={add} buttonText={t('EDIT_INGREDIENTS')} />}
      {sections.map(({ title, items }) => (
        <View key={title} style={{ gap: 12, paddingTop: 12 }}>
          <SectionHeader title={title} style={{ marginBottom: 0 }} />
          {items.map((ingredient) => (
            <IngredientCard
              key={ingredient.element.id}
              ingredient={ingredient}
              portion={ingredient.portion}
              providerId={providerId}
              ancestor={ancestor ?? { type: kind, id: element.id }}
              mealType={kind === 'meal' ? type : undefined}
              action={
                <CardButton
                  type="edit"
                  disabled={isOfDay && !day}
                  onPress={() => open({ ingredient, replaces: true })}
                />
              }
            />
          ))}
        </View>
      ))}
      {popup}
    </>
  );
}

/** Explains that the ingredients are for all servings of the recipe, but the totals below for one. */
function RecipeServingNotes({ recipe }: { recipe: Elements['recipe'] }) {
  const { t } = useTranslate();
  const styles = useStyles(createNote);
  const color = useColors().neutral.n_4.color;
  const { portionString } = usePortions({ kind: 'recipe', element: recipe });
  return (
    <>
      <Shadow style={styles}>
        <SvgIcon name={SvgNames.People} height={30} color={color} />
        <Typography size="small" fontWeight="medium">
          {t('INGREDIENTS_FOR_SERVINGS_$', { servings: recipe.servings })}
        </Typography>
      </Shadow>
      <Typography size="small" role="tertiary" align="center">
        {portionString}
      </Typography>
    </>
  );
}

const createNote = ({ colors }: StyleFactoryInput) =>
  ({
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 12,
    padding: 10,
    borderRadius: 16,
    backgroundColor: colors.base.b_2.color,
  }) as const;
