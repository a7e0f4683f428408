import { useSyncExternalStore } from 'react';
import { StyleSheet, View } from 'react-native';
import { leavingPopups } from './leavingPopups';

/** Keeps presses from the page while one popup has gone and the next has not come yet. */
export const PopupCover = () =>
  useSyncExternalStore(leavingPopups.subscribe, leavingPopups.isAwaited) && <View style={StyleSheet.absoluteFill} />;
