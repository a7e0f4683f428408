import assert from 'node:assert/strict';
import { after, before, test } from 'node:test';
import type { Page } from 'playwright-core';
import { allowNotifications, press, signUpAnonymously } from './actions';
import { type App, startApp } from './harness';

let app: App;
let page: Page;
before(async () => {
  app = await startApp();
  await allowNotifications(app.context);
  page = await app.open();
  await signUpAnonymously(page);
});
after(() => app.close());

/** Returns each stored reminder as a string: its group, hour, weekdays (1 to 7), and whether it is on. */
const getReminders = () =>
  page.evaluate(() =>
    JSON.parse(localStorage.getItem('REMINDERS') ?? '[]').map(
      ({ group, time, days, enabled }: { group: string; time: number; days: number[]; enabled: boolean }) =>
        `${group} ${time / 3600} ${days.join('')} ${enabled}`,
    ),
  );

test('turns on the reminder of a meal, and adds, turns off, edits and removes a custom one', async () => {
  await page.goto(`${app.url}/reminders`);
  await page.getByRole('switch', { name: 'Dinner' }).tap();
  await page.getByText('You don’t have any custom reminders').tap();
  await page.locator('input[type=time]').fill('19:30', { force: true });
  for (const day of ['Monday', 'Wednesday', 'Friday']) await page.getByText(day, { exact: true }).tap();
  await press(page, 'Save');
  await page.getByText('You should select a one weekday at least').waitFor();
  await page.getByText('Tuesday', { exact: true }).tap();
  await press(page, 'Save');

  await page.getByRole('switch', { name: '07:30 PM, Tue' }).tap();
  await page.getByText('07:30 PM').tap();
  await page.getByText('Monday', { exact: true }).tap();
  await press(page, 'Save');
  await page.getByText('Mon/Tue').waitFor();
  const meals = ['lunch 13 1234567 true', 'dinner 18 1234567 true'];
  assert.deepEqual(await getReminders(), [...meals, 'custom 19.5 12 false']);

  await page.getByText('07:30 PM').tap();
  await press(page, 'Remove');
  await press(page, 'Confirm');
  await page.getByText('You don’t have any custom reminders').waitFor();
  assert.deepEqual(await getReminders(), meals);
});
