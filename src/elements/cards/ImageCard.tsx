import { LinearGradient } from 'expo-linear-gradient';
import {
  Image,
  Shadow,
  type StyleFactoryInput,
  SvgIcon,
  SvgNames,
  Typography,
  useColors,
  useMobileSize,
  useStyles,
} from 'halvora-components';
import { type Translate, useTranslate } from 'halvora-localization';
import { NavigationClickable } from 'halvora-navigation';
import { memo, type ReactNode, useState } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import type { DietBit, PlanBit } from '../../data/common/bitRequests';
import type { Elements } from '../kinds';
import { type Ancestor, getElementPath } from '../links';
import { formatCalories, type Nutrients } from '../nutrients';
import { getElementPreviewByType } from '../pictures';
import { useElementLangs } from '../texts';
import { CardNutrients } from './CardNutrients';
import { PictureText } from './PictureText';

export const IMAGE_CARD_HEIGHT = 205;
/**
 * The gradient behind the text. White text is only readable on bright pictures if the background is at least this dark.
 */
const SHADE = ['rgba(0, 0, 0, 0)', 'rgba(0, 0, 0, 0.42)', 'rgba(0, 0, 0, 0.5)'] as const;
/**
 * The height of cards that fill the column of a large screen. With the usual height, too much of the picture would be
 * cut off.
 */
const WIDE_CARD_HEIGHT = 300;
export const useImageCardWidth = () => Math.min(useWindowDimensions().width * 0.8, 282);

export type ImageCardItem =
  | { readonly kind: 'plan'; readonly element: PlanBit | Elements['plan'] }
  | { readonly kind: 'diet'; readonly element: DietBit | Elements['diet'] }
  | { readonly kind: 'recipe'; readonly element: Elements['recipe'] };

interface Facts {
  readonly nutrients: Nutrients;
  readonly icon: SvgNames;
  /** The number of meals or days, or the total time of a recipe, which is empty if unknown. */
  readonly text: string;
}

function getFacts({ kind, element }: ImageCardItem, t: Translate): Facts {
  if (kind === 'plan')
    return {
      nutrients: element.meals.combined.nutrients,
      icon: SvgNames.MealIconMono,
      text: t('MEALS_$', { meals: element.meals.meals.length }),
    };
  if (kind === 'diet')
    return {
      nutrients: element.plans.combined.nutrients,
      icon: SvgNames.Calendar,
      text: t('DAYS_$', { days: element.plans.plans.length }),
    };
  return {
    nutrients: element.ingredients.combined.nutrients,
    icon: SvgNames.Clock,
    text: element.times.total ? t('MIN_$', { minutes: element.times.total }) : '',
  };
}

/** Returns the element's own picture or, if it has none, that of a recipe inside it. */
function getPicture({ kind, element }: ImageCardItem, withChildren: boolean) {
  if (element.previewUrl || !('children' in element) || (kind !== 'recipe' && !withChildren)) return element.previewUrl;
  const { recipes = {} } = element.children.entities as Partial<Elements['recipe']['children']['entities']>;
  const dishes = Object.values(recipes);
  if (kind === 'recipe') dishes.sort((a, b) => a.ingredients.combined.totalWeight - b.ingredients.combined.totalWeight);
  return dishes.find((dish) => dish?.previewUrl)?.previewUrl;
}

interface ImageCardProps {
  item: ImageCardItem;
  providerId?: string | null;
  ancestor?: Ancestor;
  /** Fills the width of the container. */
  full?: boolean;
  /** Whether a plan or diet without a picture shows one of its recipes' pictures. */
  withChildren?: boolean;
  action?: ReactNode;
}

