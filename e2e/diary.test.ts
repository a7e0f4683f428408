import assert from 'node:assert/strict';
import { test } from 'node:test';
import type { BrowserContextOptions, Page } from 'playwright-core';
import {
  beside,
  chooseFood,
  chooseRecipe,
  confirm,
  openMeal,
  press,
  seeEaten,
  signUpAnonymously,
  tapAtRest,
  visit,
} from './actions';
import { type App, startApp } from './harness';

const testApp = (name: string, options: BrowserContextOptions, run: (app: App) => Promise<void>) =>
  test(name, async () => {
    const app = await startApp(options);
    try {
      await run(app);
    } finally {
      await app.close();
    }
  });

async function editFood(page: Page, meal: string, name: string) {
  await page.getByText(meal, { exact: true }).first().tap();
  await press(page, 'Edit');
  await page.getByText('Edit ingredients').last().tap();
  await beside(page, 'Edit', name).tap();
  await page.getByText('Select portion').waitFor();
  await page.waitForTimeout(500); // the popup's plus is at the same position, so a quick tap would count as a double tap
}

async function removeFood(page: Page) {
  await page.getByText('Select portion').waitFor();
  await press(page, 'Remove ingredient');
  // The food's popup also has a "Confirm" button and may still be closing, so look for the button in the new popup.
  await tapAtRest(page.getByRole('dialog', { name: 'Confirm action' }).getByRole('button', { name: 'Confirm' }));
}

testApp('adds, edits and removes foods, and shows the changes in another tab', {}, async (app) => {
  const page = await app.open();
  await signUpAnonymously(page);

  await openMeal(page, 'Breakfast');
  await page.route(/\/meals\/ingredients\//, (route) => route.abort(), { times: 1 });
  await chooseFood(page, 'Banana');
  await press(page, 'Confirm');
  await page.getByText('Some error happened').first().waitFor();
  await confirm(page); // the popup stays open after an error, so try again
  // A tap selects the text of the last search, so that typing replaces it.
  await page.getByPlaceholder('Search anything').last().tap();
  await page.waitForFunction(() => getSelection()?.toString() === 'Banana');
  await page.keyboard.type('Apple');
  await page.getByText('Apple', { exact: true }).first().waitFor();
  await beside(page, 'Add', 'Apple').tap();
  await confirm(page);
  await press(page, 'Back');
  await seeEaten(page, 141);
  await Promise.all([page.waitForResponse(/\/api\/days\//), press(page, 'Reload')]);

  await openMeal(page, 'Lunch');
  await chooseRecipe(page, 'Red lentil soup');
  await confirm(page);
  await press(page, 'Back'); // leads from every tab to the diary
  await seeEaten(page, 443);

  const other = await app.open();
  await seeEaten(other, 443);

  // The other tab first can't load the changed meals. It only gets the new total, from its Firestore listener.
  await other.route(/\/api\/days\//, (route) => route.abort());
  await editFood(page, 'Breakfast', 'Banana');
  await press(page, 'Portion +0.25');
  await confirm(page);
  await beside(page, 'Edit', 'Apple').tap();
  await removeFood(page);
  await seeEaten(other, 414);
  await other.unroute(/\/api\/days\//);
  await other.getByText('111/576 Kcal').waitFor();

  await visit(page, new URL('/', page.url()).href);
  await seeEaten(page, 414);
  await editFood(page, 'Lunch', 'Red lentil soup');
  await removeFood(page);
  await page.getByText('There is nothing to show').last().waitFor();
  await press(page, 'Back');
  await press(page, 'Back');
  await seeEaten(page, 111);
});

testApp('starts a new day at midnight, even after 23 hours', { timezoneId: 'America/Los_Angeles' }, async (app) => {
  const page = await app.context.newPage();
  await page.clock.install({ time: new Date('2026-03-07T21:00:00-08:00') });
  await page.goto(app.url);
  await signUpAnonymously(page);
  const dates: string[] = [];
  page.on('request', (request) => {
    const [, date] = /\/days\/(\d+)\/meals/.exec(request.url()) ?? [];
    if (date) dates.push(new Date(Number(date) * 1000).toISOString());
  });
  const addBanana = async () => {
    await openMeal(page, 'Lunch');
    await chooseFood(page, 'Banana');
    await confirm(page);
    await press(page, 'Back');
    await seeEaten(page, 89);
  };
  const waitUntil = async (time: string) => {
    await page.clock.fastForward(new Date(time).getTime() - (await page.evaluate(() => Date.now())));
    await seeEaten(page, 0);
  };

  await addBanana();
  await waitUntil('2026-03-08T00:00:01-08:00');
  await addBanana();
  await page.getByRole('tab', { name: 'Trackers' }).first().tap();
  await page.getByText('01:00 PM').waitFor();
  await page.getByRole('tab', { name: 'Day' }).first().tap();
  await waitUntil('2026-03-09T00:00:01-07:00');
  await addBanana();
  assert.deepEqual(dates, ['2026-03-07T00:00:00.000Z', '2026-03-08T00:00:00.000Z', '2026-03-09T00:00:00.000Z']);

  await openMeal(page, 'Dinner'); // leave this screen open overnight
  await page.clock.fastForward('24:00:00');
  await page.evaluate(() => document.dispatchEvent(new Event('visibilitychange')));
  await seeEaten(page, 0);

  // The computer sleeps overnight, and the browser doesn't report that it has woken up.
  await addBanana();
  await openMeal(page, 'Dinner');
  await page.clock.setSystemTime((await page.evaluate(() => Date.now())) + 86_400_000);
  await seeEaten(page, 0);
});
