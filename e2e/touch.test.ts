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

test('the intro is turned by hand to its last slide, and stays in its place', async () => {
  const start = page.getByRole('button', { name: "Let's Start" });
  await start.click({ trial: true }); // nothing covers the slides any more
  for (const title of ['Welcome to Tolvek!', 'Diets, plans, recipes', 'Calorie counter']) {
    await page.getByText(title, { exact: true }).waitFor();
    await swipe(page, [330, 400], [60, 400]);
  }
  await page.getByText('Track your goals', { exact: true }).waitFor();
  assert.equal((await start.boundingBox())?.x, 78);
});

test('a finger reaches the start on a phone that lies on its side', async () => {
  await page.setViewportSize({ width: 844, height: 340 });
  await swipe(page, [420, 320], [420, 20]);
  const start = await page.getByRole('button', { name: "Let's Start" }).boundingBox();
  assert.ok(start && start.y + start.height < 340);
  await page.setViewportSize({ width: 390, height: 844 });
});

test('the way back leads a newcomer from the last pages to the goal, which follows a corrected body', async () => {
  await press(page, "Let's Start");
  await answerQuestions(page);
  await press(page, 'Confirm');
  await press(page, 'Later');
  await page.getByText('Continue with password').waitFor();
  for (const seen of ['Later', 'Your daily goal is']) {
    await page.goBack();
    await page.getByText(seen).waitFor();
    await page.waitForTimeout(300); // nobody goes on sooner
  }
  const goal = page.getByRole('heading', { name: /^\d+$/ });
  const suggested = await goal.textContent();
  // Who only looks at the other ways to set it has set nothing.
  for (const name of ['Date', 'Ratio', 'Back', 'Back', 'Back']) await press(page, name);
  await page.getByLabel('Current weight').fill('90');
  for (let pages = 0; pages < 3; pages++) await press(page, 'Next');
  await page.getByText('Your daily goal is').waitFor();
  assert.notEqual(await goal.textContent(), suggested);
  await press(page, 'Close');
  await signUpAnonymously(page);
});

test('the way back closes what is in front, and leaves the page as it is', async () => {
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

test('the way back leads through the questions, and from the first one out', async () => {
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
    await page.waitForTimeout(300); // nobody goes on sooner
  }
});

test('a row of cards is moved to its end, and the tab stays', async () => {
  await page.getByText('Discover', { exact: true }).tap();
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

test('tabs keep what was chosen and moved on them while another screen covers them', async () => {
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
  await page.waitForFunction(([card, x]) => card.getBoundingClientRect().x === x, [movedCard, x] as const);
});

test("a diet's days are dragged into another order", async () => {
  await page.getByText('Easy week').first().tap();
  await page.getByText('Daily average').waitFor();
  await press(page, 'Edit');
  await page.getByText('Edit plans').last().tap();
  await page.getByRole('button', { name: 'Edit', exact: true }).first().tap();
  const handle = page.getByRole('button', { name: 'Day 1' }).last();
  await handle.click({ trial: true }); // the popup has come to rest
  const { x, y } = (await handle.boundingBox())!;
  await swipe(page, [x + 10, y + 10], [x + 10, y + 125], 500);
  await page.getByRole('dialog').getByText(/^Day /).first().and(page.getByText('Day 2')).waitFor(); // it is let go
  const change = page.waitForRequest((request) => request.method() === 'PUT');
  await press(page, 'Confirm');
  assert.equal((await change).postDataJSON().day, 3);
});

test('the end of a name chooses that meal, also where there are six', async () => {
  await visit(page, `${app.url}/discover/plans`);
  await page.getByText('Plant power').first().tap();
  await press(page, 'Start');
  await press(page, 'Confirm');
  await page.getByText('History for Today').waitFor();
  await visit(page, app.url);
  await page.getByRole('button', { name: 'Add', exact: true }).last().tap();
  const name = page.getByRole('dialog', { name: 'Select meal' }).getByText('Breakfast');
  await name.click({ trial: true }); // the popup has come to rest
  const { x, y, width } = (await name.boundingBox())!;
  await page.touchscreen.tap(x + width - 3, y + 10);
  await page.waitForURL(/meals\/breakfast/);
});
