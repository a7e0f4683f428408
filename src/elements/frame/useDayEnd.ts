import { syncDate } from 'halvora-components';
import { useHistory } from 'halvora-navigation';
import { useFocused } from 'hooks';
import { useEffect, useState } from 'react';
import { AppState } from 'react-native';
import { NavigationPaths } from '../../pages/paths';

const getDate = () => syncDate().toISODate();

/**
 * Opens the diary if the date has changed when the user returns to the app. Use it on the pages of a day: otherwise,
 * the user would add food to the previous day without noticing.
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
