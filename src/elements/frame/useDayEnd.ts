import { syncDate } from 'halvora-components';
import { useHistory } from 'halvora-navigation';
import { useFocused } from 'hooks';
import { useEffect, useState } from 'react';
import { AppState } from 'react-native';
import { NavigationPaths } from '../../pages/paths';

const getDate = () => syncDate().toISODate();

/**
 * For pages of a day. Whoever left one open and comes back on another day finds the diary instead: what they add now is
 * not for the day before.
 */
export function useDayEnd() {
  const { replace } = useHistory();
  const isFocused = useFocused();
  const [opened] = useState(getDate);
  const [isOver, setOver] = useState(false);

  useEffect(() => {
    const subscription = AppState.addEventListener('change', (state) => {
      if (state === 'active') setOver(getDate() !== opened);
    });
    return () => subscription.remove();
  }, [opened]);

  useEffect(() => {
    if (isOver && isFocused) replace(NavigationPaths.root);
  }, [isOver, isFocused, replace]);
}
