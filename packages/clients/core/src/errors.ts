/** What is known of a failure once it is stored: plain data. */
export interface ErrorInfo {
  readonly message: string;
  readonly code: string;
  readonly status?: number;
}

/** The one kind of failure that leaves the request layer: no headers, no body, no token in it. */
export class AppError extends Error implements ErrorInfo {
  readonly ok = false;
  readonly code: string;
  readonly status?: number;

  constructor({ message, code, status }: ErrorInfo) {
    super(message);
    this.name = 'AppError';
    this.code = code;
    this.status = status;
  }
}
