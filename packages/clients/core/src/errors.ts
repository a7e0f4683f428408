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

  constructor({ message, code, status }: ErrorInfo, options?: ErrorOptions) {
    super(message, options);
    this.name = 'AppError';
    this.code = code;
    this.status = status;
  }
}

/** The failures that the app shares with every service: told apart by their code, never by their status. */
export const ERRORS = Object.freeze({
  VALIDATION: { code: 'ERR_VALIDATION', message: 'Validation error. Please check your data', status: 500 },
  COMPATIBILITY: { code: 'ERR_COMPATIBILITY', message: 'Compatibility error. Please check your data', status: 500 },
  DUPLICATION: { code: 'ERR_DUPLICATION', message: 'Duplication error. Sorry the value is busy', status: 500 },
  NOT_FOUND: { code: 'ERR_NOT_FOUND', message: "Not found. Sorry, we can't find the element", status: 404 },
  LIMIT_FILE_SIZE: {
    code: 'ERR_LIMIT_FILE_SIZE',
    message: 'Limit file size error. Please check the file size.',
    status: 500,
  },
  PREVIEW_DOESNT_EXIST: { code: 'ERR_PREVIEW_DOESNT_EXIST', message: 'Preview image is not found', status: 500 },
  SOME_ERROR: { code: 'SOME_ERROR', message: 'Some error occurred, we are sorry', status: 500 },
  FORBIDDEN: { code: 'FORBIDDEN_AUTH_REQUIRED', message: 'Authorization required', status: 401 },
  NOT_GRANTED: { code: 'FORBIDDEN_PERMISSION_NOT_GRANTED', message: 'Check your rights', status: 403 },
  WRONG_DATA: { code: 'WRONG_DATA_PASSED', message: 'Check your data', status: 500 },
  CANCELLED: { code: 'REQUEST_CANCELLED', message: 'Request cancelled by user', status: 500 },
  DEPENDENCY_FOUND: {
    code: 'DEPENDENCY_FOUND',
    message: "Element with dependencies can't be deleted.",
    status: 500,
  },
  CIRCULAR_DEPENDENCY: {
    code: 'CIRCULAR_DEPENDENCY',
    message: 'The element is already in parent tree',
    status: 500,
  },
  NO_CONTENT: { code: 'NO_CONTENT', message: 'There is nothing there', status: 204 },
  BUSY_FIELD: { code: 'BUSY_FIELD', message: 'The time / day you have selected is busy', status: 400 },
  VERIFICATION_REQUIRED: {
    code: 'VERIFICATION_REQUIRED',
    message: 'Verification required to proceed',
    status: 500,
  },
  NOT_ENOUGH_CURRENCY: { code: 'NOT_ENOUGH_CURRENCY', message: 'There is not enough currency', status: 500 },
  NOT_ENOUGH_ENERGY: { code: 'NOT_ENOUGH_ENERGY', message: 'There is not enough energy', status: 500 },
  LIMIT_REACHED: { code: 'LIMIT_REACHED', message: 'Limit reached', status: 500 },
} satisfies Record<string, ErrorInfo>);

export const ERROR_CODES: readonly string[] = Object.values(ERRORS).map(({ code }) => code);

/** For a failure that arrives without a code: the first entry, in this order, whose message holds the text. */
export const findErrorByMessage = (text: string) => Object.values(ERRORS).find(({ message }) => message.includes(text));
