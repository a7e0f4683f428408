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

/** The refresh action of the focused screen, if it has one. */
let current: Refresh | undefined;
const { subscribe, notify } = createListeners();

function setCurrent(refresh?: Refresh) {
  current = refresh;
  notify();
}

/**
 * Browsers have no pull-to-refresh. This registers the screen's refresh action for the `RefreshButton` in the header.
 */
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
    setCurrent(refresh);
    return () => {
      if (current === refresh) setCurrent();
    };
  }, [isFocused, refreshing, latest]);
  return <View style={style}>{children}</View>;
}

/** Refreshes the focused screen. Renders nothing if that screen has no `RefreshControl`. */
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
