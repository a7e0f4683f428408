import assert from 'node:assert/strict';
import { after, before, test } from 'node:test';
import type { Page, Route } from 'playwright-core';
import { answerQuestions, fillPassword, press, signUpAnonymously, tapAtRest, visit } from './actions';
import { type App, startApp } from './harness';

let app: App;
let page: Page;
before(async () => {
  app = await startApp();
  page = await app.open();
});
after(() => app.close());

const ANNA = { email: 'anna@example.com', password: 'secret1' };
const choose = (name: string) => tapAtRest(page.getByText(name, { exact: true }));
const see = (text: string) => page.getByText(text).waitFor();

test('keeps the answers of the quiz when signing up fails, and signs up on the next attempt', async () => {
  const bob = { email: 'bob@example.com', password: 'secret1', repeated: 'secret1', submit: 'Sign up' };
  await press(page, "Let's Start");
  await answerQuestions(page);
  await choose('Custom');
  const calories = page.getByLabel('Change goal');
  // With 3000 calories this user can't lose weight, so the page reopens in "Custom" mode. A lower number must not
  // change the mode, or the input would disappear while the user types.
  await calories.fill('3000');
  await press(page, 'Back');
  await press(page, 'Next');
  await calories.fill('1900');
  assert.equal(await calories.inputValue(), '1900');
  await press(page, 'Confirm');
  await choose('Later');
  await page.route('**/api/users', (route) => route.abort(), { times: 1 });
  await fillPassword(page, bob);
  await see('Some error happened');
  await fillPassword(page, bob);
  await see('Diary');
  await see('1900');
  await app.services.kill();
  await visit(page);
  await see('Diary'); // from the persisted state, as the backend is down
  await app.services.start();
  await choose('Profile');
  await choose('Account');
  await choose('Sign Out');
});

test('lets an anonymous user add a password, and sign in to the same account with it', async () => {
  await signUpAnonymously(page);
  await choose('Profile');
  await choose('Sign up to save your data');
  await app.loseResponse(page, '**/accounts:signUp?*');
  await fillPassword(page, { ...ANNA, repeated: ANNA.password, submit: 'Continue' });
  await see('Some error happened');
  await press(page, 'Continue');
  await choose('Account');
  const userId = await page.getByText(/^[\w-]{28}$/).innerText();

  await app.context.setOffline(true);
  await choose('Sign Out');
  await see('Logging out...');
  await page.waitForTimeout(2000); // until the app would restart
  await app.context.setOffline(false);
  await see('Sign In');
  // After a reload, the screen for a forgotten password is the first in the navigation stack. Signing in must not lead
  // back to it, but to the diary.
  await visit(page, `${app.url}/sign/reset`);
  await press(page, 'Log in');
  await fillPassword(page, { ...ANNA, password: 'wrong', submit: 'Sign In' });
  await see('Something went wrong, please check your data');
  await page.getByLabel('Enter password').fill(ANNA.password);
  await page.keyboard.press('Enter');
  await see('Diary');
  await choose('Profile');
  await choose('Account');
  assert.equal(await page.getByText(/^[\w-]{28}$/).innerText(), userId);
});

test('distinguishes a failed request from an invalid email address, and signs up on the next attempt', async () => {
  const newcomer = await app.openDevice();
  const other = await newcomer.newPage();
  await other.goto(app.url);
  await press(other, "Let's Start");
  await answerQuestions(other);
  await press(other, 'Confirm');
  await other.getByText('Later').tap();
  await other.route('**/validations/email', (route) => route.abort());
  await fillPassword(other, { email: 'carl@example.com', password: 'secret1', repeated: 'secret1', submit: 'Sign up' });
  await other.getByText('Some error happened').waitFor();
  const refusal = { headers: { 'access-control-allow-origin': '*' }, json: { ok: false } };
  await other.route('**/validations/email', (route) => route.fulfill(refusal));
  await press(other, 'Sign up');
  await other.getByText('Invalid email').waitFor();
  await other.unroute('**/validations/email');
  // Let the sign-up fail after Firebase Auth has created the account.
  await other.route('**/accounts:lookup?*', (route) => route.abort(), { times: 1 });
  await press(other, 'Sign up');
  await other.getByText('Some error happened').waitFor();
  await press(other, 'Sign up');
  await other.getByText('Diary').waitFor();
  await newcomer.close();
});

test('creates an account of its own for a new user, although somebody else has signed up in another tab', async () => {
  const device = await app.openDevice();
  const [tab, other] = [await device.newPage(), await device.newPage()];
  for (const each of [tab, other]) {
    await each.goto(app.url);
    await press(each, "Let's Start");
    await answerQuestions(each);
    await press(each, 'Confirm');
    await press(each, 'Later');
  }
  await fillPassword(other, { email: 'dan@example.com', password: 'secret1', repeated: 'secret1', submit: 'Sign up' });
  await other.getByText('Diary').waitFor();
  await press(tab, 'Later'); // the sign-in in the other tab has led back to this page
  await press(tab, 'Continue with Google');
  await tab.getByLabel('Enter your email').last().fill('emma@example.com');
  await press(tab, 'Continue');
  await tapAtRest(tab.getByText('Profile', { exact: true }));
  await tab.getByText('Account', { exact: true }).waitFor();
  assert.equal(await tab.getByText('Security', { exact: true }).count(), 0); // only Dan has a password
  await device.close();
});

