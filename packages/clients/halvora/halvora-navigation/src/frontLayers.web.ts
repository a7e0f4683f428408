import { getPathFromState } from '@react-navigation/native';
import type { FrontLayer } from './frontLayers';
import { getLinking } from './matching';
import { navigationRef } from './navigationRef';

const SETTLE_MS = 50;
/**
 * How long to wait for the URL to match the screen before adding a layer's history entry. A URL with an unknown query
 * parameter, for example, never does.
 */
const ARRIVAL_MS = 1000;

// While a layer is open, the browser's history has an additional entry, so that going back stays on the same page.
const layers: FrontLayer[] = [];
const waiting: (() => void)[] = [];
let hasEntry = false;
let isRemoving = false;
let timer: ReturnType<typeof setTimeout> | undefined;

const getPage = () => window.history.state?.id;
let page: unknown;

/** Whether the URL matches the current screen. React Navigation updates the URL some time after the screen changes. */
function hasArrived() {
  const state = navigationRef.getRootState();
  const { pathname, search } = window.location;
  return !!state && getPathFromState(state, getLinking().config as never) === pathname + search;
}

function remove() {
  if (isRemoving) return;
  isRemoving = true;
  window.history.back();
}

function settle(since = Date.now()) {
  clearTimeout(timer);
  timer = setTimeout(() => {
    if (layers.length && !hasEntry) {
      if (!hasArrived() && Date.now() < since + ARRIVAL_MS) return settle(since);
      page = getPage();
      hasEntry = true;
      window.history.pushState({ ...window.history.state, isLayer: true }, '');
    } else if (!layers.length && hasEntry) remove();
  }, SETTLE_MS);
}

// Runs before React Navigation's own listener. Hides the event from it if the browser has only left the history entry
// of a layer, because the page below the layer is still the same.
const onPopState = (event: PopStateEvent) => {
  const wasRemoved = isRemoving;
  const isLeft = hasEntry;
  isRemoving = false;
  hasEntry = !isLeft && !!event.state?.isLayer; // true after going forward to an old entry, which `settle` then removes
  if (isLeft && getPage() === page) {
    event.stopImmediatePropagation();
    if (!wasRemoved) {
      const front = layers.at(-1);
      if (front) front.close?.();
      else window.history.back(); // the user's step back only removed the entry of a closed layer: repeat it
    }
  }
  for (const run of waiting.splice(0)) run();
  settle();
};
window.addEventListener('popstate', onPopState, true);

export const frontLayers = {
  add(layer: FrontLayer) {
    layers.push(layer);
    settle();
    return () => {
      layers.splice(layers.indexOf(layer), 1);
      settle();
    };
  },
  /**
   * Removes the history entry of an open layer before `run` opens another page. Otherwise, going back from that page
   * would lead to this entry.
   */
  beforePage(run: () => void) {
    if (!hasEntry) return run();
    waiting.push(run);
    remove();
  },
};
