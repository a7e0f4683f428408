import { AppError, createUuid, ERRORS, type ErrorInfo } from 'core';
import { getCalendars } from 'expo-localization';
import {
  type CancelTokenSource,
  type Dispatch,
  type Fields,
  type RequestPhase,
  type RequestTypeInfo,
  requestActionType,
  type SuccessPayload,
} from './actions';
import { responseCache } from './cache';
import { runOnce } from './inFlight';
import { type Headers, settings } from './settings';
import { setParamsAndQuery } from './url';

interface RequestDescription {
  readonly url: string;
  readonly type: RequestTypeInfo;
  readonly dispatch: Dispatch;
  readonly params?: Fields;
  readonly query?: Fields;
  readonly headers?: Headers;
  /** Whether a failed request rejects instead of resolving to null. The default is set with `setUpthrow`. */
  readonly upthrow?: boolean;
  readonly reqId?: string;
  /** Statuses that `onServerError` should not handle. */
  readonly ignoreStatuses?: readonly number[];
  readonly cache?: { readonly clear?: boolean; readonly skip?: boolean };
}
export interface FetchDescription extends RequestDescription {
  /** Added to the payload of the SUCCESS action. */
  readonly additionalPayload?: Fields;
}
export interface WriteDescription extends RequestDescription {
  readonly body?: unknown;
}
export interface UploadDescription extends RequestDescription {
  readonly formData: FormData;
}

/** The timeout in milliseconds, long enough for the AI assistant. Without one, `fetch` may wait forever on phones. */
const TIME_LIMIT = 120_000;
/** Photos are uploaded at their original size, often many megabytes. */
const UPLOAD_TIME_LIMIT = 900_000;

/** Statuses of expected error responses, which are not sent to the crash reporter. */
const EXPECTED_STATUSES = [ERRORS.NOT_FOUND, ERRORS.FORBIDDEN, ERRORS.CANCELLED, ERRORS.NOT_GRANTED].map(
  ({ status }) => status,
);

function toAppError(error: unknown) {
  if (error instanceof AppError) return error;
  const { message = String(error), code = ERRORS.SOME_ERROR.code } = Object(error) as Partial<ErrorInfo>;
  return new AppError({ message, code: String(code) });
}

/** Called for each request, because the user may travel. */
const getTimeZone = () => getCalendars()[0]?.timeZone ?? Intl.DateTimeFormat().resolvedOptions().timeZone;

async function getHeaders(own: Headers | undefined, requestId: string) {
  const headers = await settings.onHeaders({ time_zone: getTimeZone(), ...settings.headers, ...own });
  return { ...headers, request_id: requestId };
}

/** Fetches the whole response. If the connection breaks off halfway, this is a network error, too. */
async function exchange(url: string, init: RequestInit) {
  try {
    const response = await fetch(url, init);
    return { response, text: await response.text() };
  } catch (error) {
    throw new AppError({ message: (error as Error).message, code: 'ERR_NETWORK' });
  }
}

function parseReply(text: string): { ok?: boolean; message?: string; code?: string } | null {
  try {
    return JSON.parse(text);
  } catch {
    return null;
  }
}

/** Returns the response body. Throws unless both the status and the field `ok` report success. */
async function send(url: string, init: RequestInit): Promise<Fields> {
  const { response, text } = await exchange(url, init);
  const reply = parseReply(text);
  if (response.ok && reply?.ok) return reply;
  const isCutOff = response.ok && !reply; // Android treats a response as complete when the connection breaks off
  throw new AppError({
    message: reply?.message ?? `Request failed with status code ${response.status}`,
    code: reply?.code ?? (isCutOff ? 'ERR_NETWORK' : 'ERR_BAD_RESPONSE'),
    status: response.ok ? undefined : response.status,
  });
}

interface Run {
  readonly description: RequestDescription;
  readonly requestId: string;
  readonly url: string;
  readonly upthrow?: boolean;
  readonly init: RequestInit;
  readonly begin: Fields;
  /** Added to the payload of the SUCCESS action, next to the response. */
  readonly success?: Fields;
  readonly onCancel?: () => void;
  /**
   * Called when the request has ended. `mutate` clears the cache here, before the SUCCESS, ERROR or CANCEL action:
   * components may react to that action by reading data again, and must not get the old data from the cache.
   */
  readonly onEnd?: () => void;
}

