/**
 * When a screen is covered, a browser reports that all in it has shrunk to nothing, and tabs would drop the pages beside the
 * open one. Such reports are held back; phones send none.
 */
export function keepCoveredSizes() {
  const { ResizeObserver } = window;
  window.ResizeObserver = class extends ResizeObserver {
    constructor(onResize: ResizeObserverCallback) {
      super((entries, observer) => {
        const shown = entries.filter(({ target }) => target.getClientRects().length);
        if (shown.length) onResize(shown, observer);
      });
    }
  };
}
