import NetInfo, { type NetInfoState } from '@react-native-community/netinfo';
import { withTimeout } from 'core';
import { reconnectDatabases } from 'database';
import { type AppConfig, captureError } from 'halvora-utils';
import { Platform } from 'react-native';

/** After this time without a result from NetInfo, the device counts as offline. */
const REACHABILITY_TIMEOUT_MS = 3000;

const isAnswered = ({ isInternetReachable }: NetInfoState) => typeof isInternetReachable === 'boolean';

/** Configures how NetInfo tests the connection. Call it before `isOnline`. */
export function configureReachabilityTest({ env, values }: AppConfig) {
  // On iOS, NetInfo tests the connection by requesting a URL. Some networks block the default URL, so use that of
  // the app's website. Don't use a backend service: while it is down, the app would count as offline and not start,
  // although the user could still read the stored diary.
  if (Platform.OS === 'ios') {
    const reachabilityUrl = env === 'local' ? values.app.url : values.clients.dietTracker.url;
    NetInfo.configure({ reachabilityUrl, reachabilityTest: async () => true });
  }
}

/**
 * Reconnects the databases whenever the network is back. Also stops the reachability test, which NetInfo would
 * otherwise repeat every minute on iOS.
 */
export function followNetwork() {
  NetInfo.configure({ reachabilityShouldRun: () => false });
  if (Platform.OS === 'web') return; // in browsers, Firestore reconnects by itself
  let wasOnline = true;
  NetInfo.addEventListener(({ isConnected, isInternetReachable }) => {
    // With its reachability tests off, NetInfo always reports `isInternetReachable: false` on iOS.
    const online = Platform.OS === 'ios' ? isConnected === true : isInternetReachable === true;
    if (online && !wasOnline) reconnectDatabases().catch(captureError);
    wasOnline = online;
  });
}

async function waitForAnswer(): Promise<Pick<NetInfoState, 'isConnected' | 'isInternetReachable'>> {
  let stop: (() => void) | undefined;
  const answer = new Promise<NetInfoState>((resolve) => {
    stop = NetInfo.addEventListener((state) => isAnswered(state) && resolve(state));
  });
  try {
    return await withTimeout(answer, REACHABILITY_TIMEOUT_MS);
  } catch {
    return { isConnected: false, isInternetReachable: false };
  } finally {
    stop?.();
  }
}

/** Returns whether the device can reach the internet right now. Results of earlier tests don't count. */
export async function isOnline() {
  const heard = await NetInfo.fetch();
  // `refresh` restarts a running test. If each call did this, a test would never finish on a slow network.
  const state = isAnswered(heard) ? await NetInfo.refresh() : heard;
  const { isConnected, isInternetReachable } = isAnswered(state) ? state : await waitForAnswer();
  return isConnected === true && isInternetReachable === true;
}
