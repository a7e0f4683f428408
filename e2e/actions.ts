import { DAY_MS } from 'core';
import type { BrowserContext, Locator, Page } from 'playwright-core';

/** Taps an element once it has stopped moving. During a screen transition, for example, the tap would miss it. */
export async function tapAtRest(target: Locator) {
  await target.waitFor();
  const place = async () => JSON.stringify(await target.boundingBox());
  for (let before = ''; before !== (await place()); await target.page().waitForTimeout(200)) before = await place();
  await target.tap();
}

/**
 * Loads an address. Waits until the app has removed the history entry of a closed popup, because its `history.back()`
 * would cancel the navigation.
 */
export async function visit(page: Page, url = page.url()) {
  await page.waitForFunction(() => !window.history.state?.isLayer);
  await page.goto(url);
}

export const press = (page: Page, name: string) => tapAtRest(page.getByRole('button', { name, exact: true }));

/** Returns the button with this label in the row of `name`. */
export const beside = (page: Page, button: string, name: string) =>
  page.locator(`button[aria-label="${button}"]:visible:right-of(:text-is("${name}"))`).first();

export const seeEaten = (page: Page, calories: number) =>
  page.locator(`:text-is("${calories}"):above(:text-is("Eaten"))`).first().waitFor();

/** Opens the screen that adds foods to one of today's meals. */
export async function openMeal(page: Page, meal: string) {
  await page.getByRole('button', { name: 'Add', exact: true }).last().tap();
  // The diary below the popup contains the same names.
  await page.getByRole('dialog', { name: 'Select meal' }).getByText(meal, { exact: true }).tap();
}

export async function chooseFood(page: Page, name: string) {
  await page.getByPlaceholder('Search anything').last().fill(name);
  await page.getByText(name, { exact: true }).first().waitFor();
  await beside(page, 'Add', name).tap();
}

export async function chooseRecipe(page: Page, name: string) {
  await page.getByText('Recipes', { exact: true }).last().tap();
  await page.getByText('New recipes').waitFor();
  await page.getByPlaceholder('Search anything').last().fill(name);
  await page.getByText('New recipes').waitFor({ state: 'hidden' });
  await page.getByText(name, { exact: true }).waitFor();
  await page.locator('button[aria-label="Add"]:visible').last().tap();
}

export async function confirm(page: Page) {
  await press(page, 'Confirm');
  await page.getByRole('button', { name: 'Confirm' }).waitFor({ state: 'hidden' });
}

/** Turns notifications on for new accounts. In the app, only phones can do that. */
export const allowNotifications = (context: BrowserContext) =>
  context.route('**/api/users', (route) =>
    route.continue({ postData: { settings: { notifications: { enabled: true } } } }),
  );

/** Makes the page open an empty database instead of the persisted Redux state. The user stays signed in. */
export const forgetState = (page: Page) =>
  page.addInitScript(() => {
    const { open } = IDBFactory.prototype;
    IDBFactory.prototype.open = function (name, version) {
      return open.call(this, name === 'tolvek' ? 'empty' : name, version);
    };
  });

/** Answers the quiz about the user's body, up to the page that shows the calculated goal. */
export async function answerQuestions(page: Page) {
  const next = () => press(page, 'Next');
  await page.getByText('Male', { exact: true }).tap();
  await next();
  await page.getByText('Lose weight').tap();
  await next();
  // The tests expect the goal of somebody who is 36 years old.
  const birth = new Date(Date.now() - 36.5 * 365.25 * DAY_MS).toISOString().slice(0, 10);
  await page.locator('input[type=date]').fill(birth, { force: true });
  await next();
  await page.getByLabel('Current weight').fill('80');
  await page.getByLabel('Goal weight').fill('70');
  await next();
  await page.getByLabel('Your height').fill('180');
  await next();
  await page.getByText('3-4 activities').tap();
  await next();
  await page.getByText('Your daily goal is').waitFor();
}

/** Goes from the intro to the diary of a new anonymous user. */
export async function signUpAnonymously(page: Page) {
  await press(page, "Let's Start");
  await answerQuestions(page);
  await press(page, 'Confirm');
  await page.getByText('Later').tap();
  // The app offers anonymous accounts only after a failed sign-up, so enter two different passwords.
  await fillPassword(page, { email: 'eve@example.com', password: 'secret1', repeated: 'secret2', submit: 'Sign up' });
  await press(page, 'Continue as Anonymous');
  await page.getByText('Diary').waitFor();
}

interface Credentials {
  email: string;
  password: string;
  /** For forms that ask for the password twice. */
  repeated?: string;
  submit: string;
}

export async function fillPassword(page: Page, { email, password, repeated, submit }: Credentials) {
  await tapAtRest(page.getByRole('button', { name: /Continue with password|Login, Password/ }));
  await page.getByLabel('Enter your email').fill(email);
  await page.getByLabel('Enter password').fill(password);
  if (repeated) await page.getByLabel('Repeat password').fill(repeated);
  await press(page, submit);
}

type Point = readonly [x: number, y: number];

/**
 * Swipes with one finger. To pick up a row and drag it, set `holdMs`: how long the finger rests before and after
 * moving.
 */
export async function swipe(page: Page, [fromX, fromY]: Point, [toX, toY]: Point, holdMs = 0) {
  const session = await page.context().newCDPSession(page);
  const touch = (type: 'touchStart' | 'touchMove' | 'touchEnd', share = 0) =>
    session.send('Input.dispatchTouchEvent', {
      type,
      touchPoints: type === 'touchEnd' ? [] : [{ x: fromX + (toX - fromX) * share, y: fromY + (toY - fromY) * share }],
    });
  await touch('touchStart');
  await page.waitForTimeout(holdMs);
  for (let step = 1; step <= 10; step++) {
    await touch('touchMove', step / 10);
    await page.waitForTimeout(20);
  }
  await page.waitForTimeout(holdMs);
  await touch('touchEnd');
  await session.detach();
}
