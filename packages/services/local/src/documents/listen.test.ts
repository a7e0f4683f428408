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

/** A client's session, spoken as the database's client speaks it. */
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
    /** What the server has sent after the message with this number. */
    async receive(after = 0) {
      const text = await (await fetch(getUrl(`${session}&RID=rpc&CI=1&AID=${after}`))).text();
      return parse(text).map(([, [message]]) => message);
    },
    /** The same as a reply of which nothing is read yet. */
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

async function enter() {
  const url = getUrl('identitytoolkit.googleapis.com/v1/accounts:signUp?key=local-auth');
  const { idToken, localId, refreshToken } = await (await fetch(url, { method: 'POST', body: '{}' })).json();
  await fetch(getUrl('auth/api/users/auth'), { method: 'POST', headers: { authorization: idToken } });
  return { token: idToken as string, id: localId as string, refreshToken: refreshToken as string };
}

test('each user reads their own account alone', async () => {
  const [me, other] = [await enter(), await enter()];
  const { send, receive, toDocument } = await connect('local-auth', me.token);
  const query = { structuredQuery: { from: [{ collectionId: 'users' }] } };
  await send(0, toDocument(1, `users/${me.id}`), toDocument(2, `users/${other.id}`), { targetId: 3, query });
  const messages = await receive();
  const names = messages.flatMap(({ documentChange }) => documentChange?.document.name.split('/').pop() ?? []);
  expect(names).toEqual([me.id, me.id]); // by its name, and as the only one of the list
  const refused = messages.find(({ targetChange }) => targetChange?.cause)?.targetChange;
  expect(refused).toMatchObject({ targetChangeType: 'REMOVE', targetIds: [2], cause: { code: 7 } });
});

test('whose token has run out is asked for a new one, and not told that the account is gone', async () => {
  const { token, id, refreshToken } = await enter();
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

test('a message that is sent again counts once, and a lost reply comes again', async () => {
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

test('what changes while a list is still on its way to a slow client comes with the next reply', async () => {
  const { send, receive, open, toDocument } = await connect('local-diet-tracker', '');
  const products = { structuredQuery: { from: [{ collectionId: 'products' }] } }; // more than fits into the line
  const slow = await open();
  await send(0, { targetId: 1, query: products });
  await send(1, toDocument(2, 'products/apple'));
  await send(2, toDocument(3, 'products/apple'));
  const list = parse((await slow.setEncoding('utf8').toArray()).join(''));
  const added = (await receive(list.at(-1)![0])).filter(({ targetChange }) => targetChange?.targetChangeType === 'ADD');
  expect(added.map(({ targetChange }) => targetChange?.targetIds)).toEqual([[2], [3]]);
});
