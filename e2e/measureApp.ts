import { execSync } from 'node:child_process';
import { readFileSync } from 'node:fs';
import { join } from 'node:path';
import { gzipSync } from 'node:zlib';
import type { Page } from 'playwright-core';
import { press, signUpAnonymously } from './actions';
import { type App, DIST, startApp, startWebServer } from './harness';

const RUNS = 5;
const EMPTY = 'dist/empty';

const median = (values: readonly number[]) => [...values].sort((a, b) => a - b)[values.length >> 1] ?? Number.NaN;
const toMedians = <T extends Record<string, number>>(runs: readonly T[]) =>
  Object.fromEntries(
    Object.keys(runs[0] ?? {}).map((key) => [key, median(runs.map((run) => run[key] ?? Number.NaN))]),
  ) as T;
const pause = (ms: number) => new Promise((done) => setTimeout(done, ms));

const FOODS_PER_MEAL = { breakfast: 8, lunch: 8, dinner: 8, snack: 6 };

async function fillDiary(app: App) {
  const page = await app.open();
  await signUpAnonymously(page);
  const token = await page.evaluate(() => JSON.parse(localStorage.getItem('authorization:token') ?? '{}').value);
  const request = async (method: string, path: string, body?: object) => {
    const response = await fetch(`http://127.0.0.1:${app.services.port}/api/${path}`, {
      method,
      headers: { authorization: token },
      body: body && JSON.stringify(body),
    });
    return response.json();
  };
  const { allIds } = await request('GET', 'products/lookup?public=true&limit=30');
  const today = Math.floor(Date.now() / 86_400_000) * 86_400;
  const foods = [...allIds];
  for (const [meal, amount] of Object.entries(FOODS_PER_MEAL))
    for (const food of foods.splice(0, amount))
      await request('PUT', `days/${today}/meals/ingredients/products/${food}`, {
        portionWeight: 50,
        portionsNumber: 1,
        meal,
      });
  await page.getByRole('button', { name: 'Add: Snack' }).waitFor();
  await pause(3000); // until the app has persisted its state
  await page.close();
}

/** Runs in the page. Records when the diary is rendered, and when the splash screen no longer covers it. */
function watchStart() {
  const marks: Record<string, number> = {};
  Object.assign(window, { marks });
  const mark = (name: string) => {
    marks[name] ??= performance.now();
  };
  const look = () => {
    if (document.querySelector('[aria-label="Add: Breakfast"]')) mark('rendered');
    const isCovered = document.evaluate('//div[text()="Tolvek"]', document, null, XPathResult.BOOLEAN_TYPE);
    if (marks.rendered && !isCovered.booleanValue && !document.getElementById('splash')) return mark('visible');
    requestAnimationFrame(look);
  };
  requestAnimationFrame(look);
}

async function readMarks(page: Page) {
  await page.waitForFunction(() => 'visible' in (window as unknown as { marks: object }).marks);
  const marks = await page.evaluate(() => (window as unknown as { marks: Record<string, number> }).marks);
  const { rendered = 0, visible = 0 } = marks;
  return { rendered, visible };
}

/** Returns the CPU use of the idle browser, in percent of one core. */
async function measureIdleCpu(app: App) {
  const session = await app.context.browser()!.newBrowserCDPSession();
  const read = async () => {
    const { processInfo } = await session.send('SystemInfo.getProcessInfo');
    return processInfo.reduce((sum, { type, cpuTime }) => (type === 'browser' ? sum : sum + cpuTime), 0);
  };
  await pause(10_000);
  const before = await read();
  await pause(3000);
  return (100 * ((await read()) - before)) / 3;
}

