/**
 * A browser says of all that a covered screen holds that it has shrunk to nothing, and tabs would drop what is beside the
 * open one. With this it says nothing, as phones do.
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
