import { once } from 'node:events';
import http, { type IncomingMessage, type ServerResponse } from 'node:http';
import type { AddressInfo } from 'node:net';
import { dirname, join } from 'node:path';
import { App, AppError, ERRORS, LangSet, waait } from 'core';
import { drawPicture } from './catalogue/pictures.js';
import { Listen } from './documents/listen.js';
import { Store } from './documents/store.js';
import { WebChannelServer } from './documents/webchannel.js';
import { parseBody, readBytes } from './http/body.js';
import { ALL_HOSTS, createOriginTest, getNetworkAddresses } from './http/origins.js';
import { findRoute } from './http/routes.js';
import { Uploads } from './http/uploads.js';
import { ACCOUNTS_PROJECT } from './services/accounts.js';
import type { AssistantMode } from './services/connection.js';
import { createServices, mayRead } from './services/index.js';
import { type Mail, SignIn } from './signIn/signIn.js';
import { SignInError } from './signIn/tokens.js';

interface Options {
  readonly port: number;
  readonly host?: string;
  /** The path of the data file. Uploads are stored in a folder next to it. */
  readonly file: string;
  readonly assistant?: AssistantMode;
  readonly onMail?: (mail: Mail) => void;
  /** Receives one line per request, without its query and body. */
  readonly log?: (line: string) => void;
}

const LISTEN = '/google.firestore.v1.Firestore/Listen/channel';
const STOP_DELAY_MS = 100;

/** Starts the local backend: Firebase Auth, Firestore listeners, and the REST services of all apps. */
export async function start({ port, host = '127.0.0.1', file, assistant, onMail, log }: Options) {
  // Don't close idle connections: a busy client could notice that too late, and its next request would fail.
  const server = http.createServer({ keepAliveTimeout: 0 }).listen(port, host);
  // Throws if the port is taken. Open the store only after this: the process on that port may be using the same file.
  await once(server, 'listening');
  // Requests can come in from here on. To answer them all, don't `await` anything before `server.on('request')`.
  const store = new Store(file);
  const signIn = new SignIn(store, onMail);
  const address = `http://${host === ALL_HOSTS ? (getNetworkAddresses()[0] ?? '127.0.0.1') : host}:${(server.address() as AddressInfo).port}`;
  const uploads = new Uploads(join(dirname(file), 'uploads'), address);
  const services = createServices({ store, signIn, uploads, address, assistant });

  const channels = new WebChannelServer((channel, headers) => {
    const token = headers.get('authorization')?.replace(/^Bearer /, '');
    return new Listen(store, channel, (collection, doc) =>
      mayRead(collection, doc, token && getReaderId(collection.split('/')[0]!, token)),
    );
  });
  const getReaderId = (project: string, token: string) => {
    try {
      return signIn.verify(project, token).uid;
    } catch (error) {
      if ((error as Error).message === 'TOKEN_EXPIRED') throw error;
      return undefined;
    }
  };

  function handleAuth(service: string, method: string, project: string, text: string) {
    try {
      return service === 'securetoken'
        ? signIn.refresh(project, new URLSearchParams(text))
        : signIn.call(project, method, JSON.parse(text || '{}'));
    } catch (error) {
      if (!(error instanceof SignInError)) throw error;
      const { message } = error;
      return { error: { code: 400, message, errors: [{ message, reason: 'invalid', domain: 'global' }] } };
    }
  }

  function getUserId(token = '', isPublic = false) {
    try {
      return signIn.verify(ACCOUNTS_PROJECT, token).uid;
    } catch {
      if (isPublic) return '';
      throw new AppError(ERRORS.FORBIDDEN);
    }
  }

  async function handleService(req: IncomingMessage, url: URL, bytes: Buffer) {
    const segments = url.pathname.split('/').filter(Boolean).map(decodeSegment);
    const app = Object.hasOwn(App, segments[0] ?? '') ? (segments.shift() as App) : App.dietTracker;
    const { route, params } = findRoute(services[app], req.method, segments);
    const userId = getUserId(req.headers.authorization, route.isPublic);
    const body = await parseBody(bytes, req.headers['content-type']);
    const [language = ''] = String(req.headers.locale ?? '').split('-');
    const lang = Object.hasOwn(LangSet, language) ? (language as LangSet) : LangSet.en;
    const requestId = String(req.headers.request_id ?? '');
    const today = getToday(req.headers.time_zone);
    return route.handle({ userId, params, lang, today, requestId, query: url.searchParams, ...body });
  }

  async function handle(req: IncomingMessage, res: ServerResponse) {
    const url = new URL(req.url ?? '/', 'http://local');
    const bytes = await readBytes(req);
    if (url.pathname === LISTEN) return channels.handle(req, res, url.searchParams, bytes.toString());

    const [, service, method] =
      /^\/(identitytoolkit|securetoken)\.googleapis\.com\/v[12]\/(.+)$/.exec(url.pathname) ?? [];
    if (service && method) {
      const reply = handleAuth(service, method, url.searchParams.get('key') ?? '', bytes.toString());
      return sendJson(res, 'error' in reply ? 400 : 200, reply);
    }
    const picture = drawPicture(url.pathname.slice(1));
    if (picture)
      return res.writeHead(200, { 'content-type': 'image/svg+xml', 'cache-control': 'max-age=86400' }).end(picture);

    const [, upload] = /^\/uploads\/([^/]+)$/.exec(url.pathname) ?? [];
    if (upload) {
      const stored = uploads.read(upload);
      return res.writeHead(200, { 'content-type': stored.type, 'x-content-type-options': 'nosniff' }).end(stored.bytes);
    }
    if (url.pathname === '/mails') return sendJson(res, 200, signIn.mails);
    return sendJson(res, 200, await handleService(req, url, bytes));
  }

  const isAllowed = createOriginTest(host);
  server.on('request', (req, res) => {
    const since = Date.now();
    res.on('error', (error) => {
      console.error(error);
      res.destroy(); // without this listener, the error would end the whole process
    });
    res.on('close', () => log?.(`${req.method} ${req.url?.split('?')[0]} ${res.statusCode} ${Date.now() - since} ms`));
    res.setHeader('vary', 'origin');
    const { origin } = req.headers;
    if (origin && isAllowed(origin)) allowOrigin(origin, req, res);
    if (req.method === 'OPTIONS') return res.writeHead(204).end();
    return handle(req, res).catch((error) => {
      if (!(error instanceof AppError)) console.error(error);
      const { status = 500, code, message } = error instanceof AppError ? error : ERRORS.SOME_ERROR;
      if (res.headersSent) res.end();
      else sendJson(res, status, { ok: false, message, code });
    });
  });

  async function stop() {
    channels.stop();
    server.close();
    // Let the clients receive the stop message. Without it, they would wait for 5 to 15 s before they reconnect.
    await waait(STOP_DELAY_MS);
    server.closeAllConnections();
    store.close();
  }
  return { port: (server.address() as AddressInfo).port, stop };
}

