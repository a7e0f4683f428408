import { ERRORS } from 'core';
import type { DietTrackerCategory } from 'documents';
import { useGlobalUserId } from 'halvora-auth';
import { Clickable, Image, type StyleFactoryInput, Typography, useStyles } from 'halvora-components';
import { BannerScreen, Description, InfoElement, SectionHeader, useSortByLangSet } from 'halvora-elements';
import { useTranslate } from 'halvora-localization';
import { useParams } from 'halvora-navigation';
import { useMemo, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useCategoriesList, useCategory } from '../../data/category/accessors';
import { useProductsList } from '../../data/product/accessors';
import { IngredientCard } from '../../elements/cards/IngredientCard';
import { BlocksLoading } from '../../elements/frame/BlocksLoading';
import { getElementPreviewByType } from '../../elements/pictures';
import { useElementLangs } from '../../elements/texts';
import { useOpenCategory } from './categories';

export function ProductCategoryScreen() {
  const { categoryId } = useParams<{ categoryId: string }>().params;
  return (
    <BannerScreen>
      <Category categoryId={categoryId} />
    </BannerScreen>
  );
}

function Category({ categoryId }: { categoryId: string }) {
  const { t } = useTranslate();
  const styles = useStyles(createStyles);
  const { item: category, error, loading } = useCategory(categoryId);
  const queries = useMemo(
    () => ({
      parts: { query: { public: 'true', parentCategoryIds: [categoryId], limit: 20 } },
      products: { query: { public: 'true', categoryIds: [categoryId], limit: 50 } },
    }),
    [categoryId],
  );
  const parts = useCategoriesList(queries.parts);
  const subcategories = useSortByLangSet(parts.items, 'name');
  const { name, description } = useElementLangs(category);
  const Drawing = getElementPreviewByType('product');

  if (error || parts.error) return <InfoElement error={error} />;
  if ((loading && !category) || parts.loading) return <BlocksLoading heights={[60, 24, 84, 84, 84]} />;
  if (!category) return <InfoElement error={ERRORS.NOT_FOUND} />;
  return (
    <View style={styles.content}>
      <View style={styles.head}>
        <View style={styles.picture}>
          <Image source={category.previewUrl} fallback={<Drawing height={36} />} />
        </View>
        <Typography variant="h4" fontWeight="bold" numberOfLines={2} style={styles.name}>
          {name}
        </Typography>
      </View>
      {!!description && (
        <View>
          <SectionHeader title={t('DESCRIPTION')} />
          <Description description={description} />
        </View>
      )}
      {subcategories.length > 0 && (
        <View style={styles.list}>
          <SectionHeader title={t('SUBCATEGORIES')} style={styles.title} />
          {subcategories.map((part) => (
            <Subcategory key={part.id} category={part} />
          ))}
        </View>
      )}
      <CategoryProducts params={queries.products} />
    </View>
  );
}

function Subcategory({ category }: { category: DietTrackerCategory }) {
  const styles = useStyles(createStyles);
  const open = useOpenCategory();
  const { name } = useElementLangs(category);
  const { id, previewUrl } = category;
  const [isImageLoaded, setImageLoaded] = useState(false);
  return (
    <Clickable onPress={() => open(id)} style={styles.tile}>
      {previewUrl && (
        <View style={StyleSheet.absoluteFill}>
          <Image source={previewUrl} changeLoaded={setImageLoaded} />
          {isImageLoaded && <View style={[StyleSheet.absoluteFill, styles.veil]} />}
        </View>
      )}
      <Typography
        size="large"
        fontWeight="bold"
        role={isImageLoaded ? 'inverted' : 'base'}
        align="center"
        numberOfLines={2}
      >
        {name}
      </Typography>
    </Clickable>
  );
}

function CategoryProducts({ params }: { params: Parameters<typeof useProductsList>[0] }) {
  const { t } = useTranslate();
  const styles = useStyles(createStyles);
  const providerId = useGlobalUserId();
  const { items, loading, error } = useProductsList(params);
  if (error) return <InfoElement />;
  if (loading && !items.length) return <BlocksLoading heights={[84, 84, 84, 84]} />;
  if (!items.length) return null;
  return (
    <View style={styles.list}>
      <SectionHeader title={t('PRODUCTS_IN_CATEGORY')} style={styles.title} />
      {items.map((product) => (
        <IngredientCard key={product.id} ingredient={{ kind: 'product', element: product }} providerId={providerId} />
      ))}
    </View>
  );
}

const createStyles = ({ colors }: StyleFactoryInput) =>
  StyleSheet.create({
    content: { gap: 24 },
    head: { flexDirection: 'row', alignItems: 'center', gap: 12 },
    name: { flex: 1 },
    picture: {
      width: 60,
      height: 60,
      borderRadius: 14,
      overflow: 'hidden',
      alignItems: 'center',
      justifyContent: 'center',
      backgroundColor: colors.primary.p_10.color,
    },
    list: { gap: 12 },
    title: { marginBottom: 4 },
    tile: {
      height: 84,
      borderRadius: 16,
      overflow: 'hidden',
      alignItems: 'center',
      justifyContent: 'center',
      paddingHorizontal: 16,
      backgroundColor: colors.primary.p_10.color,
    },
    veil: { backgroundColor: 'rgba(0, 0, 0, 0.45)' },
  });
