import { SIDE_PADDING } from 'halvora-components';
import {
  PRCards,
  PullToRefreshControl,
  RootScreenWrapper,
  useEventEmitters,
  WithPullToRefreshProvider,
} from 'halvora-elements';
import { ScreenWrapper, useHistory } from 'halvora-navigation';
import { EMITTER_TODAY_SCHEDULE } from '../../data/common/vocabulary';
import { useTargetDay } from '../../data/day/accessors';
import { NavigationPaths } from '../../navigation/paths';
import { DayView } from './DayView';

/** The diary of today. */
export const TodayScreen = WithPullToRefreshProvider(function Today() {
  const { push } = useHistory();
  const { day, dayTimestamp, loading, error } = useTargetDay();
  useEventEmitters(EMITTER_TODAY_SCHEDULE, () => push(NavigationPaths.schedule));

  return (
    <RootScreenWrapper>
      <ScreenWrapper bottomOverlay topSpace={12} sideSpace={0} refreshControl={<PullToRefreshControl />}>
        <DayView day={day} dayTimestamp={dayTimestamp} loading={loading} error={error} />
        <PRCards wrapperStyle={{ marginTop: 24, paddingHorizontal: SIDE_PADDING }} />
      </ScreenWrapper>
    </RootScreenWrapper>
  );
});
