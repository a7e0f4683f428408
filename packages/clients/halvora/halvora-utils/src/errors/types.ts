export interface ErrorReporter {
  start(address: string): void;
  capture(error: unknown): void;
}
