import { Skeleton } from 'halvora-components';
import { useParams } from 'halvora-navigation';
import { View } from 'react-native';
import { usePost } from '../connection/accessors';
import { SmartPopup } from '../prompts/SmartPopup';
import { RetryElement } from '../refresh/PullToRefresh';
import { BannerScreen } from '../shell/BannerScreen';
import { PostCard } from './PostCard';
import { useOrvaneAge } from './useOrvaneAge';

const FEEDBACK_MS = 7000;

export function PostScreen() {
  const { params } = useParams<{ postId: string }>();
  const { item, error, refetch } = usePost(params.postId);
  const age = useOrvaneAge();
  const show = () => {
    if (error) return <RetryElement onRetry={refetch} />;
    if (!item)
      return (
        <View style={{ gap: 16 }}>
          <Skeleton height={60} radius={16} />
          <Skeleton height={340} radius={20} />
        </View>
      );
    return (
      <>
        <PostCard post={item} preview={false} timeWithOrvane={age} />
        <SmartPopup type="feedback" delay={FEEDBACK_MS} />
      </>
    );
  };
  return <BannerScreen topSpace={16}>{show()}</BannerScreen>;
}
