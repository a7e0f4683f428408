import { type HalvoraApp, LangSet } from 'core';
import type { BlogArticle } from 'documents';
import { LinearGradient } from 'expo-linear-gradient';
import {
  ClickableShadow,
  capitalize,
  Image,
  Shadow,
  SIDE_PADDING,
  Skeleton,
  Strip,
  type StyleFactoryInput,
  Typography,
  useColors,
  useStyles,
} from 'halvora-components';
import { useGetLangSet, useLang, useTranslate } from 'halvora-localization';
import { StaticAdmobBanner } from 'halvora-monetization';
import { ScreenWrapper } from 'halvora-navigation';
import { logEvent, openOutside, openPage, useAppConfig } from 'halvora-utils';
import { type ReactNode, useMemo } from 'react';
import { StyleSheet, View } from 'react-native';
import { useHalvoraAppsInfo, useHalvoraAppsList } from '../apps/useHalvoraAppsInfo';
import { SmartNote } from '../prompts/SmartNote';
import { InfoElement } from '../widgets/InfoElement';
import { SectionHeader } from '../widgets/SectionHeader';
import { useArticlesList } from './articles';
import { getBlogSupportedLang } from './languages';

const ARTICLES = { query: { limit: 10 } };

/** Lists articles about a healthy lifestyle, and the family's other apps. */
export function LearnScreen() {
  const { t } = useTranslate();
  const { items, loading, error } = useArticlesList(ARTICLES);
  const reversed = useMemo(() => [...items].reverse(), [items]);
  const apps = useHalvoraAppsList(false);
  return (
    <ScreenWrapper>
      <SmartNote />
      <View style={styles.sections}>
        <BlogArticlesList title={t('HEALTHY_LIFESTYLE')} items={items} loading={loading} />
        <Carousel title={t('HEALTH_FITNESS')}>
          {apps.map((app) => (
            <BlogAppCard key={app} app={app} />
          ))}
        </Carousel>
        <StaticAdmobBanner size="LARGE_BANNER" marginBottom={0} />
        <BlogArticlesList title={t('POPULAR_CONTENT')} items={reversed} loading={loading} />
        {error && !items.length && <InfoElement text={t('ERROR_FETCHING_DATA_FOR_SECTION')} />}
      </View>
    </ScreenWrapper>
  );
}

/** A titled row of cards that scrolls to the edges of the screen. */
function Carousel({ title, children }: { title: string; children: ReactNode }) {
  return (
    <View>
      <SectionHeader title={title} weight="heavy" style={styles.title} />
      <Strip toPageEdge inset={SIDE_PADDING} outset={SIDE_PADDING} contentContainerStyle={{ paddingBottom: 8 }}>
        {children}
      </Strip>
    </View>
  );
}

interface BlogArticlesListProps {
  title: string;
  items: readonly BlogArticle[];
  loading: boolean;
}

function BlogArticlesList({ title, items, loading }: BlogArticlesListProps) {
  if (!loading && !items.length) return null;
  return (
    <Carousel title={title}>
      {items.length
        ? items.map((article) => <BlogArticleCard key={article.id} article={article} />)
        : [0, 1, 2].map((index) => <BlogArticleLoading key={index} />)}
    </Carousel>
  );
}

const BlogArticleLoading = () => (
  <Shadow style={[useStyles(createCard), { height: ARTICLE_HEIGHT }]}>
    <Skeleton height={styles.picture.height} />
    <View style={[styles.name, { gap: 8 }]}>
      <Skeleton height={16} radius={8} />
      <Skeleton height={16} width={140} radius={8} />
    </View>
  </Shadow>
);

function BlogArticleCard({ article: { slug, langs, previewImageUrl, headImageUrl } }: { article: BlogArticle }) {
  const card = useStyles(createCard);
  const background = useColors().neutral.n_9.color;
  const getLangSet = useGetLangSet();
  const { lang } = useLang();
  const { url } = useAppConfig().values.clients.blog;
  const picture = previewImageUrl || headImageUrl;
  const open = () => {
    openPage(`${url}/${getBlogSupportedLang(lang)}/articles/${slug}`);
    logEvent('LearnOpenBlogArticle');
  };
  return (
    <ClickableShadow role="link" radius={20} style={[card, { height: ARTICLE_HEIGHT }]} onPress={open}>
      <View style={[styles.picture, { backgroundColor: background }]}>{!!picture && <Image source={picture} />}</View>
      <Typography fontWeight="medium" numberOfLines={2} style={styles.name}>
        {getLangSet(langs.name, LangSet.en)}
      </Typography>
    </ClickableShadow>
  );
}

function BlogAppCard({ app }: { app: HalvoraApp }) {
  const card = useStyles(createCard);
  const { name, description, icon: Icon, iconSize, colors, link } = useHalvoraAppsInfo().halvoraAppsInfo[app];
  const open = () => {
    openOutside(link);
    logEvent(`LearnOpen${capitalize(app)}`);
  };
  return (
    <ClickableShadow role="link" radius={20} style={[card, styles.app]} onPress={open}>
      <View style={styles.appHead}>
        <LinearGradient colors={colors} style={styles.logo}>
          <Icon {...iconSize} />
        </LinearGradient>
        <Typography size="large" fontWeight="bold" numberOfLines={2} style={styles.appName}>
          {name}
        </Typography>
      </View>
      <Typography size="small" role="secondary" numberOfLines={2}>
        {description}
      </Typography>
    </ClickableShadow>
  );
}

const CARD_WIDTH = 260;
const ARTICLE_HEIGHT = 216;

const styles = StyleSheet.create({
  sections: { gap: 32 },
  title: { marginBottom: 12 },
  picture: { height: 146 },
  name: { paddingHorizontal: 14, paddingVertical: 12 },
  app: { flexGrow: 1, padding: 14, gap: 12 },
  appHead: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  logo: { width: 64, height: 64, borderRadius: 16, alignItems: 'center', justifyContent: 'center' },
  appName: { flex: 1 },
});

const createCard = ({ colors }: StyleFactoryInput) =>
  ({ width: CARD_WIDTH, borderRadius: 20, overflow: 'hidden', backgroundColor: colors.base.b_2.color }) as const;
