import { openPopups } from 'halvora-components';
import { useSyncExternalStore } from 'react';
import { StyleSheet, View } from 'react-native';

/** Blocks taps on the page while one popup is closing and the next one is waiting to open. */
export const PopupCover = () =>
  useSyncExternalStore(openPopups.subscribe, openPopups.isAwaited) && <View style={StyleSheet.absoluteFill} />;
