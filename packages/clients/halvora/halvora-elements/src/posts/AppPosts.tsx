import { Level } from 'core';
import { ConnectionPostListReqQueryOrderBy } from 'documents';
import { Skeleton, SplitDivider, SvgIcon, SvgNames, useColors, useDelay } from 'halvora-components';
import { StaticAdmobBanner } from 'halvora-monetization';
import { useAppConfig } from 'halvora-utils';
import { memo, useEffect, useMemo } from 'react';
import { StyleSheet, View } from 'react-native';
import { usePostsList } from '../connection/accessors';
import { RetryElement, useRefetch } from '../refresh/PullToRefresh';
import { PostCard } from './PostCard';
import { SmartPostCard } from './SmartPostCard';
import { useOrvaneAge } from './useOrvaneAge';

const LIMIT = 30;
const FIRST_WAIT_MS = 3000;
/**
 * The slots of the `SmartPostCard`s that are shown before the posts with these indexes. The levels only serve as names:
 * `chooseCard` decides what each slot shows.
 */
const SLOTS: Readonly<Record<number, Level>> = { 1: Level.hard, 3: Level.medium, 5: Level.easy };

/** Only the first feed after the start of the app waits, so that the rest of the app loads first. */
let hasWaited = false;

/**
 * The feed of posts on the main screen, mixed with promotions and ads. Memoized, because the main screen renders
 * whenever another screen opens or closes.
 */
export const AppPosts = memo(function AppPosts({ offsetTop = 32 }: { offsetTop?: number }) {
  const color = useColors().neutral.n_6.color;
  const age = useOrvaneAge();
  const { app } = useAppConfig().values.app;
  const isReady = useDelay(hasWaited ? 0 : FIRST_WAIT_MS);
  useEffect(() => {
    hasWaited ||= isReady;
  }, [isReady]);
  const params = useMemo(
    () => ({
      query: {
        limit: LIMIT,
        public: 'true',
        orderBy: ConnectionPostListReqQueryOrderBy.availableAfter,
        orderByDirection: 'desc',
        availableAfter: age,
        apps: ['all', app],
      },
    }),
    [age, app],
  );
  const { list, loading, error, refetch } = usePostsList(params, !isReady);
  useRefetch(refetch);
  // If only a refresh fails, keep showing the posts.
  if (error && !list.length) return <RetryElement />;
  return (
    <View style={[styles.feed, { paddingTop: offsetTop }]}>
      <SplitDivider>
        <SvgIcon name={SvgNames.SimpleList} height={20} color={color} />
      </SplitDivider>
      {!isReady || (loading && !list.length) ? (
        <AppPostCardLoading />
      ) : (
        <>
          <SmartPostCard slot="welcome" />
          {/* Don't wrap each post and its card in a fragment: a new post would move the cards to other fragments. This
              remounts them, and they choose new content. */}
          {list.flatMap((post, index) => [
            SLOTS[index] && <SmartPostCard key={SLOTS[index]} slot={SLOTS[index]} />,
            index > 5 && index % 2 === 1 && <StaticAdmobBanner key={index} size="LARGE_BANNER" marginBottom={0} />,
            <PostCard key={post.id} post={post} timeWithOrvane={age} />,
          ])}
        </>
      )}
    </View>
  );
});

const AppPostCardLoading = () =>
  [0, 1].map((index) => (
    <View key={index} style={styles.loading}>
      <Skeleton height={340} radius={20} />
      <Skeleton height={40} />
      <Skeleton height={24} width={60} />
    </View>
  ));

const styles = StyleSheet.create({
  feed: { gap: 20 },
  loading: { gap: 12 },
});
