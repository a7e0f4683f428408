import AsyncStorage from '@react-native-async-storage/async-storage';
import { DAY_S, HalvoraApp } from 'core';
import type { ConnectionPost } from 'documents';
import {
  Button,
  Clickable,
  Divider,
  Image,
  LinkButton,
  Shadow,
  type StyleFactoryInput,
  SvgNames,
  useColors,
  useStyles,
} from 'halvora-components';
import { useGetLangSet, useTranslate } from 'halvora-localization';
import { getPathWithParams, HalvoraNavigationPaths, useHistory } from 'halvora-navigation';
import { captureError, logEvent, openOutside, storeReview } from 'halvora-utils';
import { useFocused } from 'hooks';
import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useHalvoraAppsInfo } from '../apps/useHalvoraAppsInfo';
import { AppPRCard } from '../promotion/PRCards';
import { InsertedTypography } from '../widgets/InsertedTypography';

const LIKES_A_DAY = 33;
const LIKED_COLOR = '#FF8886';

interface PostCardProps {
  post: ConnectionPost;
  /** Shows a short version that links to the whole post. */
  preview?: boolean;
  /** The age of the current user's account in seconds. The card adds likes for each day; see `LikeButton`. */
  timeWithOrvane: number;
}

export function PostCard({ post, preview = true, timeWithOrvane }: PostCardProps) {
  const { t } = useTranslate();
  const { push } = useHistory();
  const styles = useStyles(createStyles);
  const getLangSet = useGetLangSet();
  const read = (field: 'shortDescription' | 'description' | 'imageUrl') =>
    getLangSet(post.langs?.[field]) || getLangSet(post[field]);
  const picture = read('imageUrl');
  const app = getPromotedApp(post.action);
  const open = () => push(getPathWithParams(HalvoraNavigationPaths.post, { postId: post.id }));

  const content = (
    <>
      {!preview && app && <AppPRCard app={app} />}
      <Clickable
        aria-label={t('LEARN_MORE')}
        disabled={!preview}
        onPress={open}
        style={[styles.picture, preview && styles.top]}
      >
        {!!picture && <Image source={picture} />}
      </Clickable>
      <View style={preview && styles.text}>
        <InsertedTypography
          withNewLines={!preview}
          insertedFontWeight="bold"
          insertedDecoration="underline"
          insertedItems={[{ key: 'LEARN_MORE', onPress: open }]}
        >
          {read(preview ? 'shortDescription' : 'description')}
        </InsertedTypography>
      </View>
      {preview && <Divider type="horizontal" />}
      <View style={[styles.actions, preview && styles.inset]}>
        <LikeButton post={post} age={timeWithOrvane} />
        {preview && app && <DiscoverButton app={app} />}
      </View>
    </>
  );
  return preview ? <Shadow style={styles.card}>{content}</Shadow> : <View style={styles.page}>{content}</View>;
}

export function getPromotedApp(action: string): HalvoraApp | undefined {
  if (!action) return;
  try {
    const { type } = JSON.parse(action);
    return Object.values(HalvoraApp).find((app) => type === `${app}AppAd`);
  } catch (error) {
    captureError(error);
  }
}

function DiscoverButton({ app }: { app: HalvoraApp }) {
  const { t } = useTranslate();
  const { name, storeLink } = useHalvoraAppsInfo().halvoraAppsInfo[app];
  const open = () => {
    logEvent(`PostCardOpen${name}`);
    openOutside(storeLink);
  };
  return (
    <Button type="round" size="small" onPress={open}>
      {t('DISCOVER')}
    </Button>
  );
}

/**
 * Shows a number of likes that grows with each day since the post became available to the user. Their own like is only
 * stored on the device.
 */
function LikeButton({ post: { id, likes, availableAfter }, age }: { post: ConnectionPost; age: number }) {
  const color = useColors().actions.neutral.inverted.color;
  const key = `POST_LIKES_${id}`;
  const [isLiked, setLiked] = useState(false);
  const isFocused = useFocused();
  useEffect(() => {
    // Read the stored like on each visit, because the user may have liked the post on another screen.
    if (isFocused) AsyncStorage.getItem(key).then((stored) => setLiked(stored === 'true'), captureError);
  }, [key, isFocused]);

  const days = Math.ceil(Math.max(age - availableAfter, 0) / DAY_S);
  const count = likes + days * LIKES_A_DAY;
  if (!count) return <View />;
  const like = async () => {
    setLiked(!isLiked);
    await AsyncStorage.setItem(key, String(!isLiked));
    logEvent('postLiked');
    storeReview();
  };
  return (
    <LinkButton
      selected={isLiked}
      iconLeft={SvgNames.Heart}
      iconSize={20}
      iconColor={isLiked ? LIKED_COLOR : color}
      color={isLiked ? LIKED_COLOR : color}
      onPress={() => void like().catch(captureError)}
    >
      {String(count + Number(isLiked))}
    </LinkButton>
  );
}

const createStyles = ({ colors }: StyleFactoryInput) =>
  StyleSheet.create({
    card: { width: '100%', borderRadius: 20, backgroundColor: colors.base.b_2.color },
    page: { gap: 16 },
    picture: {
      width: '100%',
      aspectRatio: 1,
      borderRadius: 20,
      overflow: 'hidden',
      backgroundColor: colors.neutral.n_9.color,
    },
    top: { borderBottomStartRadius: 0, borderBottomEndRadius: 0 },
    text: { padding: 16 },
    actions: {
      minHeight: 52,
      flexDirection: 'row',
      alignItems: 'center',
      justifyContent: 'space-between',
    },
    inset: { paddingHorizontal: 16 },
  });
