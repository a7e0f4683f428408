import assert from 'node:assert/strict';
import { test } from 'node:test';
import type { Page, Route } from 'playwright-core';
import { beside, chooseFood, openMeal, press, seeEaten, signUpAnonymously, visit } from './actions';
import { type App, startApp } from './harness';

const testApp = (name: string, run: (page: Page, app: App) => Promise<void>) =>
  test(name, async () => {
    const app = await startApp({ hasTouch: true, isMobile: true });
    try {
      const page = await app.open();
      await signUpAnonymously(page);
      await run(page, app);
    } finally {
      await app.close();
    }
  });

const see = (page: Page, text: string) => page.locator(`:text-is("${text}"):visible`).last();
const search = (page: Page, text: string) => page.getByPlaceholder('Search anything').last().fill(text);

async function confirm(page: Page) {
  await press(page, 'Confirm');
  await page.getByRole('button', { name: 'Confirm' }).waitFor({ state: 'hidden' });
}

/** Opens the popup that records the food of this page in a meal. */
async function trackIn(page: Page, meal: string) {
  await press(page, 'Track food');
  await page.waitForTimeout(500); // "Breakfast" is at the same position, so a quick tap would count as a double tap
  await see(page, meal).click();
}

const seeCount = (page: Page, count: string) =>
  page.locator(`[aria-live]:visible:has-text("${count}"):below(:text-is("Select portion"))`).first().waitFor();

