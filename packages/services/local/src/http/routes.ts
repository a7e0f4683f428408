import { AppError, ERRORS, type LangSet } from 'core';

export interface Call {
  /** Who asks; empty on an open route without a token. */
  readonly userId: string;
  readonly params: Readonly<Record<string, string>>;
  readonly query: URLSearchParams;
  readonly body: Readonly<Record<string, unknown>>;
  /** The language of whoever asks. */
  readonly lang: LangSet;
  /** The date where whoever asks is, as days are kept: by its start in UTC. */
  readonly today: number;
  /** The same when a request whose reply was lost comes again. */
  readonly requestId: string;
  /** The uploaded picture of a multipart request. */
  readonly file?: File;
}

export interface Route {
  readonly method: 'GET' | 'POST' | 'PUT' | 'DELETE';
  /** Segments joined by "/"; one that begins with ":" takes any value. */
  readonly path: string;
  readonly handle: (call: Call) => object | Promise<object>;
  /** Answers also before anyone is signed in. */
  readonly open?: boolean;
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

/** The first route of the table that fits. */
export function findRoute(routes: readonly Route[], method: string | undefined, segments: readonly string[]) {
  for (const route of routes) {
    const params = route.method === method && match(route.path, segments);
    if (params) return { route, params };
  }
  throw new AppError(ERRORS.NOT_FOUND);
}
