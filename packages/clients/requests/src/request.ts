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
  /** Whether a failure rejects; by default as the app has set it. */
  readonly upthrow?: boolean;
  readonly reqId?: string;
  /** Statuses that the server-error hook is to leave alone. */
  readonly ignoreStatuses?: readonly number[];
  readonly cache?: { readonly clear?: boolean; readonly skip?: boolean };
}
export interface FetchDescription extends RequestDescription {
  /** Goes into the success action as it stands. */
  readonly additionalPayload?: Fields;
}
export interface WriteDescription extends RequestDescription {
  readonly body?: unknown;
}
export interface UploadDescription extends RequestDescription {
  readonly formData: FormData;
}

/** A phone waits for a lost reply for ever; the assistant's answers may take long. */
const TIME_LIMIT = 120_000;
/** A photo is sent as it was taken, with many megabytes. */
const UPLOAD_TIME_LIMIT = 900_000;

/** Failures that the services tell of all the time; they are no news for the crash reporter. */
const EXPECTED = [ERRORS.NOT_FOUND, ERRORS.FORBIDDEN, ERRORS.CANCELLED, ERRORS.NOT_GRANTED].map(({ status }) => status);

function toAppError(error: unknown) {
  if (error instanceof AppError) return error;
  const { message = String(error), code = ERRORS.SOME_ERROR.code } = Object(error) as Partial<ErrorInfo>;
  return new AppError({ message, code: String(code) });
}

/** Read each time, since the user travels. */
const getTimeZone = () => getCalendars()[0]?.timeZone ?? Intl.DateTimeFormat().resolvedOptions().timeZone;

async function getHeaders(own: Headers | undefined, requestId: string) {
  const headers = await settings.onHeaders({ time_zone: getTimeZone(), ...settings.headers, ...own });
  return { ...headers, request_id: requestId };
}

/** A whole reply; one that breaks off half-way has failed like one that never came. */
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

/** The reply's body, when it says that all went well. */
async function send(url: string, init: RequestInit): Promise<Fields> {
  const { response, text } = await exchange(url, init);
  const reply = parseReply(text);
  if (response.ok && reply?.ok) return reply;
  const isCutOff = response.ok && !reply; // Android takes what has come of a reply for the whole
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
  /** What the success action carries beside the reply. */
  readonly success?: Fields;
  readonly onCancel?: () => void;
  /** Comes when the server has answered, or will not, and before the store hears of it. */
  readonly onEnd?: () => void;
}

/** One request with its life in the store: BEGIN, then one of SUCCESS, ERROR and CANCEL. */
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
    // Not `finally(onEnd)`: where there is none, the phones' engine would call it all the same, and fail.
    const result = await send(url, { ...init, headers: sent, signal: controller.signal }).finally(() => onEnd?.());
    announce('SUCCESS', { result, ...success });
    return result;
  } catch (cause) {
    let error = isCancelled ? new AppError(ERRORS.CANCELLED) : toAppError(cause);
    if (isCancelled) announce('CANCEL', { error });
    else {
      if (error.status === undefined || !EXPECTED.includes(error.status)) settings.errorTracker.onError(error);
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
  return runOnce([requestActionType(type, 'BEGIN'), url, params, generation], async (leave) => {
    const result = await run({
      description,
      requestId,
      url,
      upthrow: description.upthrow ?? settings.upthrow.fetch,
      init: { method: 'GET' },
      begin: { query, params },
      success: { additionalPayload },
      onCancel: leave,
    });
    if (!result) return null;
    const record = { result: result as Reply, additionalPayload, requestId };
    if (generation === responseCache.generation) responseCache.save(url, params, record);
    return record;
  });
}

type Method = 'POST' | 'PUT' | 'DELETE' | 'PATCH';

/** A write empties the cache at its start, and once more at its end for what was read meanwhile. */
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

/** Sends a form with files; the platform itself names its content type, with the boundary. */
export const defaultUpload = <Reply = Fields>({ formData, ...description }: UploadDescription) =>
  mutate<Reply>(description, { method: 'POST', body: formData }, undefined, {});
