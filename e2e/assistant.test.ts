import assert from 'node:assert/strict';
import { after, before, test } from 'node:test';
import type { Page } from 'playwright-core';
import { press, signUpAnonymously, tapAtRest, visit } from './actions';
import { type App, startApp } from './harness';

let app: App;
let page: Page;
before(async () => {
  app = await startApp();
  page = await app.open();
  await signUpAnonymously(page);
});
after(() => app.close());

test('answers questions, sends a failed question again, and keeps the chat in the history', async () => {
  await page.getByRole('tab', { name: 'Assistant' }).tap();
  await page.getByText('What are the best dietary choices for weight loss?').tap();
  await page.getByText('A small deficit works best').waitFor();

  const chats = '**/api/chats/**';
  await page.route(chats, (route) => route.abort());
  await page.getByPlaceholder('Write a question').fill('What has protein?');
  await press(page, 'Confirm');
  await page.getByText('Some error happened').last().waitFor();
  await page.unroute(chats);
  await press(page, 'Confirm');
  await page.getByText('Good sources of protein').waitFor();
  assert.equal(await page.getByText('What has protein?').count(), 1);

  await page.route(chats, (route) => route.abort());
  const field = page.getByPlaceholder('Write a question');
  await field.fill('And for dinner?');
  await field.press('Enter');
  await page.getByText('Some error happened').last().waitFor();
  await page.locator('textarea:focus').waitFor();
  await page.unroute(chats);
  await press(page, 'Start New Chat');
  assert.equal(await field.inputValue(), 'And for dinner?');
  await page.getByText("Hi! I'm your personal AI Assistant.").waitFor();
  await press(page, 'History');
  await page.getByRole('dialog').getByText('What are the best dietary').tap();
  await page.getByText('Good sources of protein').waitFor();
});

test('opens a post from the diary, and shows a like on both screens', async () => {
  await visit(page, app.url);
  const post = page.getByText('Half the plate in colours.');
  await post.scrollIntoViewIfNeeded();
  await tapAtRest(page.getByRole('link', { name: 'Learn more' }).first());
  const whole = page.getByText('Fill half of your plate with vegetables');
  await whole.waitFor();
  await page.getByRole('button', { name: '247' }).last().tap();
  await page.getByRole('button', { name: '248' }).waitFor();
  await page.goBack();
  await whole.waitFor({ state: 'hidden' });
  await page.getByRole('button', { name: '248', pressed: true }).waitFor();
});
