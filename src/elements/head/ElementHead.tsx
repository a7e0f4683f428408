import type { Meal } from 'core';
import {
  Image,
  Shadow,
  type StyleFactoryInput,
  type SvgNames,
  Typography,
  useStyles,
  useTheme,
} from 'halvora-components';
import { QuickActionsBlock } from 'halvora-elements';
import { type ReactNode, useCallback, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import type { Elements } from '../kinds';
import { getElementPreviewByType } from '../pictures';
import { useElementLangs } from '../texts';
import { ImageGrid, MIN_GRID_IMAGES } from './ImageGrid';

type Element = Elements[keyof Elements];

interface ElementHeadProps {
  kind: keyof Elements;
  element: Element;
  /** If the element is a meal, the meal of the day, for example breakfast. */
  mealType?: Meal;
  /** Replaces the element's own name. */
  name?: string;
  /** Shows a small picture, and never a grid with the pictures of the children. */
  compact?: boolean;
  children?: ReactNode;
}

export function ElementHead({ kind, element, mealType, name, compact = false, children }: ElementHeadProps) {
  const styles = useStyles(createStyles);
  const texts = useElementLangs(element);
  return (
    <Shadow style={styles.card}>
      <Picture kind={kind} element={element} mealType={mealType} compact={compact} />
      <Typography variant="h5" fontWeight="bold" align="center" numberOfLines={2}>
        {name ?? texts.name}
      </Typography>
      {children}
    </Shadow>
  );
}

const isWideKind = (kind: keyof Elements) => kind === 'plan' || kind === 'diet' || kind === 'recipe';

const getCombined = (element: Element) => {
  if ('plans' in element) return element.plans.combined;
  return 'meals' in element ? element.meals.combined : (element as Elements['recipe']).ingredients.combined;
};

/**
 * Returns the pictures of the recipes inside an element. If these are too few for a grid, it adds those of the heaviest
 * foods.
 */
function getInnerPictures(kind: keyof Elements, element: Element): string[] {
  if (!('children' in element) || !isWideKind(kind)) return [];
  const { recipes = {}, products = {} } = element.children.entities as Record<
    string,
    Record<string, { previewUrl?: string } | undefined>
  >;
  const urls = (items: readonly ({ previewUrl?: string } | undefined)[]) =>
    items.flatMap((item) => item?.previewUrl || []);
  const dishes = urls(Object.values(recipes));
  if (dishes.length >= MIN_GRID_IMAGES) return dishes.sort();
  const { primary, secondary } = getCombined(element).products;
  return [...dishes, ...urls([...primary, ...secondary].map((id) => products[id]))].sort();
}

function Picture({ kind, element, mealType, compact }: Required<Pick<ElementHeadProps, 'compact'>> & ElementHeadProps) {
  const styles = useStyles(createStyles);
  const [photoFailed, setPhotoFailed] = useState(false);
  const [gridFailed, setGridFailed] = useState(false);
  const giveUpGrid = useCallback(() => setGridFailed(true), []);
  const photo = !photoFailed && element.previewUrl;
  if (photo)
    return (
      <View style={[styles.box, isWideKind(kind) && !compact && styles.wide]}>
        <Image source={photo} onLoadError={() => setPhotoFailed(true)} />
      </View>
    );

  const pictures = compact || gridFailed ? [] : getInnerPictures(kind, element);
  if (pictures.length >= MIN_GRID_IMAGES) {
    if (kind === 'recipe') return null; // the page shows the same pictures in the list of ingredients
    return (
      <View style={[styles.box, styles.wide, styles.bare]}>
        <ImageGrid urls={pictures} onFallback={giveUpGrid} />
      </View>
    );
  }
  const Drawing = getElementPreviewByType(kind, mealType);
  return (
    <View style={[styles.box, styles.drawn]}>
      <Drawing height={110} />
    </View>
  );
}

interface QuickActionProps {
  icon: SvgNames;
  label: string;
  onPress: () => void;
}

export function QuickAction({ icon, label, onPress }: QuickActionProps) {
  const color = useTheme().links.roles.primary.colors.default;
  return <QuickActionsBlock actions={[{ name: label, icon, action: onPress, color }]} />;
}

const HEAD_IMAGE_BLOCK_HEIGHT = 164;

const createStyles = ({ colors }: StyleFactoryInput) =>
  StyleSheet.create({
    card: {
      width: '100%',
      padding: 16,
      paddingTop: 20,
      gap: 14,
      alignItems: 'center',
      borderRadius: 16,
      backgroundColor: colors.base.b_2.color,
    },
    box: {
      width: HEAD_IMAGE_BLOCK_HEIGHT,
      height: HEAD_IMAGE_BLOCK_HEIGHT,
      borderRadius: 20,
      overflow: 'hidden',
      alignItems: 'center',
      justifyContent: 'center',
      backgroundColor: colors.neutral.n_9.color,
    },
    wide: { width: '100%', maxWidth: 2 * HEAD_IMAGE_BLOCK_HEIGHT }, // twice as wide as high, like the photos
    bare: { backgroundColor: 'transparent', borderRadius: 0 },
    drawn: { backgroundColor: colors.primary.p_10.color },
  });