testApp('adds a second portion to the first one, and removes the food with all portions', async (page) => {
  await openMeal(page, 'Breakfast');
  await search(page, 'Apple');
  await see(page, 'Apple').waitFor();
  const first = new Promise<Route>((hold) => void page.route(/\/meals\/ingredients\//, hold, { times: 1 }));
  await beside(page, 'Add', 'Apple').click();
  await seeCount(page, '1');
  await press(page, 'Confirm');
  await press(page, 'Close'); // before the first portion is saved
  await page.getByRole('dialog').waitFor({ state: 'hidden' });
  await beside(page, 'Add', 'Apple').click();
  await page.getByRole('button', { name: 'Confirm' }).click({ force: true }); // has to wait for the first portion
  assert.equal(await page.getByText('Select portion').count(), 0); // the preselected one depends on the first portion
  await (await first).continue();
  await confirm(page);
  await see(page, 'Apple').click();
  await press(page, 'Portion +0.25');
  await trackIn(page, 'Breakfast');
  await seeCount(page, '1.25');
  await confirm(page);
  await press(page, 'Back');
  await beside(page, 'Add', 'Apple').click();
  await page.getByRole('dialog').getByLabel('Select portion').selectOption('Piece (182g)');
  await confirm(page);
  await press(page, 'Back');
  await seeEaten(page, 264);

  await see(page, 'Apple').click();
  await trackIn(page, 'Breakfast');
  await page.getByRole('dialog').getByLabel('Select portion').selectOption('Piece (182g)');
  await confirm(page);
  await press(page, 'Back');
  await seeEaten(page, 358);

  await see(page, 'Apple').click();
  await trackIn(page, 'Breakfast');
  await press(page, 'Remove ingredient');
  await confirm(page);
  await press(page, 'Back');
  await seeEaten(page, 0);
  await see(page, 'Trackers').click();
  await page.getByRole('checkbox', { name: 'Breakfast', checked: false }).waitFor();
});

testApp('tracks a food from its page: as planned, corrected, or as another portion', async (page) => {
  const track = async (meal: string) => {
    await trackIn(page, meal);
    await confirm(page);
  };
  const increase = () => press(page, 'Portion +0.25');
  const openFromDiary = () => see(page, 'Apple').click();
  const seeTotal = async (calories: number) => {
    await press(page, 'Back');
    await seeEaten(page, calories);
  };
  await openMeal(page, 'Breakfast');
  await chooseFood(page, 'Apple');
  await confirm(page);
  await seeTotal(52);
  await see(page, 'Trackers').click();
  await page.getByRole('checkbox', { name: 'Breakfast' }).click(); // now it is only planned
  await see(page, 'Day').click();
  await seeEaten(page, 0);

  await openFromDiary();
  await track('Breakfast');
  await seeTotal(52);

  await openFromDiary();
  await track('Breakfast');
  await increase();
  await track('Breakfast'); // a second portion, and not a correction of the first one
  await seeTotal(169);

  await openFromDiary();
  for (let corrections = 0; corrections < 2; corrections++) {
    await increase();
    await track('Breakfast');
  }
  await seeTotal(195);

  await openFromDiary();
  await increase();
  await track('Lunch');
  await seeTotal(403);
  await openMeal(page, 'Breakfast');
  await search(page, 'Apple');
  await see(page, 'Apple').click();
  await increase();
  await track('Breakfast');
  await press(page, 'Back');
  await seeTotal(468);
});

testApp('creates a missing food from the search, and only once if the first response is lost', async (page) => {
  await see(page, 'Discover').click();
  await see(page, 'Foods').click();
  await search(page, 'Quorbo');
  await press(page, 'Create product');
  await page.getByLabel('Calories').fill('120');
  await page.getByLabel('Name').fill('Quorbo');
  await page.getByLabel('Proteins').tap();
  await page.keyboard.type('5');
  await page.evaluate(() => {
    const { fetch } = window;
    window.fetch = async (...args) => {
      const reply = await fetch(...args);
      if (args[1]?.method !== 'POST') return reply;
      window.fetch = fetch;
      throw new TypeError('Failed to fetch');
    };
  });
  await press(page, 'Save');
  await see(page, 'Some error happened').waitFor();
  await press(page, 'Save');
  await see(page, 'Food').waitFor();
  await see(page, '5g').waitFor();
  await press(page, 'Back');
  await see(page, 'Quorbo').waitFor();
  await see(page, 'Library').click();
  await see(page, 'Quorbo').click();
  await press(page, 'Edit');
  await page.waitForTimeout(500); // "Remove" is at the same position, so a quick tap would count as a double tap
  await press(page, 'Remove');
  await press(page, 'Confirm');
  await see(page, 'There is nothing to show yet.').waitFor();
});

testApp('adds a recipe and a food to a recipe inside a meal', async (page) => {
  await see(page, 'Discover').click();
  await see(page, 'Meals').click();
  await search(page, 'Pancakes and fruit');
  await see(page, 'Banana pancakes').waitFor();
  await see(page, 'Breakfast').click();
  await see(page, 'Banana pancakes').click();
  await press(page, 'Edit');
  await see(page, 'Edit ingredients').click();
  await press(page, 'Add');
  await page.getByRole('tab', { name: 'Recipes' }).click();
  await search(page, 'Hummus');
  await see(page, 'Hummus').waitFor();
  await page.locator('button[aria-label="Add"]:visible:below(:text-is("Library"))').first().click();
  await confirm(page);
  await visit(page);
  await page.getByRole('tab', { name: 'Foods' }).click();
  await search(page, 'Apple');
  await beside(page, 'Add', 'Apple').click();
  await confirm(page);
  await visit(page, page.url().replace('/products/add', ''));
  await see(page, 'Hummus').waitFor();
  await see(page, 'Apple').waitFor();
});

testApp('edits the plan of a day, also after starting it again, and counts its foods once', async (page, app) => {
  await openMeal(page, 'Breakfast');
  await chooseFood(page, 'Pear');
  await confirm(page);
  await press(page, 'Back');
  await see(page, 'Discover').click();
  await see(page, 'Days').click();
  await see(page, 'Balanced day').click();
  const start = async () => {
    await press(page, 'Start');
    const [reply] = await Promise.all([page.waitForResponse(/schedule\/plans/), confirm(page)]);
    return (await reply.json()).day;
  };
  const { id, plan } = await start();
  await visit(page, `${app.url}/days/${id}/children/plans/green-day/edit`);
  await see(page, 'Not found').waitFor();
  await visit(page, `${app.url}/days/${id}/children/plans/${plan.id}`);
  const again = await start();
  await visit(page, `${app.url}/days/${id}/children/plans/${again.plan.id}/edit`);
  await page.getByLabel('Name').waitFor();

  // The first food marks the snack as eaten, and the second one is already a part of it. But the user has eaten the pear
  // before starting the plan, so this is another one.
  await visit(page, app.url);
  for (const [food, meal] of [
    ['Apple', 'Snack'],
    ['Almonds', 'Snack'],
    ['Pear', 'Breakfast'],
  ] as const) {
    await see(page, food).click();
    await trackIn(page, meal);
    await confirm(page);
    await press(page, 'Back');
  }
  await visit(page, app.url);
  await seeEaten(page, 323);
});
