import type { DietTrackerRecipe } from 'documents';
import { Image, Segment, Shadow, type StyleFactoryInput, SvgNames, Typography, useStyles } from 'halvora-components';
import { Description, SectionHeader, SummaryInfo } from 'halvora-elements';
import { useTranslate } from 'halvora-localization';
import { useHistory } from 'halvora-navigation';
import { type ReactNode, useMemo } from 'react';
import { StyleSheet, View } from 'react-native';
import { getMealName } from '../../data/common/vocabulary';
import { IngredientsStack } from '../../elements/cards/IngredientsStack';
import { ElementHead } from '../../elements/head/ElementHead';
import { getIngredients } from '../../elements/ingredients';
import { ActivityBurnInfo } from '../../elements/panels/ActivityBurnInfo';
import { useInstructionsSegment } from '../../elements/panels/Instructions';
import { MacroNutrients } from '../../elements/panels/MacroNutrients';
import { MicroNutrients } from '../../elements/panels/MicroNutrients';
import { StepDivider } from '../../elements/panels/StepDivider';
import { PortionSelect } from '../../elements/portion/PortionSelect';
import { usePortionControls } from '../../elements/portions';
import { scaleRecipe } from '../../elements/scale';
import { useElementLangs, useReadText } from '../../elements/texts';
import { TrackAction } from '../../elements/tracking/TrackAction';
import { useElementPlace } from '../../elements/useElementPlace';
import { EditMenu } from './EditMenu';
import { readPortion } from './readPortion';
import { useSummaryFigures } from './useSummaryFigures';

export function RecipeView({ recipe }: { recipe: DietTrackerRecipe }) {
  const { t } = useTranslate();
  const { push } = useHistory();
  const { params, ancestor, providerId, getPath } = useElementPlace('recipe', recipe.id);
  const ingredient = { kind: 'recipe', element: recipe } as const;
  const controls = usePortionControls(ingredient, readPortion(params));
  const { choice } = controls;
  const scaled = useMemo(() => scaleRecipe(recipe, choice), [recipe, choice]);
  const { description, note } = useElementLangs(recipe);

  const { combined } = scaled.ingredients;
  const hasSteps = recipe.steps.length > 0;
  const ingredients = (
    <IngredientsStack
      withShadow={!hasSteps}
      ingredients={getIngredients(recipe.children.entities, scaled.ingredients)}
      providerId={providerId}
      ancestor={ancestor ?? { type: 'recipe', id: recipe.id }}
      buttonText={t('EDIT_INGREDIENTS')}
      onAction={() => push(getPath('parts'))}
    />
  );

  return (
    <>
      <ElementHead kind="recipe" element={recipe}>
        <TrackAction ingredient={ingredient} choice={choice} />
      </ElementHead>
      <RecipeSummary recipe={recipe} />
      {!!(description || note) && (
        <Description
          description={description || note}
          note={description && note}
          tags={recipe.tags.length ? recipe.tags : undefined}
          utensils={recipe.utensils.length ? recipe.utensils : undefined}
        />
      )}
      <MacroNutrients nutrients={combined.nutrients}>
        <PortionSelect {...controls} />
      </MacroNutrients>
      {hasSteps ? (
        <IngredientsOrSteps recipe={recipe}>{ingredients}</IngredientsOrSteps>
      ) : (
        <View style={{ paddingTop: 12 }}>
          <SectionHeader title={t('INGREDIENTS')} weight="heavy" />
          {ingredients}
        </View>
      )}
      <View style={{ gap: 24, paddingTop: 12 }}>
        <MicroNutrients nutrients={combined.nutrients} totalWeight={combined.totalWeight} />
        <ActivityBurnInfo calories={combined.nutrients.calories} />
      </View>
      <EditMenu
        title={t('EDIT_RECIPE')}
        paths={{ editDescription: getPath('edit'), editIngredients: getPath('parts') }}
      />
    </>
  );
}

function IngredientsOrSteps({ recipe, children }: { recipe: DietTrackerRecipe; children: ReactNode }) {
  const styles = useStyles(createStyles);
  return (
    <Shadow style={styles.card}>
      <Segment withSides {...useInstructionsSegment('INGREDIENTS')}>
        {children}
        <Steps recipe={recipe} />
      </Segment>
    </Shadow>
  );
}

function Steps({ recipe: { steps, originLang } }: { recipe: DietTrackerRecipe }) {
  const styles = useStyles(createStyles);
  const readText = useReadText();
  return (
    <View style={styles.steps}>
      {steps.items.map((step, index) => (
        <View key={index} style={styles.step}>
          <StepDivider number={index + 1} power="medium" />
          {!!step.previewUrl && (
            <View style={styles.picture}>
              <Image source={step.previewUrl} />
            </View>
          )}
          <Typography role="secondary">{readText(step, 'description', originLang)}</Typography>
        </View>
      ))}
    </View>
  );
}

/** Formats 90 minutes as "1h 30m". */
function formatMinutes(total: number) {
  const [hours, minutes] = [Math.floor(total / 60), Math.round(total % 60)];
  return [hours && `${hours}h`, minutes && `${minutes}m`].filter(Boolean).join(' ');
}

function RecipeSummary({ recipe: { times, cookingLevel, preferredMeals } }: { recipe: DietTrackerRecipe }) {
  const { t } = useTranslate();
  const { figure, level } = useSummaryFigures();
  const [meal] = preferredMeals;
  return (
    <SummaryInfo
      size="small"
      items={[
        ...(times.total ? [figure('TIME', formatMinutes(times.total), SvgNames.Clock)] : []),
        ...(cookingLevel ? [level(cookingLevel)] : []),
        ...(meal ? [figure('MEAL', getMealName(meal, t), SvgNames.Meal)] : []),
      ]}
    />
  );
}

const createStyles = ({ colors }: StyleFactoryInput) =>
  StyleSheet.create({
    card: { width: '100%', borderRadius: 16, overflow: 'hidden', backgroundColor: colors.base.b_2.color },
    steps: { paddingHorizontal: 16, gap: 20 },
    step: { gap: 12 },
    picture: { width: '100%', height: 205, borderRadius: 20, overflow: 'hidden' },
  });
