export interface Admob {
  /** Whether there are ads at all. */
  readonly available: boolean;
  /** Resolves once the ad service runs. */
  readonly init: () => Promise<void>;
}