/** Returns the time from a tap to the next frame, in milliseconds. */
async function measureTap(page: Page, tap: () => Promise<void>) {
  await page.evaluate(() => {
    const rendered = new Promise<number>((resolve) => {
      window.addEventListener(
        'click',
        ({ timeStamp }) =>
          requestAnimationFrame(() => {
            const { port1, port2 } = new MessageChannel();
            port1.onmessage = () => resolve(performance.now() - timeStamp);
            port2.postMessage(0);
          }),
        { once: true, capture: true },
      );
    });
    Object.assign(window, { rendered });
  });
  await tap();
  const time = await page.evaluate(() => (window as unknown as { rendered: Promise<number> }).rendered);
  await pause(700);
  return time;
}

async function measureTaps(page: Page) {
  const tabs = new Map<string, number[]>();
  for (let round = 0; round < 3; round++)
    for (const name of ['Discover', 'Assistant', 'Profile', 'Diary']) {
      const tab = page.getByRole('tab', { name, exact: true });
      tabs.set(name, [...(tabs.get(name) ?? []), await measureTap(page, () => tab.click())]);
    }
  const meal: number[] = [];
  for (let round = 0; round < 3; round++) {
    meal.push(await measureTap(page, () => page.getByRole('link', { name: 'Breakfast' }).first().click()));
    await press(page, 'Back');
    await pause(700);
  }
  const times = [...tabs.values()];
  return {
    firstTab: Math.max(...times.slice(0, -1).map(([first = 0]) => first)),
    laterTab: Math.max(...times.map(([, ...later]) => median(later))),
    meal: median(meal),
  };
}

/** Runs in the page of the empty app (`e2e/empty`). Records when its button is rendered. */
function watchButton() {
  const look = () => {
    if (document.querySelector('[role=button]')) Object.assign(window, { button: performance.now() });
    else requestAnimationFrame(look);
  };
  requestAnimationFrame(look);
}

/** Returns the gzipped size of the scripts that a page has loaded, in KB. */
async function measureScripts(page: Page, folder: string) {
  const paths = await page.evaluate(() =>
    performance
      .getEntriesByType('resource')
      .map(({ name }) => new URL(name).pathname)
      .filter((path) => path.endsWith('.js')),
  );
  const sizes = [...new Set(paths)].map((path) => gzipSync(readFileSync(join(folder, path))).length);
  return sizes.reduce((a, b) => a + b, 0) / 1024;
}

/** Measures start-up, script size and idle CPU use of the app and of an empty app, and the app's response to taps. */
export async function measureApp() {
  const command = `npx expo export --platform web --output-dir ../../${EMPTY}`;
  execSync(command, { cwd: 'e2e/empty', stdio: ['ignore', 'ignore', 'inherit'] });
  const empty = await startWebServer(EMPTY);
  const app = await startApp();
  // Playwright sends the source code of functions to the page. esbuild has inserted calls of `__name` into it, a helper
  // that the page doesn't have.
  await app.context.addInitScript('globalThis.__name = (named) => named');
  try {
    await fillDiary(app);
    const measureEmpty = async () => {
      const page = await app.context.newPage();
      await page.addInitScript(watchButton);
      await page.goto(empty.url);
      const button = await page.waitForFunction(() => (window as unknown as { button?: number }).button);
      const run = { button: Number(await button.jsonValue()), scripts: await measureScripts(page, EMPTY) };
      const idleCpu = await measureIdleCpu(app);
      await page.close();
      return { ...run, idleCpu };
    };
    const measure = async () => {
      const page = await app.context.newPage();
      await page.addInitScript(watchStart);
      await page.goto(app.url);
      const start = await readMarks(page);
      const scripts = await measureScripts(page, DIST);
      const idleCpu = await measureIdleCpu(app);
      const taps = await measureTaps(page);
      await page.close();
      return { ...start, scripts, idleCpu, ...taps };
    };
    const runs = [];
    while (runs.length < RUNS) runs.push({ empty: await measureEmpty(), app: await measure() });
    return { empty: toMedians(runs.map((run) => run.empty)), app: toMedians(runs.map((run) => run.app)) };
  } finally {
    await app.close();
    empty.close();
  }
}
