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

test('who could not be registered tries again, and has lost no answer', async () => {
  const bob = { email: 'bob@example.com', password: 'secret1', repeated: 'secret1', submit: 'Sign up' };
  await press(page, "Let's Start");
  await answerQuestions(page);
  await choose('Custom');
  const calories = page.getByLabel('Change goal');
  await calories.fill('3000'); // more than the body needs: no pace to choose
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
  await see('Diary'); // as it was stored
  await app.services.start();
  await choose('Profile');
  await choose('Account');
  await choose('Sign Out');
});

test('who came without an account adds a password, and finds the same diary after signing out', async () => {
  await signUpAnonymously(page);
  await choose('Profile');
  await choose('Sign up to save your data');
  await app.loseReply(page, '**/accounts:signUp?*');
  await fillPassword(page, { ...ANNA, repeated: ANNA.password, submit: 'Continue' });
  await see('Some error happened');
  await press(page, 'Continue');
  await choose('Account');
  const userId = await page.getByText(/^[\w-]{28}$/).innerText();

  await choose('Sign Out');
  await see('Sign In');
  await visit(page, `${app.url}/sign/reset`); // nothing lies below it, and it must not lie below the diary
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

test('services that are away are not taken for a wrong address, and the next attempt gets in', async () => {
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
  await other.route('**/accounts:lookup?*', (route) => route.abort(), { times: 1 }); // there is an account by then
  await press(other, 'Sign up');
  await other.getByText('Some error happened').waitFor();
  await press(other, 'Sign up');
  await other.getByText('Diary').waitFor();
  await newcomer.close();
});

test('a new password counts at once, here and at the next sign-in, also if the reply is lost', async () => {
  const change = async (current: string) => {
    await page.getByLabel('Current password').fill(current);
    await page.getByLabel('New password').fill('secret2');
    await page.getByLabel('Repeat password').fill('secret2');
    await press(page, 'Save');
  };
  await choose('Security');
  await change('secret0');
  await see('Your current password is wrong');
  await app.loseReply(page, '**/accounts:update?*');
  await change(ANNA.password);
  await see('Password updated successfully');
  ANNA.password = 'secret2';
});

test('who logged in with the wrong account gets into the right one, and is not taken for new while services are away', async () => {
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

  for (const url of ['**/tokens/custom', '**/api/users/auth']) await other.route(url, (route) => route.abort());
  await fillPassword(other, { ...ANNA, submit: 'Sign In' });
  await other.getByText('Some error happened').waitFor();
  await other.unroute('**/api/users/auth');
  await start();
  await other.getByRole('button', { name: 'Retry' }).waitFor();
  await other.unroute('**/tokens/custom');
  await press(other, 'Retry');
  await other.getByText('Diary').waitFor();
  await device.close();
});

test('who began without an account removes that, and gets into the one from before, also if the reply is lost', async () => {
  const device = await app.openDevice();
  const other = await device.newPage();
  await other.goto(app.url);
  await signUpAnonymously(other);
  for (const name of ['Profile', 'Account', 'Clear data', 'Delete account', 'Permanently remove'])
    await tapAtRest(other.getByText(name, { exact: true }));
  await app.loseReply(other, '**/api/users/*');
  await press(other, 'Confirm');
  await press(other, 'Sign In');
  await fillPassword(other, { ...ANNA, submit: 'Sign In' });
  await other.getByText('Diary').waitFor();
  await device.close();
});

test('a changed goal opens with what is saved', async () => {
  await choose('Change goal');
  for (const question of [/gender/, /Select your goal/, /birth/, /goal weight/, /height/, /activity/]) {
    await page.getByRole('heading', { name: question }).waitFor();
    await press(page, 'Next');
  }
  await see('25 weeks');
  await press(page, 'Confirm');
  await see('Clear data');
});

test('of two languages the one that was chosen last stays, whatever the first has to wait for', async () => {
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

test('a frozen account comes back, and a removed one starts anew with the same address', async () => {
  const leave = async (how: string) => {
    await page.getByText('Clear data').tap();
    await choose('Delete account');
    await choose(how);
    await press(page, 'Confirm');
  };
  await leave('Freeze account');
  await press(page, 'Unfreeze');
  await see('Welcome back'); // a tap just before would hit this notice, which comes over the tabs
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
