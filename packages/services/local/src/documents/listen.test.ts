/** @jest-environment node */
import { once } from 'node:events';
import { mkdtempSync } from 'node:fs';
import { get, type IncomingMessage } from 'node:http';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { HOUR_S } from 'core';
import { start } from '../server';

let services: Awaited<ReturnType<typeof start>>;
beforeAll(async () => {
  services = await start({ port: 0, file: join(mkdtempSync(join(tmpdir(), 'services-')), 'data.jsonl') });
});
afterAll(() => services.stop());

const getUrl = (path: string) => `http://127.0.0.1:${services.port}/${path}`;
const CHANNEL = 'google.firestore.v1.Firestore/Listen/channel?';

interface TargetChange {
  readonly targetChangeType: string;
  readonly targetIds: readonly number[];
  readonly cause?: { readonly code: number };
}
interface Message {
  readonly targetChange?: TargetChange;
  readonly documentChange?: { readonly document: { readonly name: string } };
}

const parse = (text: string): [number, [Message]][] => JSON.parse(text.slice(text.indexOf('\n')));

/** Opens a channel as the Firestore client does, and returns functions that send and receive raw messages. */
async function connect(project: string, token: string) {
  const database = `projects/${project}/databases/(default)`;
  const headers = `Authorization:Bearer ${token}\r\n`;
  const greeting = await fetch(getUrl(`${CHANNEL}VER=8`), { method: 'POST', body: new URLSearchParams({ headers }) });
  const session = `${CHANNEL}SID=${greeting.headers.get('x-http-session-id')}`;
  return {
    async send(offset: number, ...targets: object[]) {
      const messages = targets.map((addTarget, i) => [`req${i}___data__`, JSON.stringify({ database, addTarget })]);
      const body = new URLSearchParams([['ofs', `${offset}`], ['count', `${targets.length}`], ...messages]);
      await fetch(getUrl(session), { method: 'POST', body });
    },
    /** Returns the messages with a higher number than `after`. */
    async receive(after = 0) {
      const text = await (await fetch(getUrl(`${session}&RID=rpc&CI=1&AID=${after}`))).text();
      return parse(text).map(([, [message]]) => message);
    },
    /** Requests all messages, but leaves it to the caller to read the response. */
    async open() {
      const [reply] = await once(get(getUrl(`${session}&RID=rpc&CI=1&AID=0`)), 'response');
      return reply as IncomingMessage;
    },
    toDocument: (targetId: number, path: string) => ({
      targetId,
      documents: { documents: [`${database}/documents/${path}`] },
    }),
  };
}

async function signUp() {
  const url = getUrl('identitytoolkit.googleapis.com/v1/accounts:signUp?key=local-auth');
  const { idToken, localId, refreshToken } = await (await fetch(url, { method: 'POST', body: '{}' })).json();
  await fetch(getUrl('auth/api/users/auth'), { method: 'POST', headers: { authorization: idToken } });
  return { token: idToken as string, id: localId as string, refreshToken: refreshToken as string };
}

test('lets users read only their own account', async () => {
  const [me, other] = [await signUp(), await signUp()];
  const { send, receive, toDocument } = await connect('local-auth', me.token);
  const query = { structuredQuery: { from: [{ collectionId: 'users' }] } };
  await send(0, toDocument(1, `users/${me.id}`), toDocument(2, `users/${other.id}`), { targetId: 3, query });
  const messages = await receive();
  const names = messages.flatMap(({ documentChange }) => documentChange?.document.name.split('/').pop() ?? []);
  expect(names).toEqual([me.id, me.id]); // once as a single document, and once as the only result of the query
  const refused = messages.find(({ targetChange }) => targetChange?.cause)?.targetChange;
  expect(refused).toMatchObject({ targetChangeType: 'REMOVE', targetIds: [2], cause: { code: 7 } });
});

test('asks a client with an expired token for a new one, and does not report its account as deleted', async () => {
  const { token, id, refreshToken } = await signUp();
  const { send, receive, toDocument } = await connect('local-auth', token);
  await send(0, toDocument(1, `users/${id}`));
  const before = await receive();
  const later = Date.now() + 2 * HOUR_S * 1000;
  const clock = jest.spyOn(Date, 'now').mockReturnValue(later);
  const body = new URLSearchParams({ refresh_token: refreshToken });
  const renewed = await fetch(getUrl('securetoken.googleapis.com/v1/token?key=local-auth'), { method: 'POST', body });
  const headers = { authorization: (await renewed.json()).id_token };
  await fetch(getUrl('auth/api/users/auth/providers/sync'), { method: 'POST', headers });
  clock.mockRestore();
  expect(await receive(before.length)).toEqual([{ error: expect.objectContaining({ status: 'UNAUTHENTICATED' }) }]);
});

test('handles a repeated message only once, and repeats a lost response', async () => {
  const { send, receive, toDocument } = await connect('local-diet-tracker', '');
  await send(0, toDocument(1, 'products/apple'));
  await send(0, toDocument(1, 'products/apple'));
  const messages = await receive();
  expect(messages.map(({ targetChange }) => targetChange?.targetChangeType)).toEqual([
    'ADD',
    undefined,
    'CURRENT',
    'NO_CHANGE',
  ]);
  expect(await receive()).toEqual(messages);
  expect(await receive(2)).toEqual(messages.slice(2));
});

test('keeps changes for the next response while a slow client is still receiving a list', async () => {
  const { send, receive, open, toDocument } = await connect('local-diet-tracker', '');
  // The list of all products exceeds the socket's buffer, so the client is still receiving it during the next requests.
  const products = { structuredQuery: { from: [{ collectionId: 'products' }] } };
  const slow = await open();
  await send(0, { targetId: 1, query: products });
  await send(1, toDocument(2, 'products/apple'));
  await send(2, toDocument(3, 'products/apple'));
  const list = parse((await slow.setEncoding('utf8').toArray()).join(''));
  const added = (await receive(list.at(-1)![0])).filter(({ targetChange }) => targetChange?.targetChangeType === 'ADD');
  expect(added.map(({ targetChange }) => targetChange?.targetIds)).toEqual([[2], [3]]);
});