test('changes the password, even if the response is lost', async () => {
  const change = async (current: string) => {
    await page.getByLabel('Current password').fill(current);
    await page.getByLabel('New password').fill('secret2');
    await page.getByLabel('Repeat password').fill('secret2');
    await press(page, 'Save');
  };
  await choose('Security');
  await change('secret0');
  await see('Your current password is wrong');
  await app.loseResponse(page, '**/accounts:update?*');
  await change(ANNA.password);
  await see('Password updated successfully');
  ANNA.password = 'secret2';
});

test('switches from a wrong account to the right one, and never shows the quiz to an existing user', async () => {
  const device = await app.openDevice();
  const other = await device.newPage();
  const start = async () => {
    await other.goto(app.url);
    await press(other, 'Sign In');
  };
  await start();
  const fail = new Promise<() => Promise<void>>((resolve) => {
    void other.route('**/tokens/custom', (route) => resolve(() => route.abort()), { times: 1 });
  });
  await press(other, 'Log in with Google');
  await other.getByLabel('Enter your email').last().fill('nobody@example.com');
  await press(other, 'Continue');
  await other.getByText("What's your gender?").waitFor();
  await (await fail)();
  await other.getByText('Male', { exact: true }).tap();
  await press(other, 'Next');
  await other.getByText('Select your goal').waitFor();
  await start();
  await press(other, 'Close');
  await press(other, 'Info');
  await other.getByText('One free account for everything').waitFor();
  await press(other, 'Close');

  // Whoever goes back while the sign-in is still running stays signed out.
  const running = new Promise<Route>(
    (hold) => void other.route('**/accounts:signInWithPassword?*', hold, { times: 1 }),
  );
  await fillPassword(other, { ...ANNA, submit: 'Sign In' });
  const signIn = await running;
  await press(other, 'Back');
  await Promise.all([other.waitForResponse('**/accounts:lookup?*'), signIn.continue()]);
  await press(other, 'Sign In');

  for (const url of ['**/tokens/custom', '**/api/users/auth']) await other.route(url, (route) => route.abort());
  await fillPassword(other, { ...ANNA, submit: 'Sign In' });
  await other.getByText('Some error happened').waitFor();
  await other.unroute('**/api/users/auth');
  await press(other, 'Back');
  await press(other, 'Sign In'); // perhaps by somebody else, who must not get Anna's diary
  await fillPassword(other, { ...ANNA, submit: 'Sign In' });
  await other.getByRole('button', { name: 'Retry' }).waitFor();
  await start();
  await other.getByRole('button', { name: 'Retry' }).waitFor();
  await other.unroute('**/tokens/custom');
  await press(other, 'Retry');
  await other.getByText('Diary').waitFor();
  await device.close();
});

test('deletes an anonymous account and signs in to an older one, even if the response is lost', async () => {
  const device = await app.openDevice();
  const other = await device.newPage();
  await other.goto(app.url);
  await signUpAnonymously(other);
  for (const name of ['Profile', 'Account', 'Clear data', 'Delete account', 'Permanently remove'])
    await tapAtRest(other.getByText(name, { exact: true }));
  await app.loseResponse(other, '**/api/users/*');
  await press(other, 'Confirm');
  await press(other, 'Sign In');
  await fillPassword(other, { ...ANNA, submit: 'Sign In' });
  await other.getByText('Diary').waitFor();
  await device.close();
});

test('fills in the saved answers when the user changes the goal, and converts pounds', async () => {
  const confirmAnswers = async (...questions: RegExp[]) => {
    for (const question of questions) {
      await page.getByRole('heading', { name: question }).waitFor();
      await press(page, 'Next');
    }
  };
  await choose('Change goal');
  await confirmAnswers(/gender/, /Select your goal/, /birth/);
  await choose('LB');
  await page.getByLabel('Goal weight').fill('154.3'); // 70 kg, as before
  await confirmAnswers(/goal weight/, /height/, /activity/);
  await see('25 weeks');
  await press(page, 'Confirm');
  await see('Clear data');
});

test('keeps the language that was selected last, even if a request for an earlier one ends later', async () => {
  const change = async (language: string) => {
    await choose('Change language');
    await tapAtRest(page.getByText(language, { exact: true }).last());
    await press(page, 'Confirm');
  };
  for (const late of ['**/api/users/*', '**/de-*.js']) {
    let pass = () => {};
    const held = new Promise<void>((resolve) => {
      pass = resolve;
    });
    await page.route(late, (route) => held.then(() => route.continue()), { times: 1 });
    const answer = page.waitForResponse(late);
    await change('German');
    await change('English');
    await page.waitForTimeout(500);
    pass();
    await (await answer).finished();
    await page.waitForTimeout(500);
    await see('Clear data');
  }
});

test('restores a frozen account, and starts over with the same email address after deleting it', async () => {
  const leave = async (how: string) => {
    await page.getByText('Clear data').tap();
    await choose('Delete account');
    await choose(how);
    await press(page, 'Confirm');
  };
  await leave('Freeze account');
  await press(page, 'Unfreeze');
  await see('Welcome back');
  await see('Diary');
  await choose('Profile');
  await choose('Account');
  const slowly = async (route: Route) => {
    await page.waitForTimeout(300);
    await route.continue();
  };
  await page.route(`${app.url}/`, slowly, { times: 1 });
  await leave('Permanently remove');

  await press(page, 'Sign In');
  await fillPassword(page, { ...ANNA, submit: 'Sign In' });
  await answerQuestions(page);
  await page.goto(`${app.url}/sign/in`);
  await see("What's your gender?");
});
