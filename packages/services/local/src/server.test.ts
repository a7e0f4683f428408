/** @jest-environment node */
import { appendFileSync, mkdtempSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { noop } from 'core';
import { deleteApp, initializeApp } from 'firebase/app';
import {
  confirmPasswordReset,
  connectAuthEmulator,
  createUserWithEmailAndPassword,
  EmailAuthProvider,
  GoogleAuthProvider,
  getAuth,
  linkWithCredential,
  sendPasswordResetEmail,
  signInAnonymously,
  signInWithCredential,
  signInWithCustomToken,
  signInWithEmailAndPassword,
  signOut,
  updateEmail,
} from 'firebase/auth';
import { start } from './server';

const file = join(mkdtempSync(join(tmpdir(), 'services-')), 'data.jsonl');
let services: Awaited<ReturnType<typeof start>>;
beforeAll(async () => {
  services = await start({ port: 0, file });
});
afterAll(() => services.stop());

const getUrl = (path: string) => `http://127.0.0.1:${services.port}/${path}`;
async function ask(method: string, path: string, token?: string, body?: object) {
  const reply = await fetch(getUrl(path), {
    method,
    headers: { 'content-type': 'application/json', ...(token && { authorization: token }) },
    body: body && JSON.stringify(body),
  });
  return { status: reply.status, ...(await reply.json()) };
}

let opened = 0;
function createAuth(project: string) {
  opened++;
  const auth = getAuth(initializeApp({ apiKey: project, projectId: project }, `${project}-${opened}`));
  connectAuthEmulator(auth, getUrl(''), { disableWarnings: true });
  return auth;
}
const google = (claims: object) => GoogleAuthProvider.credential(null, JSON.stringify(claims));

async function signUp() {
  const auth = createAuth('local-auth');
  const { user } = await signInAnonymously(auth);
  return { auth, id: user.uid, token: await user.getIdToken() };
}

test('lets an anonymous user add an email address and a Google account, and sign in with either', async () => {
  const { auth, id } = await signUp();
  await linkWithCredential(auth.currentUser!, EmailAuthProvider.credential('Me@x.cz', 'secret1'));
  await linkWithCredential(auth.currentUser!, google({ sub: 'g1', email: 'me@x.cz', name: 'Me' }));
  await signOut(auth);
  expect((await signInWithEmailAndPassword(auth, 'me@x.cz', 'secret1')).user.uid).toBe(id);
  await signOut(auth);
  expect((await signInWithCredential(auth, google({ sub: 'g1' }))).user.uid).toBe(id);
  await deleteApp(auth.app);
});

test('reports a taken email address and a wrong password with the error codes of Firebase Auth', async () => {
  const auth = createAuth('local-auth');
  await createUserWithEmailAndPassword(auth, 'taken@x.cz', 'secret1');
  await signOut(auth);
  const code = (work: Promise<unknown>) =>
    work.then(
      () => 'accepted',
      (error) => error.code,
    );
  expect(await code(createUserWithEmailAndPassword(auth, 'taken@x.cz', 'secret1'))).toBe('auth/email-already-in-use');
  expect(await code(signInWithEmailAndPassword(auth, 'taken@x.cz', 'other12'))).toBe('auth/wrong-password');
  expect(await code(signInWithCredential(auth, google({ sub: 'g2', email: 'taken@x.cz' })))).toBe(
    'auth/account-exists-with-different-credential',
  );
});

test('keeps the password when the user changes the email address', async () => {
  const auth = createAuth('local-auth');
  const { user } = await createUserWithEmailAndPassword(auth, 'old@x.cz', 'secret1');
  await updateEmail(user, 'new@x.cz');
  await signOut(auth);
  expect((await signInWithEmailAndPassword(auth, 'new@x.cz', 'secret1')).user.uid).toBe(user.uid);
});

test('lets the user reset the password only once with a mailed code', async () => {
  const auth = createAuth('local-auth');
  await createUserWithEmailAndPassword(auth, 'forgot@x.cz', 'secret1');
  await signOut(auth);
  await sendPasswordResetEmail(auth, 'forgot@x.cz');
  await sendPasswordResetEmail(auth, 'nobody@x.cz'); // no error, so that nobody can find out who has an account
  const mails: { email: string; code: string }[] = await (await fetch(getUrl('mails'))).json();
  expect(mails.map(({ email }) => email)).not.toContain('nobody@x.cz');
  const { code } = mails.find(({ email }) => email === 'forgot@x.cz')!;
  await confirmPasswordReset(auth, code, 'secret2');
  await signInWithEmailAndPassword(auth, 'forgot@x.cz', 'secret2');
  await expect(confirmPasswordReset(auth, code, 'secret3')).rejects.toMatchObject({
    code: 'auth/invalid-action-code',
  });
});

test('registers a user with the diet tracker, changes the settings, and deletes the user and the account', async () => {
  const { id, token } = await signUp();
  expect(await ask('POST', 'auth/api/users/auth', token)).toMatchObject({ ok: true, user: { id, apps: [] } });
  const settings = { notifications: { enabled: false }, diet: { meals: ['lunch', 'dinner'] } };
  expect(await ask('POST', 'api/users', token, { settings })).toMatchObject({ user: { id, settings } });
  expect((await ask('POST', 'auth/api/users/auth', token)).user.apps).toEqual([{ app: 'dietTracker' }]);

  // Registering again changes nothing. An update replaces arrays, and merges everything else.
  expect((await ask('POST', 'api/users', token, {})).user.settings.notifications.enabled).toBe(false);
  const changed = await ask('PUT', `api/users/${id}`, token, { id: 'x', settings: { diet: { meals: ['lunch'] } } });
  expect(changed.user).toMatchObject({
    id,
    settings: { notifications: { enabled: false }, diet: { meals: ['lunch'] } },
  });

  const own = await ask('POST', 'api/users/auth/tokens/custom', token);
  expect((await signInWithCustomToken(createAuth('local-diet-tracker'), own.token)).user.uid).toBe(id);

  const create = () => ask('POST', 'api/products', token, { name: 'Bread' });
  expect(await create()).toMatchObject({ ok: true });
  expect(await ask('DELETE', `api/users/${id}`, token)).toMatchObject({ ok: true });
  // This deletes the user only from the diet tracker. Another device may still send requests with the account's token.
  expect(await create()).toMatchObject({ ok: false, status: 404 });
  expect((await ask('POST', 'auth/api/users/auth', token)).user.apps).toEqual([]);
  await ask('DELETE', `auth/api/users/${id}`, token);
  expect(await ask('POST', 'auth/api/users/auth', token)).toMatchObject({ status: 401 });
});

test('lets only the signed-in user change or delete their data', async () => {
  const [one, other] = [await signUp(), await signUp()];
  await ask('POST', 'api/users', one.token, {});
  const refused = { ok: false, status: 401, code: 'FORBIDDEN_AUTH_REQUIRED' };
  expect(await ask('PUT', `api/users/${one.id}`, undefined, {})).toMatchObject(refused);
  expect(await ask('PUT', `api/users/${one.id}`, `${one.token}x`, {})).toMatchObject(refused);
  for (const [method, path] of [
    ['PUT', `api/users/${one.id}`],
    ['POST', `api/users/reset/${one.id}`],
    ['DELETE', `api/users/${one.id}`],
    ['DELETE', `auth/api/users/${one.id}`],
  ] as const)
    expect(await ask(method, path, other.token, {})).toMatchObject({ ok: false, status: 403 });
  expect(await ask('POST', 'auth/api/validations/email', undefined, { email: 'a@b.cz' })).toMatchObject({ ok: true });
  expect(await ask('POST', 'auth/api/validations/email', undefined, { email: 'a@b' })).toMatchObject({ ok: false });
});

test('keeps all stored data after a crash in the middle of a write', async () => {
  const { id, token } = await signUp();
  await ask('POST', 'api/users', token, { settings: { diet: { weightChangeRatio: 2 } } });
  await services.stop();
  appendFileSync(file, '[99,[["local-auth/users","torn"');
  services = await start({ port: 0, file });
  const { user } = await ask('POST', 'api/users', token, {});
  expect(user).toMatchObject({ id, settings: { diet: { weightChangeRatio: 2 } } });
  await expect(start({ port: services.port, file })).rejects.toThrow('EADDRINUSE');
});

test('keeps running after a malformed request for a Firestore listener', async () => {
  const { port, stop } = await start({ port: 0, file: join(mkdtempSync(join(tmpdir(), 'services-')), 'data.jsonl') });
  const error = jest.spyOn(console, 'error').mockImplementation(noop);
  const url = `http://127.0.0.1:${port}/google.firestore.v1.Firestore/Listen/channel`;
  expect((await fetch(url, { method: 'POST', body: 'headers=not a header' })).status).toBe(500);
  expect(error).toHaveBeenCalledTimes(1);
  error.mockRestore();
  await stop(); // closes all channels, as the server does with unused ones after a minute
});

test.each([
  ['http://localhost:8081', true],
  ['http://127.0.0.1:8081', true],
  ['http://t1.localhost:7021', true],
  ['https://localhost.evil.example', false],
  ['https://127.0.0.1.evil.example', false],
  ['null', false],
])('lets pages from %s read responses: %s', async (origin, allowed) => {
  const { headers } = await fetch(getUrl('mails'), { headers: { origin } });
  expect(headers.get('access-control-allow-origin')).toBe(allowed ? origin : null);
});
