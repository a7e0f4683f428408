import assert from 'node:assert/strict';
import { after, before, test } from 'node:test';
import type { Locator, Page } from 'playwright-core';
import { beside, press, seeEaten, signUpAnonymously } from './actions';
import { type App, startApp } from './harness';

let app: App;
let page: Page;
before(async () => {
  app = await startApp({ isMobile: false });
  // The tests also tap, and a browser with an emulated touchscreen has no mouse. Let the app find one.
  await app.context.addInitScript(() => {
    const { matchMedia } = window;
    window.matchMedia = (query) => matchMedia(query === '(hover: hover)' ? 'all' : query);
  });
  page = await app.open();
  await signUpAnonymously(page);
});
after(() => app.close());

const key = async (target: Locator, name: 'Enter' | 'Space') => {
  await target.focus();
  await page.keyboard.press(name);
};
const dialog = (name: string) => page.getByRole('dialog', { name, exact: true });
const isFocused = (target: Locator) => target.evaluate((element) => element === document.activeElement);
const seeFocus = (target: Locator) => target.and(page.locator(':focus')).waitFor();

test('opens links, popups and tabs by keyboard, and restores the focus when a popup or screen closes', async () => {
  await key(page.getByRole('button', { name: 'Add', exact: true }).last(), 'Enter');
  await key(dialog('Select meal').getByRole('button', { name: 'Lunch' }), 'Space');
  await dialog('Select meal').waitFor({ state: 'detached' }); // until then it traps the focus
  const food = page.getByRole('link', { name: /Almonds/ });
  await key(food, 'Enter');
  await seeFocus(page.getByRole('heading', { name: 'Food', level: 1 }));
  await page.goBack();
  await seeFocus(food);

  const add = beside(page, 'Add', 'Almonds');
  await key(add, 'Enter');
  await key(dialog('Almonds').getByRole('button', { name: 'Custom portion' }), 'Enter');
  await page.getByLabel('Portion (g)').fill('40');
  await key(dialog('Custom portion').getByRole('button', { name: 'Confirm' }), 'Enter');
  await dialog('Custom portion').waitFor({ state: 'detached' });
  await page.keyboard.press('Enter'); // must not press the focused "Add" again, which would reset the portion
  await key(dialog('Almonds').getByRole('button', { name: 'Confirm' }), 'Enter');
  await dialog('Almonds').waitFor({ state: 'detached' });
  assert.ok(await isFocused(add));

  await page.keyboard.press('Enter');
  await dialog('Almonds').waitFor();
  await page.keyboard.press('Enter'); // ignored as the second one of a double press
  await page.waitForTimeout(600);
  await page.keyboard.press('Enter'); // confirms the popup, because none of its controls has the focus
  await dialog('Almonds').waitFor({ state: 'detached' });

  await page.getByRole('tab', { name: 'Foods' }).focus();
  await page.keyboard.press('ArrowRight');
  await page.keyboard.press('Space');
  await page.getByRole('tab', { name: 'Recipes', selected: true }).waitFor();
  await press(page, 'Back');
  await seeEaten(page, 463); // twice 40 g of almonds
});

test('keeps the keyboard focus out of the inactive pages beside the current one', async () => {
  await page.getByText('01:00 PM').waitFor({ state: 'attached' });
  await page.getByRole('tab', { name: 'Day' }).focus();
  const places = new Set<number>();
  while (!(await isFocused(page.getByRole('tab', { name: 'Profile' })))) {
    await page.keyboard.press('Tab');
    places.add(
      await page.evaluate(() => Math.floor(document.activeElement!.getBoundingClientRect().left / innerWidth)),
    );
  }
  assert.deepEqual([...places], [0]);
});

test('blocks taps on the page while one popup replaces another', async () => {
  await key(page.getByRole('link', { name: 'Lunch' }), 'Enter');
  await press(page, 'Edit');
  await dialog('Edit meal').getByRole('button', { name: 'Edit ingredients' }).tap();
  await beside(page, 'Edit', 'Almonds').tap();
  await press(page, 'Remove ingredient');
  const question = page.getByText('Confirm action');
  // Until the second popup is visible, keep tapping where the page has its back button. The page must not go back.
  for (let tries = 0; tries < 100 && !(await question.isVisible()); tries++) await page.touchscreen.tap(25, 25);
  await question.waitFor();
  await page.getByRole('heading', { name: 'Ingredients', level: 1 }).waitFor();
});

test('turns the days of a diet by dragging with the mouse, without opening the dragged card', async () => {
  const diet = await app.open('/providers/me/diets/build-muscle');
  const card = diet.getByText('Strong day');
  await card.hover();
  const { y } = (await card.boundingBox())!;
  await diet.mouse.down();
  await diet.mouse.move(0, y, { steps: 10 });
  await diet.mouse.up();
  await diet.getByText('Plant power').waitFor();
  await diet.getByRole('heading', { name: 'Diet', level: 1 }).waitFor();
});

test('opens a link in a new tab if the user holds Ctrl', async () => {
  const list = await app.open('/discover/diets');
  const link = list.getByRole('link', { name: /Build muscle/ }).first();
  const tab = app.context.waitForEvent('page');
  await link.click({ modifiers: ['ControlOrMeta'] });
  await tab;
  await list.getByRole('heading', { name: 'Discover', level: 1 }).waitFor();
  await link.click();
  await list.getByRole('heading', { name: 'Diet', level: 1 }).waitFor();
});
