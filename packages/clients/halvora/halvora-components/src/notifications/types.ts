export interface NotificationContent {
  title: string;
  body: string;
  trigger: {
    /** The delay from now, in whole seconds. */
    seconds: number;
    repeats: false;
  };
  /** Lies so far ahead that it must not give way to nearer ones when the system's places are taken. */
  unlimitedDelay?: boolean;
}
