export interface FrontLayer {
  /** Called when the user goes back. Without it, the layer stays open. */
  readonly close?: () => void;
}

/**
 * Lets the browser's back button close popups and similar layers instead of leaving the page. Does nothing on phones,
 * where the layers handle the back button themselves.
 */
export const frontLayers = {
  /** Call this when a layer opens, and the returned function when it closes. */
  add: (_: FrontLayer) => () => undefined,
  /** Use this for everything that changes the page. It removes the history entry of an open layer first. */
  beforePage: (run: () => void) => run(),
};
