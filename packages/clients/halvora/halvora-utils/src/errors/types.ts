export interface ErrorReporter {
  /** From then on, the reporter also has to send the errors that no code catches. */
  start(address: string): void;
  capture(error: unknown): void;
}
