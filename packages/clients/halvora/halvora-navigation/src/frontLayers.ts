export interface FrontLayer {
  /** Called when the user goes back. Without it, going back does nothing while the layer is open. */
  readonly close?: () => void;
}

/**
 * Lets the browser's back button close popups and similar layers instead of leaving the page. Does nothing on phones,
 * where the layers handle the back button themselves.
 */
export const frontLayers = {
  /** Call this when a layer opens, and the returned function when it closes. */
  add: (_: FrontLayer) => () => undefined,
  /** Wrap all navigation in this. In browsers, it removes the history entry of an open layer before it calls `run`. */
  beforePage: (run: () => void) => run(),
};
