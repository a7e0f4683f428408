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
  await signUpAnonymously(page);
});
after(async () => {
  await app.close();
  assert.deepEqual(app.failures, []);
});

const startNew = async (tab: string) => {
  await page.goto(`${app.url}/discover/${tab}`);
  await page.getByRole('button', { name: 'Add', exact: true }).first().click();
};
const seeTitle = (title: string) => page.getByRole('heading', { name: title, exact: true, level: 1 }).waitFor();

test('a food of one’s own is made, changed and removed', async () => {
  await startNew('products');
  await press(page, 'Save');
  await page.getByText('This field is required').waitFor();
  await press(page, '250');
  await press(page, 'Save');
  await seeTitle('Food');
  await page.getByText('250 calories food').waitFor();

  await press(page, 'Edit');
  await page.getByLabel('Name').fill('Granola');
  await press(page, 'Save');
  await page.getByText('Granola', { exact: true }).first().waitFor();

  await press(page, 'Edit');
  await press(page, 'Remove');
  await press(page, 'Confirm');
  await seeTitle('Discover');
  await press(page, 'Library');
  await page.getByText('There is nothing to show yet.').waitFor();
});

test('a plan takes in a meal, and the diary the plan', async () => {
  await startNew('plans');
  await page.getByLabel('Name').fill('My day');
  await press(page, 'Save');
  await seeTitle('Plan');
  await press(page, 'Edit meals'); // of the plan's page, then of the list of its meals
  await page.getByRole('button', { name: 'Edit meals' }).last().click();
  await beside(page, 'Add', 'Snack').click();
  await page.getByLabel('Select meal').selectOption({ label: 'Lunch' });
  await press(page, 'Confirm');
  await page.getByText('Information updated').waitFor();
  await page.goBack();
  await beside(page, 'Edit', 'Lunch').waitFor();
  await page.goBack();
  await press(page, 'Start');
  await press(page, 'Confirm');
  await seeTitle('Schedule');
  await page.getByText('My day', { exact: true }).last().waitFor();
});
