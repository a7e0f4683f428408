import assert from 'node:assert/strict';
import { after, before, test } from 'node:test';
import type { Page, Route } from 'playwright-core';
import { press, signUpAnonymously, visit } from './actions';
import { type App, startApp } from './harness';

let app: App;
before(async () => {
  app = await startApp();
});
after(() => app.close());

async function readToken(page: Page) {
  const stored = await page.evaluate(() =>
    Object.values({ ...localStorage }).find((value) => value.includes('"expires"')),
  );
  const { value } = JSON.parse(stored ?? '{}') as { value: string };
  const claims = JSON.parse(Buffer.from(value.split('.')[1] ?? '', 'base64url').toString());
  return { value, userId: claims.user_id as string };
}

/** Freezes the user's account ("removed") or restores it ("active"), as if on another device. */
async function setStatus(page: Page, status: 'active' | 'removed') {
  const { value, userId } = await readToken(page);
  const reply = await fetch(`http://127.0.0.1:${app.services.port}/api/users/status/${userId}`, {
    method: 'POST',
    headers: { authorization: value },
    body: JSON.stringify({ status }),
  });
  assert.equal(reply.status, 200);
}

const seeDiary = (page: Page) => page.getByText('Diary').waitFor();
const seeFrozen = (page: Page) => page.getByText('Your account was frozen').waitFor();

test('opens the link to the terms of use by keyboard', async () => {
  const page = await app.open();
  const terms = page.waitForEvent('popup');
  await page.getByRole('link', { name: 'Terms of use' }).press('Enter');
  await (await terms).close();
  await page.close();
});

test('uses the selected language and its writing direction', async () => {
  const page = await app.open();
  for (const [locale, start, direction] of [
    ['ar-SA', 'لنبدأ', 'rtl'],
    ['de-DE', 'Jetzt loslegen', 'ltr'],
  ] as const) {
    await page.evaluate((value) => localStorage.setItem('LOCALE:value', value), locale);
    await page.reload();
    await page.getByRole('button', { name: start }).waitFor();
    assert.equal(await page.evaluate(() => document.documentElement.dir), direction);
  }
  await page.evaluate(() => localStorage.removeItem('LOCALE:value'));
  await page.close();
});

test('signs up an anonymous user, who is still signed in after a reload', async () => {
  const page = await app.open();
  await signUpAnonymously(page);
  const { userId } = await readToken(page);
  await visit(page);
  await seeDiary(page);
  assert.equal((await readToken(page)).userId, userId);
});

test('keeps the user signed in when Firebase Auth returns errors', async () => {
  const page = await app.open();
  await seeDiary(page);
  for (const status of [403, 503]) {
    await page.route(/googleapis\.com\/v1\//, (route) =>
      route.fulfill({
        status,
        headers: { 'access-control-allow-origin': '*' },
        json: { error: { code: status, message: 'The service is currently unavailable.' } },
      }),
    );
    await visit(page);
    await seeDiary(page);
  }
  await page.close();
});

test('keeps the user signed in when the device clock is set back', async () => {
  const page = await app.context.newPage();
  const setClock = (hours: number) => page.clock.setSystemTime(Date.now() + hours * 3_600_000);
  await setClock(10);
  await page.goto(app.url);
  await seeDiary(page);
  await page.route(/accounts:lookup/, (route) =>
    route.fulfill({
      status: 400,
      headers: { 'access-control-allow-origin': '*' },
      json: { error: { code: 400, message: 'TOKEN_EXPIRED' } },
    }),
  );
  // Without an offset, the token looks valid to the device, as it can after the clock was set back a little.
  for (const hours of [5, 0, -5]) {
    await setClock(hours);
    await visit(page);
    await seeDiary(page);
  }
  await page.close();
});

test('updates all open tabs when the account changes, even after the backend was restarted', async () => {
  const tabs = await Promise.all(Array.from({ length: 4 }, () => app.open()));
  for (const tab of tabs) await seeDiary(tab);
  await app.services.kill();
  await app.services.start();
  await setStatus(tabs[0]!, 'removed');
  for (const tab of tabs) await seeFrozen(tab);
  for (const tab of tabs) await tab.close();
});

test('returns from a linked post to the screen that restores a frozen account', async () => {
  const page = await app.open('/posts/post-1');
  await press(page, 'Back');
  await seeFrozen(page);
  await page.close();
});

test('shows that the device is offline, and continues when it is online again', async () => {
  const page = await app.open();
  await app.context.setOffline(true);
  await page.getByText("You're offline").waitFor();
  await app.context.setOffline(false);
  await page.getByText("You're offline").waitFor({ state: 'hidden' });
  await seeFrozen(page);
});

test('starts even if IndexedDB never responds and the splash picture and the texts never load', async () => {
  const page = await app.context.newPage();
  await page.route(/splash.*png|\/de-\w+\.js/, () => undefined);
  await page.addInitScript(() => {
    localStorage.setItem('LOCALE:value', 'de-DE');
    const { open } = IDBFactory.prototype;
    IDBFactory.prototype.open = function (name, version) {
      return name === 'tolvek' ? ({} as IDBOpenDBRequest) : open.call(this, name, version);
    };
  });
  await page.goto(app.url);
  await seeFrozen(page);
  await page.evaluate(() => localStorage.removeItem('LOCALE:value'));
});

test('keeps the name of the app on the splash screen visible while its font loads', async () => {
  const page = await (await app.openDevice()).newPage();
  await page.route(/Roboto_700Bold/, () => undefined);
  await page.goto(app.url);
  await page.waitForFunction(() => [...document.fonts].some(({ status }) => status === 'loading'));
  const name = page.locator('#splash span');
  const { x, y, width, height } = (await name.boundingBox())!;
  const devTools = await page.context().newCDPSession(page);
  // Playwright's own screenshots wait until all fonts have loaded.
  const takePicture = async () =>
    (await devTools.send('Page.captureScreenshot', { clip: { x, y, width, height, scale: 1 } })).data;
  const picture = await takePicture();
  await name.evaluate((element) => element.style.setProperty('visibility', 'hidden'));
  assert.notEqual(picture, await takePicture());
  await page.close();
});

test('starts in browsers without IndexedDB, such as Safari in Lockdown Mode', async () => {
  const page = await (await app.openDevice()).newPage();
  await page.addInitScript(() => {
    for (const name of Object.getOwnPropertyNames(window))
      if (/^(IDB|indexedDB)/.test(name)) Reflect.deleteProperty(window, name);
  });
  await page.goto(app.url);
  await page.getByRole('button', { name: "Let's Start" }).waitFor();
  await page.close();
});

test('offers a retry when the code of a screen fails to load, and shows the progress', async () => {
  const file = /accountFile/;
  await app.context.route(file, (route) => route.abort());
  const page = await app.open();
  await page.getByText('Something went wrong').waitFor();
  await app.context.unroute(file);
  const held = new Promise<Route>((resolve) => void app.context.route(file, resolve));
  await press(page, 'Retry');
  await page.getByRole('progressbar').waitFor();
  await (await held).continue();
  await seeFrozen(page);
});
