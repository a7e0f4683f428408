import assert from 'node:assert/strict';
import { after, before, test } from 'node:test';
import axe from 'axe-core';
import type { Page } from 'playwright-core';
import { beside, press, signUpAnonymously } from './actions';
import { type App, startApp } from './harness';
import { follow, GUEST_WAYS, USER_WAYS } from './tour';

let app: App;
before(async () => {
  app = await startApp({ reducedMotion: 'reduce' });
});
after(() => app.close());

/** What keeps people from reading or using a page. It also has one main part. */
async function findFaults(page: Page): Promise<string[]> {
  const { violations } = await page.evaluate(() => (window as unknown as { axe: typeof axe }).axe.run());
  return violations
    .filter(({ id, impact }) => impact === 'critical' || impact === 'serious' || /^landmark.*main$/.test(id))
    .flatMap(({ help, nodes }) => nodes.map(({ html, any }) => `${help}: ${any[0]?.message ?? ''} ${html}`));
}

/** Looks at every place in light and in dark colours, in a few pages at a time. */
async function check(ways: typeof USER_WAYS, front: string, pages: number) {
  const faults = new Map<string, string[]>();
  const schemes = (['light', 'dark'] as const).map((scheme) => ({ scheme, waiting: [...ways] }));
  const work = async ({ scheme, waiting }: (typeof schemes)[number]) => {
    const page = await app.context.newPage();
    await page.emulateMedia({ colorScheme: scheme });
    await page.goto(app.url);
    await page.getByText(front).waitFor();
    await page.evaluate(axe.source);
    for (let way = waiting.shift(); way; way = waiting.shift())
      await follow(page, way, async (place) => {
        const key = `${scheme}: ${place}`;
        if (faults.has(key)) return;
        faults.set(key, []);
        let found = await findFaults(page);
        if (found.length) {
          await page.waitForTimeout(1000); // a popup on its way out is no dialog any more
          found = await findFaults(page);
        }
        faults.set(key, found);
      });
    await page.close();
  };
  await Promise.all(schemes.flatMap((part) => Array.from({ length: pages }, () => work(part))));
  assert.deepEqual(Object.fromEntries([...faults].filter(([, found]) => found.length)), {});
}

test('everybody can read and use the pages of a guest', () => check(GUEST_WAYS, "Let's Start", 1));

test('everybody can read and use the pages of a user', async () => {
  const page = await app.open();
  await signUpAnonymously(page);
  await page.getByRole('button', { name: 'Add', exact: true }).last().click();
  await page.getByRole('dialog').getByRole('button', { name: 'Lunch' }).click();
  await beside(page, 'Add', 'Almonds').click();
  await press(page, 'Confirm');
  await page.getByText('Information updated').waitFor();
  await page.close();
  await check(USER_WAYS, 'Diary', 2);
});
