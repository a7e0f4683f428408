import { createServer, type IncomingMessage } from 'node:http';
import type { AddressInfo } from 'node:net';
import { AppError, ERRORS } from 'core';
import {
  type CancelTokenSource,
  defaultFetch,
  defaultPost,
  defaultRemove,
  defaultUpload,
  removeHeader,
  requestFunction,
  setErrorTracker,
  setHeader,
  setOnHeaders,
  setOnServerError,
  setUpthrow,
} from '.';
import { responseCache } from './cache';
import { setParamsAndQuery } from './url';

let mockZone = 'Europe/Berlin';
jest.mock('expo-localization', () => ({
  getLocales: () => [{ languageTag: 'en-US' }],
  getCalendars: () => [{ timeZone: mockZone }],
}));

interface Seen {
  method?: string;
  url?: string;
  headers: IncomingMessage['headers'];
  body: string;
}
let seen: Seen[] = [];
let answer: (request: Seen) => { status?: number; body: unknown; after?: Promise<unknown>; cutOff?: boolean };
const server = createServer((request, reply) => {
  let body = '';
  request.on('data', (part) => {
    body += part;
  });
  request.on('end', async () => {
    const { method, url, headers } = request;
    seen.push({ method, url, headers, body });
    const { status = 200, body: answered, after, cutOff } = answer({ method, url, headers, body });
    await after;
    reply.writeHead(status, { 'content-type': 'application/json' });
    if (cutOff) reply.write(JSON.stringify(answered), () => reply.destroy());
    else reply.end(JSON.stringify(answered));
  });
});

let base: string;
const actions: { type: string; payload: Record<string, unknown> }[] = [];
const dispatch = (action: object) => actions.push(action as never);
const onError = jest.fn();
const common = { type: { prefix: 'day', action: 'read' }, dispatch };

beforeAll(async () => {
  await new Promise<void>((resolve) => server.listen(0, '127.0.0.1', resolve));
  base = `http://127.0.0.1:${(server.address() as AddressInfo).port}/`;
});
afterAll(() => server.close());
beforeEach(() => {
  seen = [];
  actions.length = 0;
  answer = () => ({ body: { ok: true, day: 1 } });
  onError.mockClear();
  responseCache.clear();
  setErrorTracker({ onError });
  setUpthrow({ fetch: true, mutate: true });
  setOnHeaders((headers) => headers);
  setOnServerError((error) => error);
});
const types = () => actions.map(({ type }) => type);

test.each([
  ['days/:dayId', { dayId: 42 }, { a: 1 }, 'days/42?a=1'],
  ['days?b=2', {}, { a: 1 }, 'days?a=1&b=2'],
  ['days?b=2', {}, { b: 3 }, 'days?b=3'],
  ['days?key=ab==&none&id=x&id=y+z', {}, { a: 1 }, 'days?a=1&id=x&id=y%20z&key=ab%3D%3D&none'],
  [
    'days/:id',
    { id: 'a/b$&ü' },
    { ids: ['x', 'y'], none: null, no: undefined },
    'days/a%2Fb%24%26%C3%BC?ids=x&ids=y&none',
  ],
])('fills in the URL %s with the parameters %j and the query %j', (url, params, query, expected) => {
  expect(setParamsAndQuery(`http://host:7021/${url}`, params, query)).toBe(`http://host:7021/${expected}`);
});

test('rejects a URL with a missing parameter before anything is sent or dispatched', async () => {
  await expect(defaultFetch({ ...common, url: `${base}days/:dayId` })).rejects.toThrow('has unresolved params');
  await expect(defaultFetch({ ...common, url: `${base}:id`, params: { id: 'empty:item' } })).rejects.toThrow(
    'unresolved',
  );
  expect([seen, actions]).toEqual([[], []]);
});

test('shares a response between simultaneous reads, then caches it until the next write', async () => {
  const read = () => defaultFetch({ ...common, url: `${base}days` });
  const [first, joined] = await Promise.all([read(), read()]);
  expect(joined).toBe(first);
  expect(types()).toEqual(['DAY_READ_BEGIN', 'DAY_READ_SUCCESS']);
  expect(await read()).toMatchObject({ result: { day: 1 }, appCached: true });
  expect(seen).toHaveLength(1);
  await defaultPost({ ...common, url: `${base}days` });
  await read();
  expect(seen).toHaveLength(3);
});

