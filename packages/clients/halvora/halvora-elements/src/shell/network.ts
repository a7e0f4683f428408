import NetInfo, { type NetInfoState } from '@react-native-community/netinfo';
import { withLimit } from 'core';
import { reconnectDatabases } from 'database';
import { type AppConfig, captureError } from 'halvora-utils';
import { Platform } from 'react-native';

/** How long a question may go unanswered before it counts as a no. */
const PATIENCE_MS = 3000;

const isAnswered = ({ isInternetReachable }: NetInfoState) => typeof isInternetReachable === 'boolean';

/** Asks for the first time. The answer needs a moment. */
export function startAsking({ env, values }: AppConfig) {
  // Only on iOS the library tests the connection with an address, by default a foreign one, which some networks block.
  // Ours is not one of the services: while those are down, the stored diary can still be read.
  if (Platform.OS === 'ios') {
    const reachabilityUrl = env === 'local' ? values.app.url : values.clients.dietTracker.url;
    NetInfo.configure({ reachabilityUrl, reachabilityTest: async () => true });
  }
  NetInfo.fetch().catch(() => undefined);
}

/** Stops the library's repeated tests of the connection; from then on the device reports what changes. */
export function followNetwork() {
  NetInfo.configure({ reachabilityShouldRun: () => false });
  if (Platform.OS === 'web') return; // there the databases hear of it themselves
  let wasOnline = true;
  NetInfo.addEventListener(({ isConnected, isInternetReachable }) => {
    // An iPhone does not tell where its network leads.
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
    return await withLimit(answer, PATIENCE_MS);
  } catch {
    return { isConnected: false, isInternetReachable: false };
  } finally {
    stop?.();
  }
}

/** Whether the device can reach the internet now: an earlier answer does not count. */
export async function isOnline() {
  const heard = await NetInfo.fetch();
  // `refresh` would cancel a test that is still running.
  const state = isAnswered(heard) ? await NetInfo.refresh() : heard;
  const { isConnected, isInternetReachable } = isAnswered(state) ? state : await waitForAnswer();
  return isConnected === true && isInternetReachable === true;
}
