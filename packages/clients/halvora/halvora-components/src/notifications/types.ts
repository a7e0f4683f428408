export interface NotificationContent {
  title: string;
  body: string;
  trigger: {
    /** The delay from now, in whole seconds. */
    seconds: number;
    repeats: false;
  };
  /** Gives this notification priority if there are more than the system can schedule, even if it is due last. */
  unlimitedDelay?: boolean;
}
