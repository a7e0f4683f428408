import type { DietTrackerCategory } from 'documents';
import {
  Clickable,
  Image,
  SIDE_PADDING,
  Skeleton,
  type StyleFactoryInput,
  Typography,
  useStyles,
} from 'halvora-components';
import { InfoElement, SectionHeader, useSortByLangSet } from 'halvora-elements';
import { useTranslate } from 'halvora-localization';
import { getPathWithParams, useHistory } from 'halvora-navigation';
import { StyleSheet, View } from 'react-native';
import { useCategoriesList } from '../../data/category/accessors';
import { getElementPreviewByType } from '../../elements/pictures';
import { useElementLangs } from '../../elements/texts';
import { NavigationPaths } from '../../pages/paths';

const TOP_CATEGORIES = { query: { public: 'true', generic: 'true', limit: 100 } };

export function useOpenCategory() {
  const { push } = useHistory();
  return (categoryId: string) => push(getPathWithParams(NavigationPaths.productCategory, { categoryId }));
}

export function CategoryGrid() {
  const { t } = useTranslate();
  const styles = useStyles(createStyles);
  const { items, loading, error } = useCategoriesList(TOP_CATEGORIES);
  const categories = useSortByLangSet(items, 'name');
  if (error) return <InfoElement />;
  return (
    <View style={styles.grid}>
      <SectionHeader title={t('CATEGORIES')} style={styles.title} />
      {loading && !items.length
        ? Array.from({ length: 6 }, (_, index) => (
            <View key={index} style={styles.tile}>
              <Skeleton height={styles.picture.height} radius={16} />
            </View>
          ))
        : categories.map((category) => <CategoryTile key={category.id} category={category} />)}
    </View>
  );
}

function CategoryTile({ category }: { category: DietTrackerCategory }) {
  const styles = useStyles(createStyles);
  const open = useOpenCategory();
  const { name } = useElementLangs(category);
  const Drawing = getElementPreviewByType('product');
  return (
    <Clickable onPress={() => open(category.id)} style={styles.tile}>
      <View style={styles.picture}>
        <Image source={category.previewUrl} fallback={<Drawing height={50} />} />
      </View>
      <Typography fontWeight="medium" align="center" numberOfLines={2}>
        {name}
      </Typography>
    </Clickable>
  );
}

const createStyles = ({ colors, sizes }: StyleFactoryInput) =>
  StyleSheet.create({
    grid: {
      flexDirection: 'row',
      flexWrap: 'wrap',
      justifyContent: 'space-between',
      rowGap: 16,
      paddingHorizontal: SIDE_PADDING,
    },
    title: { marginBottom: 0 },
    tile: { width: '48%', gap: 6 },
    picture: {
      height: sizes.mobile ? 100 : 160, // about half the width of a tile, because the images are twice as wide as high
      borderRadius: 16,
      overflow: 'hidden',
      alignItems: 'center',
      justifyContent: 'center',
      backgroundColor: colors.primary.p_10.color,
    },
  });
