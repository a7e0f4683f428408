import type { Meal } from 'core';
import { LinearGradient } from 'expo-linear-gradient';
import {
  Image,
  Shadow,
  type StyleFactoryInput,
  SvgIcon,
  SvgNames,
  Typography,
  useColors,
  useStyles,
} from 'halvora-components';
import { useTranslate } from 'halvora-localization';
import { NavigationClickable } from 'halvora-navigation';
import { memo, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import type { PortionedIngredient } from '../ingredients';
import { type Ancestor, getElementPath } from '../links';
import { formatCalories } from '../nutrients';
import { getElementPreviewByType } from '../pictures';
import { usePortions } from '../portions';
import { getIngredientNutrients } from '../scale';
import { useElementLangs } from '../texts';
import { PictureText } from './PictureText';

const WIDTHS = { product: 210, recipe: 300 };

interface DuoCardProps {
  ingredient: PortionedIngredient;
  providerId?: string | null;
  ancestor?: Ancestor;
  /** The meal of the day that contains the ingredient. */
  mealType?: Meal;
}

/** A card with the picture, name and portion of a food or recipe. */
export const DuoCard = memo(function DuoCard({ ingredient, providerId, ancestor, mealType }: DuoCardProps) {
  const { t } = useTranslate();
  const colors = useColors();
  const styles = useStyles(createStyles);
  const [loaded, setLoaded] = useState(false);
  const { kind, element, portion } = ingredient;
  const { portionString } = usePortions(ingredient, portion);
  const { name } = useElementLangs(element);
  const { calories } = getIngredientNutrients(ingredient, portion);
  const Drawing = getElementPreviewByType(kind);
  const { start, end } = colors.custom.gradients.imageCardShadow;

  return (
    <NavigationClickable
      to={getElementPath({ kind, id: element.id, providerId, ancestor })}
      query={{ portionWeight: portion.portionWeight, portionsNumber: portion.portionsNumber, type: mealType }}
    >
      <Shadow style={[styles.card, { width: WIDTHS[kind] }]}>
        <View style={styles.picture}>
          <Image raised source={element.previewUrl} changeLoaded={setLoaded} fallback={<Drawing height={90} />} />
          {loaded && <LinearGradient colors={[start.color, end.color]} style={StyleSheet.absoluteFill} />}
          <PictureText loaded={loaded} style={styles.calories}>
            {formatCalories(calories)} {t('KCAL')}
          </PictureText>
        </View>
        <View style={styles.text}>
          <View style={styles.line}>
            {element.verified && (
              <SvgIcon
                name={SvgNames.VerifiedStatus}
                height={18}
                color={colors.actions.primary.default.color}
                secondaryColor={colors.neutral.white.color}
              />
            )}
            <Typography fontWeight="medium" lineHeight={20} numberOfLines={1} style={styles.shrinking}>
              {name}
            </Typography>
          </View>
          <View style={styles.line}>
            <SvgIcon
              name={kind === 'product' ? SvgNames.Meal : SvgNames.Dish}
              height={14}
              color={colors.neutral.n_3.color}
            />
            <Typography size="small" fontWeight="light" role="secondary" numberOfLines={1} style={styles.shrinking}>
              {portionString}
            </Typography>
          </View>
        </View>
      </Shadow>
    </NavigationClickable>
  );
});

const createStyles = ({ colors }: StyleFactoryInput) =>
  StyleSheet.create({
    card: { borderRadius: 16, overflow: 'hidden', backgroundColor: colors.base.b_2.color },
    picture: {
      height: 112,
      alignItems: 'center',
      justifyContent: 'center',
      backgroundColor: colors.neutral.n_9.color,
    },
    calories: { position: 'absolute', top: 9, start: 9 },
    text: { paddingHorizontal: 12, paddingTop: 10, paddingBottom: 12, gap: 3 },
    line: { flexDirection: 'row', alignItems: 'center', gap: 6 },
    shrinking: { flexShrink: 1 },
  });