function sendJson(res: ServerResponse, status: number, body: object) {
  res.writeHead(status, { 'content-type': 'application/json' }).end(JSON.stringify(body));
}

/**
 * Returns the current date in a time zone, as midnight UTC of that date, in seconds. An unknown time zone counts as
 * UTC+14, where each day begins first. With an earlier date, food that the user eats today could count as planned.
 */
function getToday(timeZone: string | string[] = 'Etc/GMT-14'): number {
  try {
    const date = new Intl.DateTimeFormat('sv', { timeZone: String(timeZone) }).format(); // "2026-12-31"
    return Date.parse(date) / 1000;
  } catch {
    return getToday();
  }
}

function decodeSegment(segment: string) {
  try {
    return decodeURIComponent(segment);
  } catch {
    throw new AppError(ERRORS.WRONG_DATA);
  }
}

/** Sends the CORS headers that the web app needs. Firestore requests have credentials, so "*" is no valid origin. */
function allowOrigin(origin: string, req: IncomingMessage, res: ServerResponse) {
  res.setHeader('access-control-allow-origin', origin);
  res.setHeader('access-control-allow-credentials', 'true');
  res.setHeader('access-control-allow-headers', req.headers['access-control-request-headers'] ?? '*');
  res.setHeader('access-control-allow-methods', 'GET,POST,PUT,PATCH,DELETE');
  res.setHeader('access-control-expose-headers', 'x-http-session-id');
  res.setHeader('access-control-max-age', '600');
}
