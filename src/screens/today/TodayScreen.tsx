import { SIDE_PADDING } from 'halvora-components';
import {
  AppPosts,
  PRCards,
  PullToRefreshControl,
  RootScreenWrapper,
  useEventEmitters,
  WithPullToRefreshProvider,
} from 'halvora-elements';
import { ScreenWrapper, useHistory } from 'halvora-navigation';
import { useDeferredValue } from 'react';
import { View } from 'react-native';
import { EMITTER_TODAY_SCHEDULE } from '../../data/common/vocabulary';
import { useTargetDay } from '../../data/day/accessors';
import { NavigationPaths } from '../../pages/paths';
import { DayView } from './DayView';

export const TodayScreen = WithPullToRefreshProvider(function Today() {
  const { push } = useHistory();
  const { day, dayTimestamp, loading, error } = useTargetDay();
  /** False in the first render, so that the day appears before the content below it. */
  const isDayRendered = useDeferredValue(true, false);
  useEventEmitters(EMITTER_TODAY_SCHEDULE, () => push(NavigationPaths.schedule));

  return (
    <RootScreenWrapper>
      <ScreenWrapper bottomOverlay topSpace={12} sideSpace={0} refreshControl={<PullToRefreshControl />}>
        <DayView day={day} dayTimestamp={dayTimestamp} loading={loading} error={error} />
        {isDayRendered && (
          <View style={{ paddingHorizontal: SIDE_PADDING }}>
            <PRCards wrapperStyle={{ marginTop: 24 }} />
            <AppPosts />
          </View>
        )}
      </ScreenWrapper>
    </RootScreenWrapper>
  );
});
