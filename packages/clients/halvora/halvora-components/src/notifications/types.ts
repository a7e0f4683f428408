export interface NotificationContent {
  title: string;
  body: string;
  trigger: {
    /** The delay from now, in whole seconds. */
    seconds: number;
    repeats: false;
  };
  /** Keeps its place when the system's limit is reached, however far ahead it is. */
  unlimitedDelay?: boolean;
}
