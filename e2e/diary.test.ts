import assert from 'node:assert/strict';
import { after, before, test } from 'node:test';
import type { Page } from 'playwright-core';
import { beside, press, signUpAnonymously } from './actions';
import { startApp } from './harness';

let app: Awaited<ReturnType<typeof startApp>>;
let page: Page;
before(async () => {
  app = await startApp();
  page = await app.open();
  page.setDefaultTimeout(15_000);
});
after(async () => {
  await app.close();
  assert.deepEqual(app.failures, []);
});

/** Looks for a food in the list that is open, and puts its usual portion into the meal. */
async function addFood(name: string) {
  await page.getByPlaceholder('Search anything').last().fill(name);
  await page.getByText(name, { exact: true }).first().waitFor();
  await beside(page, 'Add', name).click();
  await press(page, 'Confirm');
  await page.getByRole('button', { name: 'Confirm' }).waitFor({ state: 'hidden' });
}

const seeEaten = (on: Page, calories: number) =>
  on.locator(`:text-is("${calories}"):above(:text-is("Eaten"))`).first().waitFor({ timeout: 15_000 });

test('a breakfast is recorded, corrected and seen in another tab', async () => {
  await signUpAnonymously(page);
  await page.getByRole('button', { name: 'Add', exact: true }).last().click();
  await page.getByText('Breakfast', { exact: true }).last().click();
  await addFood('Banana');
  await addFood('Apple');
  await page.goBack();
  await seeEaten(page, 167);
  await Promise.all([page.waitForResponse(/\/api\/days\//), press(page, 'Reload')]);

  const other = await app.open();
  await seeEaten(other, 167);

  await page.getByText('Breakfast', { exact: true }).first().click();
  await press(page, 'Edit');
  await page.getByText('Edit ingredients').last().click();
  await beside(page, 'Edit', 'Banana').click();
  await page.getByText('Select portion').waitFor();
  await page.getByRole('button', { name: 'Add', exact: true }).last().click(); // a quarter more
  await press(page, 'Confirm');
  await beside(page, 'Edit', 'Apple').click();
  await page.getByText('Select portion').waitFor();
  await page.getByRole('button', { name: 'Remove', exact: true }).last().click();
  await page.getByText('Select portion').waitFor({ state: 'hidden' });
  await press(page, 'Confirm');
  await seeEaten(other, 131);
  await other.getByText('131/576 Kcal').waitFor();

  await page.goto(new URL('/', page.url()).href);
  await seeEaten(page, 131);
});

test('a meal whose last food was taken out can be filled again', async () => {
  await page.getByText('Breakfast', { exact: true }).first().click();
  await press(page, 'Edit');
  await page.getByText('Edit ingredients').last().click();
  await beside(page, 'Edit', 'Banana').click();
  await page.getByRole('button', { name: 'Remove', exact: true }).last().click();
  await page.getByText('Select portion').waitFor({ state: 'hidden' });
  await press(page, 'Confirm');
  await press(page, 'Edit ingredients'); // offered in the place of the foods
  await addFood('Apple');
  await page.goto(new URL('/', page.url()).href);
  await seeEaten(page, 62);
});
