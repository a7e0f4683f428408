import { SIDE_PADDING } from 'halvora-components';
import { PRCards, RootScreenWrapper, useEventEmitters } from 'halvora-elements';
import { ScreenWrapper, useHistory } from 'halvora-navigation';
import { useRef } from 'react';
import { EMITTER_TODAY_SCHEDULE } from '../../data/common/vocabulary';
import { useTargetDay } from '../../data/day/accessors';
import { useRefresh } from '../../elements/frame/useRefresh';
import { NavigationPaths } from '../../navigation/paths';
import { DayView } from './DayView';

/** The diary of today. */
export function TodayScreen() {
  const { push } = useHistory();
  const { day, dayTimestamp, loading, error } = useTargetDay();
  const refetch = useRef<() => Promise<unknown>>(undefined);
  const { refreshControl } = useRefresh(() => refetch.current?.());
  useEventEmitters(EMITTER_TODAY_SCHEDULE, () => push(NavigationPaths.schedule));

  return (
    <RootScreenWrapper>
      <ScreenWrapper bottomOverlay topSpace={12} sideSpace={0} refreshControl={refreshControl}>
        <DayView day={day} dayTimestamp={dayTimestamp} loading={loading} error={error} refetchRef={refetch} />
        <PRCards wrapperStyle={{ marginTop: 24, paddingHorizontal: SIDE_PADDING }} />
      </ScreenWrapper>
    </RootScreenWrapper>
  );
}
