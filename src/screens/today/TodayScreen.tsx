import { RefreshControl } from 'halvora-components';
import { RootScreenWrapper, useEventEmitters } from 'halvora-elements';
import { ScreenWrapper, useHistory } from 'halvora-navigation';
import { useRef, useState } from 'react';
import { EMITTER_TODAY_SCHEDULE } from '../../data/common/vocabulary';
import { useTargetDay } from '../../data/day/accessors';
import { NavigationPaths } from '../../navigation/paths';
import { DayView } from './DayView';

/** The diary of today. */
export function TodayScreen() {
  const { push } = useHistory();
  const { day, dayTimestamp, loading, error } = useTargetDay();
  const refetch = useRef<() => Promise<unknown>>(undefined);
  const [refreshing, setRefreshing] = useState(false);
  useEventEmitters(EMITTER_TODAY_SCHEDULE, () => push(NavigationPaths.schedule));

  const refresh = async () => {
    setRefreshing(true);
    await refetch.current?.().catch(() => undefined); // the day's own state says what went wrong
    setRefreshing(false);
  };
  return (
    <RootScreenWrapper>
      <ScreenWrapper
        bottomOverlay
        topSpace={12}
        sideSpace={0}
        refreshControl={<RefreshControl refreshing={refreshing} onRefresh={refresh} />}
      >
        <DayView day={day} dayTimestamp={dayTimestamp} loading={loading} error={error} refetchRef={refetch} />
      </ScreenWrapper>
    </RootScreenWrapper>
  );
}
