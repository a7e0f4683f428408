import assert from 'node:assert/strict';
import { after, before, test } from 'node:test';
import type { Page } from 'playwright-core';
import { answerQuestions, press, signUpAnonymously, swipe, tapAtRest, visit } from './actions';
import { type App, startApp } from './harness';

let app: App;
let page: Page;
before(async () => {
  app = await startApp();
  page = await app.open();
});
after(() => app.close());

test('turns the slides of the intro by swiping, and keeps the rest of the screen in place', async () => {
  const start = page.getByRole('button', { name: "Let's Start" });
  await start.click({ trial: true }); // wait until the splash screen is gone
  for (const title of ['Welcome to Tolvek!', 'Diets, plans, recipes', 'Calorie counter']) {
    await page.getByText(title, { exact: true }).waitFor();
    await swipe(page, [330, 400], [60, 400]);
  }
  await page.getByText('Track your goals', { exact: true }).waitFor();
  assert.equal((await start.boundingBox())?.x, 78);
});

test('scrolls to the start button on a phone in landscape orientation', async () => {
  await page.setViewportSize({ width: 844, height: 340 });
  await swipe(page, [420, 320], [420, 20]);
  const start = await page.getByRole('button', { name: "Let's Start" }).boundingBox();
  assert.ok(start && start.y + start.height < 340);
  await page.setViewportSize({ width: 390, height: 844 });
});

test('goes back from the sign-up to the goal, and recalculates it when the user corrects an answer', async () => {
  await press(page, "Let's Start");
  await answerQuestions(page);
  await press(page, 'Confirm');
  await press(page, 'Later');
  await page.getByText('Continue with password').waitFor();
  for (const seen of ['Later', 'Your daily goal is']) {
    await page.goBack();
    await page.getByText(seen).waitFor();
    // The app must first add a history entry, or the next step back would leave the quiz. Users don't tap that quickly.
    await page.waitForTimeout(300);
  }
  const goal = page.getByRole('heading', { name: /^\d+$/ });
  const suggested = await goal.textContent();
  // Switch to "Date" mode and back, but don't change the goal. A new weight must still update it.
  for (const name of ['Date', 'Ratio', 'Back', 'Back', 'Back']) await press(page, name);
  await page.getByLabel('Current weight').fill('90');
  for (let pages = 0; pages < 3; pages++) await press(page, 'Next');
  await page.getByText('Your daily goal is').waitFor();
  assert.notEqual(await goal.textContent(), suggested);
  await press(page, 'Close');
  await signUpAnonymously(page);
});

test('shows toasts above the tab bar, where they catch no taps on it', async () => {
  await page.getByText('Target calories').first().tap();
  const toast = page.getByRole('alert');
  const add = page.getByRole('button', { name: 'Add', exact: true }).last();
  await page.waitForFunction(
    ([above, below]) => above!.getBoundingClientRect().bottom < below!.getBoundingClientRect().top,
    [await toast.elementHandle(), await add.elementHandle()],
  );
  const wasCovered = add.evaluate(async (button) => {
    const { left, top, width, height } = button.getBoundingClientRect();
    while (document.querySelector('[role=alert]')) {
      if (!button.contains(document.elementFromPoint(left + width / 2, top + height / 2))) return true;
      await new Promise(requestAnimationFrame);
    }
    return false;
  });
  await toast.getByRole('button', { name: 'Close' }).tap();
  assert.equal(await wasCovered, false);
});

test('closes an open popup with the back button, and stays on the same screen', async () => {
  const add = page.getByRole('button', { name: 'Add', exact: true }).last();
  const question = page.getByRole('dialog', { name: 'Select meal' });
  await add.tap();
  await question.waitFor();
  await page.goBack();
  await question.waitFor({ state: 'hidden' });
  await page.getByText('Target calories').waitFor();

  await add.tap();
  await question.getByText('Lunch').tap();
  await page.getByPlaceholder('Search anything').waitFor();
  await page.goBack();
  await page.getByText('Target calories').waitFor();
});

