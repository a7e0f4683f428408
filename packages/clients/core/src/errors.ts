/** An error as plain data, for the store. */
export interface ErrorInfo {
  readonly message: string;
  readonly code: string;
  readonly status?: number;
}

/** The error that failed requests reject with. It never contains headers, bodies or tokens. */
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

const entry = (code: string, message: string, status = 500): Readonly<Required<ErrorInfo>> =>
  Object.freeze({ code, message, status });

/** Errors that the app and all services have in common. Identify them by `code`, because many have the same status. */
export const ERRORS = Object.freeze({
  VALIDATION: entry('ERR_VALIDATION', 'Validation error. Please check your data'),
  COMPATIBILITY: entry('ERR_COMPATIBILITY', 'Compatibility error. Please check your data'),
  DUPLICATION: entry('ERR_DUPLICATION', 'Duplication error. Sorry the value is busy'),
  NOT_FOUND: entry('ERR_NOT_FOUND', "Not found. Sorry, we can't find the element", 404),
  LIMIT_FILE_SIZE: entry('ERR_LIMIT_FILE_SIZE', 'Limit file size error. Please check the file size.'),
  PREVIEW_DOESNT_EXIST: entry('ERR_PREVIEW_DOESNT_EXIST', 'Preview image is not found'),
  SOME_ERROR: entry('SOME_ERROR', 'Some error occurred, we are sorry'),
  FORBIDDEN: entry('FORBIDDEN_AUTH_REQUIRED', 'Authorization required', 401),
  NOT_GRANTED: entry('FORBIDDEN_PERMISSION_NOT_GRANTED', 'Check your rights', 403),
  WRONG_DATA: entry('WRONG_DATA_PASSED', 'Check your data'),
  CANCELLED: entry('REQUEST_CANCELLED', 'Request cancelled by user'),
  DEPENDENCY_FOUND: entry('DEPENDENCY_FOUND', "Element with dependencies can't be deleted."),
  CIRCULAR_DEPENDENCY: entry('CIRCULAR_DEPENDENCY', 'The element is already in parent tree'),
  NO_CONTENT: entry('NO_CONTENT', 'There is nothing there', 204),
  BUSY_FIELD: entry('BUSY_FIELD', 'The time / day you have selected is busy', 400),
  VERIFICATION_REQUIRED: entry('VERIFICATION_REQUIRED', 'Verification required to proceed'),
  NOT_ENOUGH_CURRENCY: entry('NOT_ENOUGH_CURRENCY', 'There is not enough currency'),
  NOT_ENOUGH_ENERGY: entry('NOT_ENOUGH_ENERGY', 'There is not enough energy'),
  LIMIT_REACHED: entry('LIMIT_REACHED', 'Limit reached'),
});

export const ERROR_CODES: readonly string[] = Object.values(ERRORS).map(({ code }) => code);
