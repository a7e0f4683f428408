import { RefreshControl } from 'halvora-components';
import { useState } from 'react';

/** Lets a screen be pulled down to read again what it shows. */
export function useRefresh(refetch: () => Promise<unknown> | undefined) {
  const [refreshing, setRefreshing] = useState(false);
  const refresh = async () => {
    setRefreshing(true);
    await refetch()?.catch(() => undefined); // the state of what is read says what went wrong
    setRefreshing(false);
  };
  return { refresh, refreshControl: <RefreshControl refreshing={refreshing} onRefresh={refresh} /> };
}
