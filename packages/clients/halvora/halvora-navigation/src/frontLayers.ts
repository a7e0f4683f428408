export interface FrontLayer {
  /** What the way back asks for; without it the layer stays. */
  readonly close?: () => void;
}

/** What lies in front of the page, for the browser's way back; a phone asks the layer itself. */
export const frontLayers = {
  /** Until the returned function is called. */
  add: (_: FrontLayer) => () => undefined,
  /** Runs what changes the page. */
  beforePage: (run: () => void) => run(),
};
