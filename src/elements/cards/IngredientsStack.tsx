import { ERRORS, type Meal } from 'core';
import { Divider, Shadow, ShadowElevation, type StyleFactoryInput, useStyles } from 'halvora-components';
import { InfoElement } from 'halvora-elements';
import { Fragment } from 'react';
import type { PortionedIngredient } from '../ingredients';
import type { Ancestor } from '../links';
import { IngredientCard } from './IngredientCard';

interface IngredientsStackProps {
  ingredients: readonly PortionedIngredient[];
  providerId?: string | null;
  ancestor: Ancestor;
  /** The meal of the day that consists of these ingredients. */
  mealType?: Meal;
  /** Turn this off inside a card that has a shadow of its own. */
  withShadow?: boolean;
  /** The action of the button that is shown if there are no ingredients. */
  onAction?: () => void;
  buttonText?: string;
}

export function IngredientsStack({
  ingredients,
  providerId,
  ancestor,
  mealType,
  withShadow = true,
  onAction,
  buttonText,
}: IngredientsStackProps) {
  const card = useStyles(createCard);
  if (!ingredients.length) return <InfoElement error={ERRORS.NO_CONTENT} onAction={onAction} buttonText={buttonText} />;
  return (
    <Shadow elevation={withShadow ? ShadowElevation.ELEVATION_0 : ShadowElevation.NO_ELEVATION} style={card}>
      {ingredients.map((ingredient, index) => (
        <Fragment key={ingredient.element.id}>
          {index > 0 && <Divider type="horizontal" />}
          <IngredientCard
            ingredient={ingredient}
            portion={ingredient.portion}
            providerId={providerId}
            ancestor={ancestor}
            mealType={mealType}
            withShadow={false}
          />
        </Fragment>
      ))}
    </Shadow>
  );
}

const createCard = ({ colors }: StyleFactoryInput) =>
  ({ width: '100%', borderRadius: 16, overflow: 'hidden', backgroundColor: colors.base.b_2.color }) as const;
