import { openPopups } from 'halvora-components';
import { useSyncExternalStore } from 'react';
import { StyleSheet, View } from 'react-native';

/** Blocks taps on the page in the gap between a popup that has closed and the next one. */
export const PopupCover = () =>
  useSyncExternalStore(openPopups.subscribe, openPopups.isAwaited) && <View style={StyleSheet.absoluteFill} />;
