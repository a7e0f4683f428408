import { getPathFromState } from '@react-navigation/native';
import type { FrontLayer } from './frontLayers';
import { getLinking } from './matching';
import { navigationRef } from './navigationRef';

const SETTLE_MS = 50;
/** An address can differ from its screen's, as one with a query that the app does not know. */
const ARRIVAL_MS = 1000;

// While something is in front, the browser's history has one entry more, so that the way back leads to the same page.
const layers: FrontLayer[] = [];
const waiting: (() => void)[] = [];
let hasEntry = false;
let isRemoving = false;
let timer: ReturnType<typeof setTimeout> | undefined;

const getPage = () => window.history.state?.id;
let page: unknown;

/** The navigation changes the history some time after the screens. */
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

// Before the navigation's own listener, which need not know of a change that stays on the page.
const onTravel = (event: PopStateEvent) => {
  const wasRemoved = isRemoving;
  const isLeft = hasEntry;
  isRemoving = false;
  hasEntry = !isLeft && !!event.state?.isLayer; // forward again, to an entry whose layer has gone
  if (isLeft && getPage() === page) {
    event.stopImmediatePropagation();
    if (!wasRemoved) {
      const front = layers.at(-1);
      if (front) front.close?.();
      else window.history.back(); // it had gone already: the page was meant
    }
  }
  for (const run of waiting.splice(0)) run();
  settle();
};
window.addEventListener('popstate', onTravel, true);

export const frontLayers = {
  add(layer: FrontLayer) {
    layers.push(layer);
    settle();
    return () => {
      layers.splice(layers.indexOf(layer), 1);
      settle();
    };
  },
  /** A new page must not follow the entry of a layer. */
  beforePage(run: () => void) {
    if (!hasEntry) return run();
    waiting.push(run);
    remove();
  },
};