/** Sends a request and dispatches its actions: first BEGIN, then SUCCESS, ERROR or CANCEL. */
async function run({ description, requestId, url, upthrow, init, begin, success, onCancel, onEnd }: Run) {
  const { type, dispatch, headers, ignoreStatuses = [ERRORS.NOT_FOUND.status] } = description;
  const announce = (phase: RequestPhase, payload: Fields) =>
    dispatch({ type: requestActionType(type, phase), payload: { ...payload, requestId } });
  const controller = new AbortController();
  let isCancelled = false;
  const source: CancelTokenSource = {
    cancel: () => {
      isCancelled = true;
      onCancel?.();
      controller.abort();
    },
  };
  const timeLimit = init.body instanceof FormData ? UPLOAD_TIME_LIMIT : TIME_LIMIT;
  const limit = setTimeout(() => controller.abort(), timeLimit);

  announce('BEGIN', { source, ...begin });
  try {
    const sent = { ...(await getHeaders(headers, requestId)), ...(init.headers as Headers) };
    // Not `finally(onEnd)`: on phones, `finally` calls its argument even if it is undefined, and throws.
    const result = await send(url, { ...init, headers: sent, signal: controller.signal }).finally(() => onEnd?.());
    announce('SUCCESS', { result, ...success });
    return result;
  } catch (cause) {
    let error = isCancelled ? new AppError(ERRORS.CANCELLED) : toAppError(cause);
    if (isCancelled) announce('CANCEL', { error });
    else {
      if (error.status === undefined || !EXPECTED_STATUSES.includes(error.status)) settings.errorTracker.onError(error);
      if (error.status !== undefined)
        error = settings.onServerError(error, ignoreStatuses, requestActionType(type, 'ERROR'), requestId);
      announce('ERROR', { error });
    }
    if (upthrow) throw error;
    return null;
  } finally {
    clearTimeout(limit);
  }
}

export async function defaultFetch<Reply = Fields>(
  description: FetchDescription,
): Promise<SuccessPayload<Reply> | null> {
  const { type, dispatch, params = {}, query = {}, additionalPayload = {}, cache = {} } = description;
  const requestId = description.reqId || createUuid();
  if (cache.clear) responseCache.clear();
  const url = setParamsAndQuery(description.url, params, query);

  const cached = cache.skip ? undefined : (responseCache.load(url, params) as SuccessPayload<Reply> | undefined);
  if (cached) {
    const payload = { ...cached, additionalPayload, requestId, appCached: true as const };
    dispatch({ type: requestActionType(type, 'SUCCESS'), payload });
    return { ...cached, appCached: true };
  }
  const { generation } = responseCache;
  return runOnce([requestActionType(type, 'BEGIN'), url, params, generation], async (stopSharing) => {
    const result = await run({
      description,
      requestId,
      url,
      upthrow: description.upthrow ?? settings.upthrow.fetch,
      init: { method: 'GET' },
      begin: { query, params },
      success: { additionalPayload },
      onCancel: stopSharing,
    });
    if (!result) return null;
    const record = { result: result as Reply, additionalPayload, requestId };
    if (generation === responseCache.generation) responseCache.save(url, params, record);
    return record;
  });
}

type Method = 'POST' | 'PUT' | 'DELETE' | 'PATCH';

/** Sends a write request. Clears the cache first, and again at the end: reads in between may return the old data. */
async function mutate<Reply>(
  description: RequestDescription,
  init: RequestInit,
  identity: unknown,
  begin: Fields,
): Promise<Reply | null> {
  const { cache, params = {}, query = {} } = description;
  const clears = settings.cache.clearOnMutations && (!cache || cache.clear === true);
  const requestId = description.reqId || createUuid();
  if (clears) responseCache.clear();
  const url = setParamsAndQuery(description.url, params, query);
  const start = () =>
    run({
      description,
      requestId,
      url,
      upthrow: description.upthrow ?? settings.upthrow.mutate,
      init,
      begin,
      onEnd: clears ? responseCache.clear : undefined,
    }) as Promise<Reply | null>;
  return identity === undefined
    ? start()
    : runOnce([requestActionType(description.type, 'BEGIN'), url, identity], start);
}

const writer =
  (method: Method) =>
  <Reply = Fields>(description: WriteDescription) => {
    const { body = {}, params = {}, query = {} } = description;
    const init = {
      method,
      ...(body !== null && { body: JSON.stringify(body), headers: { 'content-type': 'application/json' } }),
    };
    return mutate<Reply>(description, init, { method, body }, { body, query, params });
  };

export const defaultPost = writer('POST');
export const defaultPut = writer('PUT');
export const defaultRemove = writer('DELETE');
export const defaultPatch = writer('PATCH');

/** Uploads files. `fetch` sets the content type itself, because it contains the boundary of the form data. */
export const defaultUpload = <Reply = Fields>({ formData, ...description }: UploadDescription) =>
  mutate<Reply>(description, { method: 'POST', body: formData }, undefined, {});
