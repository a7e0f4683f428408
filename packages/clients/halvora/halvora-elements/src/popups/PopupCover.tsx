import { openPopups } from 'halvora-components';
import { useEffect, useSyncExternalStore } from 'react';
import { Platform, StyleSheet, View } from 'react-native';

/**
 * Ignores Enter and the space bar on the page while a popup opens. When one popup replaces another, browsers return the
 * focus to the page for a moment. A second press of Enter would press the button that opened the first popup again.
 */
function dropKeys(event: KeyboardEvent) {
  if (!['Enter', ' '].includes(event.key) || !openPopups.count()) return;
  const isOpening = openPopups.isAwaited() || document.querySelector('[aria-modal]');
  if (!isOpening || (event.target as Element).closest('[aria-modal]')) return;
  event.preventDefault();
  event.stopImmediatePropagation();
}

/** Blocks taps and keys on the page while one popup is closing and the next one is waiting to open. */
export function PopupCover() {
  useEffect(() => {
    if (Platform.OS !== 'web') return;
    window.addEventListener('keydown', dropKeys, true);
    return () => window.removeEventListener('keydown', dropKeys, true);
  }, []);
  return useSyncExternalStore(openPopups.subscribe, openPopups.isAwaited) && <View style={StyleSheet.absoluteFill} />;
}