test('goes back through the questions of the quiz, and leaves it from the first one', async () => {
  await page.getByText('Profile', { exact: true }).tap();
  await press(page, 'Change goal');
  for (const question of ["What's your gender?", 'Select your goal']) {
    await page.getByText(question).waitFor();
    await press(page, 'Next');
  }
  await page.getByText('What is your date of birth').waitFor();
  for (const question of ['Select your goal', "What's your gender?", 'Settings']) {
    await page.goBack();
    await page.getByText(question, { exact: true }).waitFor();
    // The app must first add a history entry, or the next step back would leave the quiz. Users don't tap that quickly.
    await page.waitForTimeout(300);
  }
});

test('scrolls a row of cards to its end without changing the tab', async () => {
  await page.getByText('Discover', { exact: true }).tap();
  await page.getByText('Easy week').nth(1).waitFor(); // the second row, which can load before the first
  const last = page.getByText('Easy week').first();
  const isSeen = async () => {
    const { x, width } = (await last.boundingBox())!;
    return x + width < 390;
  };
  const { y } = (await last.boundingBox())!;
  for (let i = 0; i < 10 && !(await isSeen()); i++) await swipe(page, [330, y], [40, y]);
  assert.ok(await isSeen(), 'the last card cannot be reached');
  assert.match(page.url(), /discover\/diets$/);
});

test('keeps the selection and scroll position of each tab while another screen covers them', async () => {
  const open = (name: string) => tapAtRest(page.getByRole('tab', { name, exact: true }));
  const movedCard = (await page.getByText('Easy week').first().elementHandle())!;
  const { x } = (await movedCard.boundingBox())!;
  await open('Days');
  await press(page, 'Library');
  await open('Foods');
  await tapAtRest(page.getByText('Bread', { exact: true }));
  await page.getByRole('heading', { name: 'Category' }).waitFor();
  await page.goBack();
  await open('Days');
  await page.getByRole('button', { name: 'Library', pressed: true }).waitFor();
  await open('Diets');
  await open('Assistant');
  await page.getByPlaceholder('Write a question').waitFor();
  await page.goBack();
  await page.waitForFunction(([card, x]) => card.getBoundingClientRect().x === x, [movedCard, x] as const);
});

test('reorders the days of a diet by dragging', async () => {
  await page.getByText('Easy week').first().tap();
  await page.getByText('Daily average').waitFor();
  await press(page, 'Edit');
  await page.getByText('Edit plans').last().tap();
  await page.getByRole('button', { name: 'Edit', exact: true }).first().tap();
  const handle = page.getByRole('button', { name: 'Day 1' }).last();
  await handle.click({ trial: true }); // wait until the popup has stopped moving
  const { x, y } = (await handle.boundingBox())!;
  await swipe(page, [x + 10, y + 10], [x + 10, y + 125], 500);
  await page.getByRole('dialog').getByText(/^Day /).first().and(page.getByText('Day 2')).waitFor(); // day 1 has moved
  const change = page.waitForRequest((request) => request.method() === 'PUT');
  await press(page, 'Confirm');
  assert.equal((await change).postDataJSON().day, 3);
});

test('selects the right meal by a tap on the end of its name, even if there are six', async () => {
  await visit(page, `${app.url}/discover/plans`);
  await page.getByText('Plant power').first().tap();
  await press(page, 'Start');
  await press(page, 'Confirm');
  await page.getByText('History for Today').waitFor();
  await visit(page, app.url);
  await page.getByRole('button', { name: 'Add', exact: true }).last().tap();
  const name = page.getByRole('dialog', { name: 'Select meal' }).getByText('Breakfast');
  await name.click({ trial: true }); // wait until the popup has stopped moving
  const { x, y, width } = (await name.boundingBox())!;
  await page.touchscreen.tap(x + width - 3, y + 10);
  await page.waitForURL(/meals\/breakfast/);
});
