import assert from 'node:assert/strict';
import { after, before, test } from 'node:test';
import type { Page } from 'playwright-core';
import {
  allowNotifications,
  answerQuestions,
  beside,
  fillPassword,
  press,
  seeEaten,
  tapAtRest,
  visit,
} from './actions';
import { type App, startApp } from './harness';

let app: App;
let page: Page;
before(async () => {
  app = await startApp();
  await allowNotifications(app.context);
  page = await app.open();
});
after(() => app.close());

const see = (text: string, where = page) =>
  where.getByText(text, { exact: true }).locator('visible=true').first().waitFor();

async function signUp(email: string) {
  await press(page, "Let's Start");
  await answerQuestions(page);
  await press(page, 'Confirm');
  await page.getByText('Later').tap();
  await fillPassword(page, { email, password: 'secret1', repeated: 'secret1', submit: 'Sign up' });
  await see('Diary');
}

async function signOut() {
  await visit(page, app.url);
  for (const name of ['Profile', 'Account', 'Sign Out']) await page.getByText(name, { exact: true }).tap();
  await page.getByRole('button', { name: "Let's Start" }).waitFor();
}

/** Replaces an entry of the persisted state. Deletes it if there is no `value`. */
const store = (key: string, value?: object) =>
  page.evaluate(
    ([name, entry]) =>
      new Promise((resolve) => {
        const request = indexedDB.open('tolvek');
        request.onsuccess = () => {
          const transaction = request.result.transaction('root', 'readwrite');
          if (entry) transaction.objectStore('root').put(entry, name);
          else transaction.objectStore('root').delete(name);
          transaction.oncomplete = resolve;
          request.result.close();
        };
      }),
    [key, value] as const,
  );

test('adds a food only once if the response is lost, and never shows an empty diary when loading fails', async () => {
  await signUp('anna@example.com');
  await press(page, 'Add: Breakfast');
  await page.getByPlaceholder('Search anything').last().fill('Banana');
  await see('Banana');
  await beside(page, 'Add', 'Banana').tap();
  await app.loseResponse(page, /\/meals\/ingredients\//);
  await press(page, 'Confirm');
  await see('Some error happened');
  await press(page, 'Confirm');
  await page.getByRole('button', { name: 'Confirm' }).waitFor({ state: 'hidden' });
  await press(page, 'Back');
  await seeEaten(page, 89);

  await visit(page, `${app.url}/profile`);
  await store('daysForks');
  let refused = 0;
  await page.route(/\/api\/days\//, (route) => {
    refused += 1;
    return route.abort();
  });
  await visit(page, app.url);
  await see('Something went wrong');
  await seeEaten(page, 89);
  assert.equal(await page.getByRole('button', { name: 'Add: Breakfast' }).count(), 0);
  // The "Trackers" tab requests the day, too. If that request succeeded, the "Retry" button would disappear.
  while (refused < 2) await page.waitForTimeout(50);
  await page.unroute(/\/api\/days\//);
  await press(page, 'Retry');
  await see('89/576 Kcal');
});

test('shows and edits the latest version of a recipe or food that was changed in another tab', async () => {
  await visit(page, `${app.url}/discover/recipes`);
  await press(page, 'Create');
  await page.getByLabel('Name').fill('My soup');
  await press(page, 'Save');
  await page.getByRole('heading', { name: 'Recipe', exact: true, level: 1 }).waitFor();
  const other = await app.open(new URL(page.url()).pathname);
  await see('My soup', other);

  const edit = async (tab: Page) => {
    await press(tab, 'Edit');
    await tab.getByRole('dialog').getByRole('button', { name: 'Edit description' }).tap();
  };
  await edit(page);
  await page.getByLabel('Name').fill('My stew');
  await press(page, 'Save');
  await see('My stew', other);
  await edit(other);
  assert.equal(await other.getByLabel('Name').inputValue(), 'My stew');

  // Firestore doesn't report changes to the user's version of a catalogue food, so the form has to request it.
  for (const tab of [page, other]) {
    await visit(tab, `${app.url}/providers/me/products/mango`);
    await see('Mango', tab);
  }
  await press(page, 'Edit');
  await page.getByLabel('Name').fill('My mango');
  await press(page, 'Save');
  await see('My mango');
  await press(other, 'Edit');
  assert.equal(await other.getByLabel('Name').inputValue(), 'My mango');
  await other.close();
});

test('recovers from a broken state at the next start, and from a rejected token at the next request', async () => {
  await visit(page, `${app.url}/profile`);
  await store('mealsForks', { byId: { a: null }, allIds: ['a'], listItems: {}, states: {} });
  await visit(page);
  await see('Unexpected error');
  await visit(page);
  await see('Diary');

  await visit(page, app.url);
  await press(page, 'Add: Lunch');
  const token = { value: 'refused', expires: Date.now() / 1000 + 3600 };
  await page.evaluate((text) => localStorage.setItem('authorization:token', text), JSON.stringify(token));
  await page.getByPlaceholder('Search anything').last().fill('Papaya');
  await page.waitForFunction(() => !localStorage.getItem('authorization:token')?.includes('refused'));
  await press(page, 'Reload');
  await see('Papaya');
});

test('restores the reminders at the next sign-in, and shows another user no old data in any tab', async () => {
  const password = 'secret1';
  const other = await app.open();
  await seeEaten(other, 89);
  for (const name of ['Profile', 'Change goal']) await tapAtRest(other.getByText(name, { exact: true }));
  await see("What's your gender?", other);
  await visit(page, `${app.url}/reminders`);
  await page.getByRole('switch', { name: 'Dinner' }).tap();
  await page.getByText('You don’t have any custom reminders').waitFor();
  await signOut();
  await press(page, 'Sign In');
  await fillPassword(page, { email: 'anna@example.com', password, submit: 'Sign In' });
  await see('Diary');
  const readReminders = () => page.evaluate(() => localStorage.getItem('REMINDERS'));
  assert.match((await readReminders()) ?? '', /dinner/);

  await signOut();
  await signUp('bob@example.com');
  assert.equal(await readReminders(), null);
  for (const tab of [page, other]) await seeEaten(tab, 0);
});

test('returns to the intro on all devices when the account is deleted, even if the response is lost', async () => {
  const device = await app.openDevice();
  const other = await device.newPage();
  await other.goto(app.url);
  await press(other, 'Sign In');
  await fillPassword(other, { email: 'bob@example.com', password: 'secret1', submit: 'Sign In' });
  await see('Diary', other);
  await visit(page, app.url);
  for (const name of ['Profile', 'Account', 'Clear data', 'Delete account', 'Permanently remove'])
    await tapAtRest(page.getByText(name, { exact: true }));
  await app.loseResponse(page, '**/api/users/*');
  await press(page, 'Confirm');
  for (const tab of [page, other]) await tab.getByRole('button', { name: "Let's Start" }).waitFor();
  await device.close();
});
