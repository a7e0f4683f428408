import type { FrontLayer } from './frontLayers';

/** Popups that change places share an entry, and navigation has put its own in place by then. */
const SETTLE_MS = 50;

// While something is in front, the browser's history has one entry more, so that the way back leads to the same page.
const layers: FrontLayer[] = [];
const waiting: (() => void)[] = [];
let hasEntry = false;
let isRemoving = false;
let timer: ReturnType<typeof setTimeout> | undefined;

const getPage = () => window.history.state?.id;
let page: unknown;

function remove() {
  if (isRemoving) return;
  isRemoving = true;
  window.history.back();
}

function settle() {
  clearTimeout(timer);
  timer = setTimeout(() => {
    if (layers.length && !hasEntry) {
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
    if (!wasRemoved) layers.at(-1)?.close?.();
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
