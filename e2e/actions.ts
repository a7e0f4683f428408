import type { BrowserContext, Locator, Page } from 'playwright-core';

/** Waits until the target stands still: a tap would miss it on a screen that slides in, or below a list that opens. */
export async function tapAtRest(target: Locator) {
  await target.waitFor();
  const place = async () => JSON.stringify(await target.boundingBox());
  for (let before = ''; before !== (await place()); await target.page().waitForTimeout(200)) before = await place();
  await target.tap();
}

/** Opens an address, but first lets the page go back by itself, as it does after a popup: that would undo it. */
export async function visit(page: Page, url = page.url()) {
  await page.waitForFunction(() => !window.history.state?.isLayer);
  await page.goto(url);
}

export const press = (page: Page, name: string) => tapAtRest(page.getByRole('button', { name, exact: true }));

/** The button in the row of a name. */
export const beside = (page: Page, button: string, name: string) =>
  page.locator(`button[aria-label="${button}"]:visible:right-of(:text-is("${name}"))`).first();

export const seeEaten = (page: Page, calories: number) =>
  page.locator(`:text-is("${calories}"):above(:text-is("Eaten"))`).first().waitFor();

/** Opens the list of foods for a meal of today. */
export async function openMeal(page: Page, meal: string) {
  await page.getByRole('button', { name: 'Add', exact: true }).last().tap();
  await page.getByText(meal, { exact: true }).last().tap();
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

/** Only a phone can allow notifications; the account then has them in a browser, too. */
export const allowNotifications = (context: BrowserContext) =>
  context.route('**/api/users', (route) =>
    route.continue({ postData: { settings: { notifications: { enabled: true } } } }),
  );

/** Has a page start as one that never stored anything of what the user has. */
export const forgetState = (page: Page) =>
  page.addInitScript(() => {
    const { open } = IDBFactory.prototype;
    IDBFactory.prototype.open = function (name, version) {
      return open.call(this, name === 'tolvek' ? 'empty' : name, version);
    };
  });

/** Answers the questions of the body; the last page then shows the goal. */
export async function answerQuestions(page: Page) {
  const next = () => press(page, 'Next');
  await page.getByText('Male', { exact: true }).tap();
  await next();
  await page.getByText('Lose weight').tap();
  await next();
  await page.locator('input[type=date]').fill('1990-05-15', { force: true });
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

/** Comes as a newcomer, who signs up without any account elsewhere. */
export async function signUpAnonymously(page: Page) {
  await press(page, "Let's Start");
  await answerQuestions(page);
  await press(page, 'Confirm');
  await page.getByText('Later').tap();
  // The app offers this only after another way to sign up has failed.
  await fillPassword(page, { email: 'eve@example.com', password: 'secret1', repeated: 'secret2', submit: 'Sign up' });
  await press(page, 'Continue as Anonymous');
  await page.getByText('Diary').waitFor({ timeout: 20_000 });
}

interface Credentials {
  email: string;
  password: string;
  /** Not asked of who has an account. */
  repeated?: string;
  submit: string;
}

export async function fillPassword(page: Page, { email, password, repeated, submit }: Credentials) {
  await page.getByRole('button', { name: /Continue with password|Login, Password/ }).tap();
  await page.getByLabel('Enter your email').fill(email);
  await page.getByLabel('Enter password').fill(password);
  if (repeated) await page.getByLabel('Repeat password').fill(repeated);
  await press(page, submit);
}

type Point = readonly [x: number, y: number];

/** Moves a finger over the page. `holdMs` is how long it rests at both ends, as with something that is lifted. */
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
