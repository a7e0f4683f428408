import type { Meal } from 'core';
import {
  Image,
  Shadow,
  ShadowElevation,
  type StyleFactoryInput,
  SvgIcon,
  SvgNames,
  Typography,
  useColors,
  useStyles,
} from 'halvora-components';
import { useTranslate } from 'halvora-localization';
import { NavigationClickable } from 'halvora-navigation';
import { memo, type ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import type { Ingredient } from '../kinds';
import { type Ancestor, getElementPath } from '../links';
import { formatCalories } from '../nutrients';
import { getElementPreviewByType } from '../pictures';
import { type PortionChoice, usePortions } from '../portions';
import { getIngredientNutrients } from '../scale';
import { useElementLangs } from '../texts';
import { CardNutrients } from './CardNutrients';

interface IngredientCardProps {
  ingredient: Ingredient;
  /** By default, the card shows 100 g of a food, or one serving of a recipe. */
  portion?: PortionChoice;
  providerId?: string | null;
  ancestor?: Ancestor;
  /** The meal of the day that contains the ingredient itself, and not only a recipe with it. */
  mealType?: Meal;
  withShadow?: boolean;
  /** Shown at the end of the card, outside of the link. */
  action?: ReactNode;
}

export const IngredientCard = memo(function IngredientCard({
  ingredient,
  portion,
  providerId,
  ancestor,
  mealType,
  withShadow = true,
  action,
}: IngredientCardProps) {
  const { t } = useTranslate();
  const styles = useStyles(createStyles);
  const { neutral, actions } = useColors();
  const { kind, element } = ingredient;
  const { portionString } = usePortions(ingredient, portion);
  const { name } = useElementLangs(element);
  const nutrients = getIngredientNutrients(ingredient, portion);
  const hasCalories = nutrients.calories > 0;
  const Picture = getElementPreviewByType(kind);

  return (
    <Shadow elevation={withShadow ? ShadowElevation.ELEVATION_0 : ShadowElevation.NO_ELEVATION} style={styles.card}>
      <NavigationClickable
        to={getElementPath({ kind, id: element.id, providerId, ancestor })}
        query={
          portion && { portionWeight: portion.portionWeight, portionsNumber: portion.portionsNumber, type: mealType }
        }
        style={styles.link}
      >
        <View style={styles.picture}>
          <Image
            source={element.previewUrl}
            fallback={<Picture height={50} style={hasCalories && styles.aboveCalories} />}
          />
          {hasCalories && (
            <View style={styles.calories}>
              <Typography size={11} lineHeight={20} fontWeight="medium" role="inverted" align="center">
                {formatCalories(nutrients.calories)} {t('KCAL')}
              </Typography>
            </View>
          )}
        </View>
        <View style={styles.lines}>
          <View style={styles.line}>
            {element.verified && (
              <SvgIcon
                name={SvgNames.VerifiedStatus}
                height={17}
                color={actions.primary.default.color}
                secondaryColor={neutral.white.color}
              />
            )}
            <Typography fontWeight="medium" lineHeight={20} numberOfLines={1} style={styles.shrinking}>
              {name}
            </Typography>
          </View>
          <View style={styles.line}>
            <SvgIcon
              name={kind === 'product' ? SvgNames.Weight : SvgNames.Meal}
              height={13}
              color={neutral.n_3.color}
            />
            <Typography size="small" fontWeight="light" role="secondary" numberOfLines={1} style={styles.shrinking}>
              {portionString}
            </Typography>
          </View>
          <CardNutrients nutrients={nutrients} />
        </View>
      </NavigationClickable>
      {action}
    </Shadow>
  );
});

const createStyles = ({ colors }: StyleFactoryInput) =>
  StyleSheet.create({
    card: {
      width: '100%',
      minHeight: 84,
      flexDirection: 'row',
      alignItems: 'center',
      gap: 8,
      paddingEnd: 12,
      borderRadius: 16,
      backgroundColor: colors.base.b_2.color,
    },
    link: {
      flex: 1,
      alignSelf: 'stretch',
      flexDirection: 'row',
      alignItems: 'center',
      gap: 12,
      paddingStart: 7,
    },
    picture: {
      width: 70,
      height: 70,
      borderRadius: 12,
      overflow: 'hidden',
      alignItems: 'center',
      justifyContent: 'center',
      backgroundColor: colors.neutral.n_9.color,
    },
    calories: {
      position: 'absolute',
      bottom: 0,
      start: 0,
      end: 0,
      height: 20,
      backgroundColor: 'rgba(0, 0, 0, 0.55)',
    },
    aboveCalories: { marginBottom: 20 },
    lines: { flex: 1, gap: 5, marginVertical: 8 },
    line: { flexDirection: 'row', alignItems: 'center', gap: 5 },
    shrinking: { flexShrink: 1 },
  });