export const ImageCard = memo(function ImageCard({
  item,
  providerId,
  ancestor,
  full = false,
  withChildren = false,
  action,
}: ImageCardProps) {
  const { t } = useTranslate();
  const styles = useStyles(createStyles);
  const { custom, actions, neutral } = useColors();
  const { name } = useElementLangs(item.element);
  const width = useImageCardWidth();
  const isWide = !useMobileSize() && full;
  const picture = getPicture(item, withChildren);
  const [loadedPicture, setLoadedPicture] = useState<string>();
  const loaded = !!picture && loadedPicture === picture;
  const { nutrients, icon, text } = getFacts(item, t);
  const Drawing = getElementPreviewByType(item.kind);
  const role = loaded ? 'inverted' : 'secondary';
  const { start, end } = custom.gradients.imageCardShadow;

  return (
    <View style={{ width: full ? '100%' : width }}>
      <NavigationClickable to={getElementPath({ kind: item.kind, id: item.element.id, providerId, ancestor })}>
        <Shadow style={[styles.card, isWide && styles.wide]}>
          <View style={StyleSheet.absoluteFill}>
            <Image
              raised
              source={picture}
              changeLoaded={(isLoaded) => setLoadedPicture(isLoaded ? picture : undefined)}
              fallback={
                <View style={styles.drawing}>
                  <Drawing height={90} />
                </View>
              }
            />
          </View>
          <View style={styles.band}>
            {loaded && <LinearGradient colors={[start.color, end.color]} style={StyleSheet.absoluteFill} />}
            {nutrients.calories > 0 && (
              <PictureText loaded={loaded}>{t('KCAL_$', { calories: formatCalories(nutrients.calories) })}</PictureText>
            )}
          </View>
          <View style={styles.band}>
            {loaded && (
              <LinearGradient colors={SHADE} locations={[0, 0.45, 1]} style={[StyleSheet.absoluteFill, styles.above]} />
            )}
            <View style={[styles.line, styles.tops]}>
              {item.element.verified && (
                <View style={styles.mark}>
                  <SvgIcon
                    name={SvgNames.VerifiedStatus}
                    height={17}
                    color={loaded ? actions.primary.default.color : neutral.n_3.color}
                    secondaryColor={loaded ? neutral.white.color : neutral.n_7.color}
                  />
                </View>
              )}
              <Typography
                size="large"
                fontWeight="medium"
                lineHeight={23}
                role={role}
                numberOfLines={2}
                style={styles.name}
              >
                {name}
              </Typography>
            </View>
            <View style={[styles.line, styles.spread]}>
              <CardNutrients nutrients={nutrients} type={loaded ? 'ghost-white' : 'ghost-black'} />
              {!!text && (
                <View style={styles.line}>
                  <View>
                    <SvgIcon name={icon} height={14} color={loaded ? neutral.white.color : neutral.n_3.color} />
                  </View>
                  <Typography size="small" fontWeight="medium" role={role} numberOfLines={1}>
                    {text}
                  </Typography>
                </View>
              )}
            </View>
          </View>
        </Shadow>
      </NavigationClickable>
      {action && <View style={styles.action}>{action}</View>}
    </View>
  );
});

const createStyles = ({ colors }: StyleFactoryInput) =>
  StyleSheet.create({
    card: {
      height: IMAGE_CARD_HEIGHT,
      borderRadius: 20,
      overflow: 'hidden',
      justifyContent: 'space-between',
      backgroundColor: colors.base.b_2.color,
    },
    wide: { height: WIDE_CARD_HEIGHT },
    drawing: { marginTop: 24, alignItems: 'center', opacity: 0.9 },
    band: { padding: 14, gap: 8 },
    above: { top: -48 },
    line: { flexDirection: 'row', alignItems: 'center', gap: 6 },
    tops: { alignItems: 'flex-start' },
    mark: { height: 23, justifyContent: 'center' }, // aligns the icon with the first line of the name
    spread: { flexWrap: 'wrap', justifyContent: 'space-between', columnGap: 10, rowGap: 4 },
    name: { flex: 1 },
    action: { position: 'absolute', top: 8, end: 8 },
  });
