import assert from 'node:assert/strict';
import { after, before, test } from 'node:test';
import type { Page } from 'playwright-core';
import { startApp } from './harness';

let app: Awaited<ReturnType<typeof startApp>>;
before(async () => {
  app = await startApp();
});
after(async () => {
  await app.close();
  assert.deepEqual(app.failures, []);
});

const getUserId = async (page: Page) => (await page.getByText(/^[\w-]{28}$/).innerText()).trim();

/** Freezes the user's account or gives it back, as another device would. */
async function setStatus(page: Page, status: 'active' | 'removed') {
  const token = await page.evaluate(() =>
    Object.values({ ...localStorage }).find((value) => value.includes('"expires"')),
  );
  const reply = await fetch(`http://127.0.0.1:${app.services.port}/api/users/status/${await getUserId(page)}`, {
    method: 'POST',
    headers: { authorization: JSON.parse(token ?? '{}').value },
    body: JSON.stringify({ status }),
  });
  assert.equal(reply.status, 200);
}

test('a newcomer signs in, and is the same user after a reload', async () => {
  const page = await app.open();
  await page.getByRole('button', { name: 'Continue as Anonymous' }).click();
  await page.getByText('Today').waitFor();
  const userId = await getUserId(page);
  await page.reload();
  await page.getByText('Today').waitFor();
  assert.equal(await getUserId(page), userId);
});

test('all open tabs follow the user, also when the services were killed in between', async () => {
  const tabs = await Promise.all(Array.from({ length: 4 }, () => app.open()));
  for (const tab of tabs) await tab.getByText('Today').waitFor();
  await app.services.kill();
  await app.services.start();
  await setStatus(tabs[0]!, 'removed');
  for (const tab of tabs) await tab.getByText('Today').waitFor({ state: 'hidden' });
  for (const tab of tabs) await tab.close();
});

test('without a network the app says so, and goes on when it is back', async () => {
  await app.context.route('**', (route) => (route.request().method() === 'HEAD' ? route.abort() : route.continue()));
  const page = await app.open();
  await page.getByText("You're offline").waitFor();
  await app.context.unroute('**');
  await page.getByText("You're offline").waitFor({ state: 'hidden' });
  await page.getByText('Page not found').waitFor(); // the frozen account's screen
});
