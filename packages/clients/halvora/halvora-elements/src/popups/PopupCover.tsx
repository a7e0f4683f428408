import { openPopups } from 'halvora-components';
import { useSyncExternalStore } from 'react';
import { StyleSheet, View } from 'react-native';

/** Keeps presses from the page while one popup has gone and the next has not come yet. */
export const PopupCover = () =>
  useSyncExternalStore(openPopups.subscribe, openPopups.isAwaited) && <View style={StyleSheet.absoluteFill} />;
