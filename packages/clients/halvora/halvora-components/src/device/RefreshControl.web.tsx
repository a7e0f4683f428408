import { createListeners } from 'core';
import { useTranslate } from 'halvora-localization';
import { useFocused, useLatest } from 'hooks';
import { type ReactNode, useEffect, useSyncExternalStore } from 'react';
import { type RefreshControlProps, View } from 'react-native';
import { Button } from '../buttons/Button';
import { SvgNames } from '../icons/table';
import { useColors } from '../theme/AppThemeProvider';

interface Refresh {
  refreshing: boolean;
  run: () => void;
}

/** Of the screen in front, if that can be refreshed. */
let current: Refresh | undefined;
const { subscribe, notify } = createListeners();

function offer(refresh?: Refresh) {
  current = refresh;
  notify();
}

/** A browser has no pull to refresh: a button in the header does its work. */
export function RefreshControl({
  refreshing,
  onRefresh,
  style,
  children,
}: RefreshControlProps & { children?: ReactNode }) {
  const isFocused = useFocused();
  const latest = useLatest(onRefresh);
  useEffect(() => {
    if (!isFocused) return;
    const refresh = { refreshing, run: () => latest.current?.() };
    offer(refresh);
    return () => {
      if (current === refresh) offer();
    };
  }, [isFocused, refreshing, latest]);
  return <View style={style}>{children}</View>;
}

/** Reads the screen below again, if it can be. */
export function RefreshButton() {
  const { t } = useTranslate();
  const color = useColors().neutral.n_4.color;
  const refresh = useSyncExternalStore(subscribe, () => current);
  if (!refresh) return null;
  return (
    <Button
      type="border_less"
      inverted
      aria-label={t('RELOAD')}
      iconLeft={SvgNames.Refresh}
      iconSize={20}
      iconColor={color}
      loading={refresh.refreshing}
      onPress={refresh.run}
    />
  );
}
