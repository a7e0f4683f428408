import assert from 'node:assert/strict';
import { after, before, test } from 'node:test';
import { build } from 'esbuild';
import type { Page } from 'playwright-core';
import { forgetState, signUpAnonymously } from './actions';
import { type App, startApp } from './harness';

type Address = typeof import('../src/navigation/tree.fixture')['ADDRESSES'][number];

/** More parallel pages would compete for the CPU and time out. */
const PARALLEL_PAGES = 6;

let app: App;
let addresses: readonly Address[];
before(async () => {
  addresses = await readAddresses();
  app = await startApp({ reducedMotion: 'reduce' });
  // The start of the app mostly waits for the next poll of the network state, so make all intervals ten times shorter.
  await app.context.addInitScript(() => {
    const { setInterval } = window;
    window.setInterval = ((run: () => void, ms: number) => setInterval(run, ms / 10)) as typeof setInterval;
  });
});
after(() => app.close());

/** Returns the addresses of all screens. Bundles only the paths, because the screen components can't run in Node. */
async function readAddresses(): Promise<readonly Address[]> {
  const { outputFiles } = await build({
    entryPoints: ['src/navigation/tree.fixture.ts'],
    alias: { 'halvora-navigation': './packages/clients/halvora/halvora-navigation/src/paths.ts' },
    bundle: true,
    write: false,
    format: 'esm',
  });
  return (await import(`data:text/javascript,${encodeURIComponent(outputFiles[0]!.text)}`)).ADDRESSES;
}

/**
 * Runs in the page. Finds the name of the visible screen in the `route` prop of its React component. Returns an empty
 * string while the splash screen covers it.
 */
function readScreen() {
  const element = document.elementFromPoint(innerWidth / 2, innerHeight / 2);
  const [, fiber] = Object.entries(element ?? {}).find(([key]) => key.startsWith('__reactFiber$')) ?? [];
  for (let part = fiber; part; part = part.return) {
    const name = part.memoizedProps?.route?.name;
    if (name) return name as string;
  }
  return '';
}

async function load(page: Page, address: string): Promise<string> {
  await page.goto(app.url + address, { waitUntil: 'commit' });
  try {
    return (await page.waitForFunction(readScreen, undefined, { polling: 100 })).jsonValue();
  } catch (error) {
    return String(error);
  }
}

/** Loads every address and compares the screens that they open with the expected ones. */
async function check(getExpected: (address: Address) => string) {
  const shown: Record<string, string> = {};
  const waiting = [...addresses];
  const work = async () => {
    const page = await app.context.newPage();
    for (let next = waiting.pop(); next; next = waiting.pop()) shown[next.address] = await load(page, next.address);
    await page.close();
  };
  await Promise.all(Array.from({ length: PARALLEL_PAGES }, work));
  assert.deepEqual(shown, Object.fromEntries(addresses.map((address) => [address.address, getExpected(address)])));
}

test('opens the public screens for guests, and the intro at every other address', () =>
  check(({ screen, stack }) => (/^(NotAuthorized|Common)/.test(stack) ? screen : 'IntroScreen')));

test('opens the screen of every address for users, and the diary at addresses for guests', async () => {
  const page = await app.open();
  await signUpAnonymously(page);
  await page.close();
  await check(({ screen, stack }) => (/^(Authorized|Common)/.test(stack) ? screen : 'TodayScreen'));
});

test('keeps the requested address while Firestore cannot be reached', async () => {
  const page = await app.context.newPage();
  await forgetState(page);
  await page.route(/Listen\/channel/, (route) => route.abort(), { times: 2 });
  assert.equal(await load(page, '/reminders'), 'RemindersScreen');
});

test('shows "Not found" for impossible ids', async () => {
  const page = await app.context.newPage();
  for (const address of [
    '/days/constructor/children/plans/constructor',
    '/providers/a%2Fb/products/a%2Fb',
    '/products/categories/a%2Fb',
  ]) {
    await page.goto(app.url + address);
    await page.getByText('Not found', { exact: true }).waitFor();
  }
});
