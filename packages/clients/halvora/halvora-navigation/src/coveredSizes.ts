/**
 * Makes all resize observers ignore hidden elements. Browsers report a size of 0 for everything on a covered screen,
 * and `react-native-tab-view` would then unmount all tabs except the open one.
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