test('neither shares nor caches a read that started before a write', async () => {
  let release = () => {};
  const after = new Promise<void>((resolve) => {
    release = resolve;
  });
  let written = false;
  answer = ({ method }) => {
    if (method === 'POST') written = true;
    return { body: { ok: true, written }, after: written ? undefined : after };
  };
  const read = () => defaultFetch({ ...common, url: `${base}days` });
  const slow = read();
  while (!seen.length) await new Promise(setImmediate);
  await defaultPost({ ...common, url: `${base}days` });
  expect(await read()).toMatchObject({ result: { written: true } });
  release();
  expect(await slow).toMatchObject({ result: { written: false } });
  expect(await read()).toMatchObject({ result: { written: true }, appCached: true });
});

test('a read after a successful write never returns a response that was cached during the write', async () => {
  let day = 0;
  const read = () => defaultFetch<{ day: number }>({ ...common, url: base });
  answer = ({ method }) => ({
    body: { ok: true, day },
    after: method === 'POST' ? read().then(() => day++) : undefined,
  });
  let reread: ReturnType<typeof read> | undefined;
  const onWritten = (action: { type: string }) => {
    if (action.type === 'DAY_UPDATE_SUCCESS') reread = read();
  };
  await defaultPost({ type: { prefix: 'day', action: 'update' }, dispatch: onWritten, url: base });
  expect(await reread).toMatchObject({ result: { day: 1 } });
});

test('merges identical simultaneous writes, but not those that differ in a nested field', async () => {
  const write = (weight: number) =>
    defaultPost({ ...common, url: `${base}days`, body: { meal: { portion: { weight }, list: [{ weight }] } } });
  await Promise.all([write(1), write(2), write(1)]);
  expect(seen.map(({ body }) => JSON.parse(body).meal.portion.weight)).toEqual([1, 2]);
});

test('lets an async hook change all headers except the request id, and sends the current time zone', async () => {
  setOnHeaders(async (headers) => ({ ...headers, authorization: 'token', locale: 'de-DE', request_id: 'forged' }));
  setHeader({ name: 'Client', value: 'app' });
  await defaultRemove({ ...common, url: base, body: { a: 1 }, reqId: 'r1' });
  expect(seen[0]).toMatchObject({ method: 'DELETE', body: '{"a":1}' });
  expect(seen[0]?.headers).toMatchObject({ authorization: 'token', client: 'app', locale: 'de-DE', request_id: 'r1' });
  expect(seen[0]?.headers.time_zone).toBe('Europe/Berlin');
  removeHeader('client');
  mockZone = 'Asia/Tokyo';
  await defaultRemove({ ...common, url: base });
  expect(seen[1]?.headers.client).toBeUndefined();
  expect(seen[1]?.headers.time_zone).toBe('Asia/Tokyo');
});

test.each([
  ['reports an error with status 200', 200, { ok: false, message: 'Limit reached', code: 'LIMIT_REACHED' }, 1],
  ["rejects, but doesn't report an expected status", 404, { ok: false, message: 'gone', code: 'ERR_NOT_FOUND' }, 0],
  ['reports an unexpected status', 502, null, 1],
])('%s', async (_, status, body, reports) => {
  answer = () => ({ status, body });
  const error = await defaultFetch({ ...common, url: base }).catch((failure) => failure);
  expect(error).toBeInstanceOf(AppError);
  if (body) expect(error).toMatchObject(body);
  expect(JSON.stringify({ ...error })).not.toContain('headers');
  expect(onError).toHaveBeenCalledTimes(reports);
  expect(actions.at(-1)).toMatchObject({ type: 'DAY_READ_ERROR', payload: { error } });
});

test('rejects with the error that the server-error hook returns', async () => {
  answer = () => ({ status: 401, body: { ok: false, code: 'X' } });
  const hook = jest.fn(() => new AppError(ERRORS.CANCELLED));
  setOnServerError(hook);
  await expect(defaultPost({ ...common, url: base, reqId: 'r' })).rejects.toMatchObject({ code: 'REQUEST_CANCELLED' });
  expect(hook).toHaveBeenCalledWith(expect.objectContaining({ status: 401 }), [404], 'DAY_READ_ERROR', 'r');
});

