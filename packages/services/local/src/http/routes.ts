import { AppError, ERRORS, type LangSet } from 'core';

export interface Call {
  /** Empty if the request has no valid token. Only public routes accept such requests. */
  readonly userId: string;
  readonly params: Readonly<Record<string, string>>;
  readonly query: URLSearchParams;
  readonly body: Readonly<Record<string, unknown>>;
  readonly lang: LangSet;
  /** The user's local date, as midnight UTC of the same date, in seconds. */
  readonly today: number;
  /** Stays the same when the client repeats a request because it got no response. */
  readonly requestId: string;
  readonly file?: File;
}

export interface Route {
  readonly method: 'GET' | 'POST' | 'PUT' | 'DELETE';
  /** For example "api/users/:userId". A segment that starts with ":" matches any value. */
  readonly path: string;
  readonly handle: (call: Call) => object | Promise<object>;
  readonly isPublic?: boolean;
}

function match(pattern: string, segments: readonly string[]) {
  const wanted = pattern.split('/');
  if (wanted.length !== segments.length) return;
  const params: Record<string, string> = {};
  for (const [i, name] of wanted.entries()) {
    if (name.startsWith(':')) params[name.slice(1)] = segments[i]!;
    else if (name !== segments[i]) return;
  }
  return params;
}

/** Returns the first route that matches, so "plans/bit" has to come before "plans/:planId". */
export function findRoute(routes: readonly Route[], method: string | undefined, segments: readonly string[]) {
  for (const route of routes) {
    const params = route.method === method && match(route.path, segments);
    if (params) return { route, params };
  }
  throw new AppError(ERRORS.NOT_FOUND);
}
