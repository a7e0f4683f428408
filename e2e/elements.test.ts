import assert from 'node:assert/strict';
import { after, before, test } from 'node:test';
import type { Page } from 'playwright-core';
import { beside, forgetState, press, signUpAnonymously, tapAtRest, visit } from './actions';
import { type App, startApp } from './harness';

let app: App;
let page: Page;
before(async () => {
  app = await startApp();
  page = await app.open();
  await signUpAnonymously(page);
});
after(() => app.close());

const startNew = async (tab: string) => {
  await visit(page, `${app.url}/discover/${tab}`);
  await press(page, 'Create');
};
const seeTitle = (title: string) => page.getByRole('heading', { name: title, exact: true, level: 1 }).waitFor();
const see = (text: string) => page.getByText(text, { exact: true }).locator('visible=true').first().waitFor();
/** Chooses an action in the popup of the header's edit button. */
const edit = async (action: string) => {
  await press(page, 'Edit');
  await page.getByRole('dialog').getByRole('button', { name: action }).tap();
};

test('creates, edits and removes a food, and shows "Not found" at its address afterwards', async () => {
  await startNew('products');
  await press(page, 'Save');
  await page.getByText('This field is required').waitFor();
  await press(page, '250');
  await page.getByLabel('Description').tap();
  await page.keyboard.insertText('Oats. '.repeat(400));
  await press(page, 'Save');
  await page.getByText('Value should have length less than 2048 (or equal) characters').waitFor();
  await page.getByLabel('Description').fill('');
  await press(page, 'Save');
  await seeTitle('Food');
  await page.getByText('250 calories food').waitFor();
  const address = page.url();

  await press(page, 'Edit');
  await press(page, '300');
  assert.equal(await page.getByLabel('Name').inputValue(), '300 calories food');
  await page.getByLabel('Name').fill('Granola');
  await press(page, 'Save');
  await page.getByText('Granola', { exact: true }).first().waitFor();

  await press(page, 'Edit');
  await page.waitForTimeout(500); // "Remove" is at the same position, so a quick tap would count as a double tap
  await press(page, 'Remove');
  await press(page, 'Confirm');
  await seeTitle('Discover');
  await press(page, 'Library');
  await page.getByText('There is nothing to show yet.').waitFor();
  for (const gone of [address, `${address}/edit`]) {
    await visit(page, gone);
    await see('Not found');
  }
});

test('adds a meal to a plan, and the plan to the diary', async () => {
  await startNew('plans');
  await page.getByLabel('Name').fill('My day');
  await press(page, 'Save');
  await seeTitle('Plan');
  await press(page, 'Edit meals'); // opens the list of meals, which has a button with the same name
  await page.getByRole('button', { name: 'Edit meals' }).last().tap();
  await beside(page, 'Add', 'Snack').tap();
  await page.getByLabel('Select meal').selectOption({ label: 'Lunch' });
  await press(page, 'Confirm');
  await page.getByText('Information updated').waitFor();
  await page.getByRole('dialog').waitFor({ state: 'detached' }); // until then, going back would only close the popup
  await page.waitForFunction(() => !history.state?.isLayer);
  await page.goBack();
  await beside(page, 'Edit', 'Lunch').waitFor();
  await page.goBack();
  await press(page, 'Start');
  await press(page, 'Confirm');
  await seeTitle('Schedule');
  await page.getByText('History for Today').waitFor();

  // Select a date without food, and start a plan on it.
  await page
    .getByRole('button', { name: new Date().getUTCDate() === 1 ? / 02$/ : / 01$/ })
    .first()
    .tap();
  await page.getByText('The day is empty').waitFor();
  await page.getByRole('link', { name: 'Plant power' }).tap();
  await press(page, 'Start');
  await press(page, 'Confirm');
  await page.getByText('History for Today').waitFor();
});

test('keeps the form when the picture fails to upload, and creates no second meal on the next attempt', async () => {
  const made: string[] = [];
  page.on('request', (request) => {
    if (request.method() === 'POST' && request.url().endsWith('/api/meals')) made.push(request.url());
  });
  await startNew('meals');
  await page.getByLabel('Name').fill('Soup night');
  await page.getByLabel('Meal').selectOption({ label: 'Dinner' });
  const chooser = page.waitForEvent('filechooser');
  await page.getByText('Upload new image').tap();
  await (await chooser).setFiles('assets/icon.png');

  await page.route('**/api/meals/*/upload*', (route) => route.abort());
  await press(page, 'Save');
  await page.getByText('Some error happened').waitFor();
  await page.unroute('**/api/meals/*/upload*');
  assert.equal(await page.getByLabel('Name').inputValue(), 'Soup night');
  const { x, y } = (await page.getByRole('button', { name: 'Save' }).boundingBox())!;
  for (let taps = 0; taps < 2; taps++) await page.touchscreen.tap(x + 5, y + 5);
  await seeTitle('Meal');
  assert.equal(made.length, 1);
});

