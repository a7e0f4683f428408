/** The service that failures are sent to. */
export interface ErrorReporter {
  start(address: string): void;
  capture(error: unknown): void;
}