test('gives errors a code if the network fails, the response breaks off or the token cannot be refreshed', async () => {
  await expect(defaultFetch({ ...common, url: 'http://127.0.0.1:1/' })).rejects.toMatchObject({ code: 'ERR_NETWORK' });
  answer = () => ({ body: { ok: true }, cutOff: true });
  await expect(defaultPost({ ...common, url: base })).rejects.toMatchObject({ code: 'ERR_NETWORK' });
  answer = () => ({ body: undefined }); // Android treats a response that broke off as complete
  await expect(defaultPost({ ...common, url: base })).rejects.toMatchObject({ code: 'ERR_NETWORK' });
  const code = 'auth/network-request-failed';
  setOnHeaders(() => Promise.reject(Object.assign(new Error('offline'), { code, customData: { idToken: 'secret' } })));
  const error = await defaultFetch({ ...common, url: base }).catch((failure) => failure);
  expect(error).toBeInstanceOf(AppError);
  expect({ ...error }).toEqual({ name: 'AppError', ok: false, code, status: undefined });
  expect(onError).toHaveBeenCalledTimes(4);
});

test('cancels a request without a crash report, and without cancelling later identical ones', async () => {
  answer = () => ({ body: { ok: true }, after: new Promise((resolve) => setTimeout(resolve, 200)) });
  const request = defaultFetch({ ...common, url: base });
  const source = actions[0]?.payload.source as CancelTokenSource;
  source.cancel();
  const next = defaultFetch({ ...common, url: base, upthrow: false });
  await expect(request).rejects.toMatchObject({ code: 'REQUEST_CANCELLED', status: 500 });
  expect(types()).toEqual(['DAY_READ_BEGIN', 'DAY_READ_BEGIN', 'DAY_READ_CANCEL']);
  expect(onError).not.toHaveBeenCalled();
  expect(await next).toMatchObject({ result: { ok: true } });
});

test('fails with a network error if the server never responds', async () => {
  answer = () => ({ body: { ok: true }, after: new Promise(() => undefined) });
  const { setTimeout: wait } = global;
  jest.spyOn(global, 'setTimeout').mockImplementationOnce((end) => wait(end, 100));
  await expect(defaultPost({ ...common, url: base })).rejects.toMatchObject({ code: 'ERR_NETWORK' });
  expect(types()).toEqual(['DAY_READ_BEGIN', 'DAY_READ_ERROR']);
});

test('a write fails if the reducer throws, and resolves to null if `upthrow` is off', async () => {
  const broken = (action: { type: string }) => {
    if (action.type.endsWith('SUCCESS')) throw new Error('reducer');
    dispatch(action);
  };
  await expect(defaultPost({ ...common, dispatch: broken, url: base })).rejects.toThrow('reducer');
  expect(types()).toEqual(['DAY_READ_BEGIN', 'DAY_READ_ERROR']);
  expect(await defaultPost({ ...common, dispatch: broken, url: base, upthrow: false })).toBeNull();
});

test('uploads files as multipart form data', async () => {
  const formData = new FormData();
  formData.append('file', new Blob(['picture']), 'a.png');
  await defaultUpload({ ...common, url: base, formData });
  expect(seen[0]?.headers['content-type']).toMatch(/^multipart\/form-data; boundary=/);
  expect(seen[0]?.body).toContain('picture');
});

test('a request function reads its URL at each call', async () => {
  let host = 'nowhere';
  const readDay = requestFunction<{ day: number }>({
    type: common.type,
    method: 'get',
    url: () => `${host}days/:dayId`,
  });
  host = base;
  const reply = await readDay({ params: { dayId: 7 }, additionalPayload: { listId: 'l' } }, 'r7')(dispatch);
  expect(seen[0]).toMatchObject({ method: 'GET', url: '/days/7' });
  expect(reply).toMatchObject({ result: { day: 1 }, additionalPayload: { listId: 'l' }, requestId: 'r7' });
});