test('updates a plan when a food in it changes, and restores the original when the user removes the plan', async () => {
  await visit(page, `${app.url}/discover/plans`);
  await page.getByText('Plant power').first().tap();
  await seeTitle('Plan');
  await see('2341');
  await page.getByText('Orange', { exact: true }).first().tap();
  await seeTitle('Food');
  await press(page, 'Edit');
  await page.getByRole('textbox', { name: 'Calories' }).fill('999');
  await press(page, 'Save');
  await see('1399'); // calories of the orange in the plan
  await page.goBack();
  await see('3674'); // calories of the whole plan

  await edit('Edit description');
  await page.getByLabel('Name').fill('My own day');
  await press(page, 'Save');
  await see('My own day');
  await edit('Edit description');
  await page.getByLabel('Name').waitFor();

  // Delay the user's fork, so that the catalogue's plan arrives first, from Firestore. The form must wait for the fork,
  // which has the new name.
  const other = await app.context.newPage();
  await forgetState(other);
  await other.route('**/api/plans/plant-power?*', async (route) => {
    await other.waitForTimeout(1000);
    await route.continue();
  });
  await other.goto(page.url());
  await other.getByLabel('Name').waitFor();
  assert.equal(await other.getByLabel('Name').inputValue(), 'My own day');
  await other.close();

  // Removing the user's version brings back the catalogue's plan.
  await press(page, 'Remove');
  await press(page, 'Confirm');
  await seeTitle('Discover');
  await page.getByText('Plant power').first().tap();
  await seeTitle('Plan');
  await see('Plant power');
});

test('shows a changed food in earlier search results, and the best results of the next search', async () => {
  await visit(page, `${app.url}/discover/products`);
  const search = page.getByPlaceholder('Search anything');
  await search.fill('bread');
  const first = page.getByText('White bread', { exact: true });
  await first.waitFor();
  await page.mouse.move(200, 500);
  await page.mouse.wheel(0, 2000);
  await page.getByText('Naan', { exact: true }).waitFor(); // scrolling has added more results
  await first.tap();
  await seeTitle('Food');
  await press(page, 'Edit');
  await page.getByRole('textbox', { name: 'Calories' }).fill('998');
  await press(page, 'Save');
  await see('998');
  await page.goBack();
  await see('998 cal');

  // The short list of one search must not request the second page of the next search before the first has arrived.
  await search.fill('millet');
  await see('Millet porridge');
  await search.fill('white');
  await see('White wine');
});

test('updates a food on the first page of search results after the next page has loaded', async () => {
  await startNew('products');
  await press(page, '250');
  await page.getByLabel('Name').fill('My bread');
  await press(page, 'Save');
  await seeTitle('Food');
  const address = page.url();
  await visit(page, `${app.url}/discover/products`);
  await page.getByPlaceholder('Search anything').fill('bread');
  await see('My bread');
  await page.mouse.move(200, 500);
  await page.mouse.wheel(0, 2000);
  await see('Pita bread'); // the first food of the next page

  const other = await app.context.newPage();
  await other.goto(`${address}/edit`);
  await other.getByRole('textbox', { name: 'Calories' }).fill('251');
  await press(other, 'Save');
  await see('251 cal');
  await other.close();
});

test('stays on the current screen if the user has left the form before the plan is saved', async () => {
  await startNew('plans');
  await page.getByLabel('Name').fill('Late');
  const reply = page.waitForResponse((response) => response.request().method() === 'POST');
  await page.route('**/api/plans', async (route) => {
    await page.waitForTimeout(800);
    await route.continue();
  });
  await press(page, 'Save');
  await page.goBack();
  await (await reply).finished();
  await page.waitForTimeout(300);
  assert.match(page.url(), /discover\/plans$/);
  await press(page, 'Library');
  await see('Late');
});

test('empties the open library when the user resets the account', async () => {
  for (const name of ['Profile', 'Account', 'Clear data', 'Reset account'])
    await tapAtRest(page.getByText(name, { exact: true }).locator('visible=true').last());
  await press(page, 'Confirm');
  await see('Your account was cleared');
  await page.getByText('Discover', { exact: true }).last().tap();
  await see('There is nothing to show yet.');
});
