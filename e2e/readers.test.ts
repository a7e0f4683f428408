import assert from 'node:assert/strict';
import { after, before, test } from 'node:test';
import axe from 'axe-core';
import type { Page } from 'playwright-core';
import { beside, press, signUpAnonymously } from './actions';
import { type App, startApp } from './harness';
import { follow, GUEST_WAYS, USER_WAYS } from './tour';

/** Pages that go through the app at a time. */
const PAGES = 4;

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

/** Looks at every place once in light and once in dark colours. */
async function check(ways: typeof USER_WAYS, front: string) {
  const faults = new Map<string, string[]>();
  const waiting = (['light', 'dark'] as const).flatMap((scheme) => ways.map((way) => ({ scheme, way })));
  const work = async () => {
    const page = await app.context.newPage();
    let shown = '';
    for (let next = waiting.shift(); next; next = waiting.shift()) {
      const { scheme, way } = next;
      if (scheme !== shown) {
        await page.emulateMedia({ colorScheme: scheme });
        await page.goto(app.url); // which reads the colours once
        await page.getByText(front).waitFor();
        await page.evaluate(axe.source);
        shown = scheme;
      }
      await follow(page, way, async (place) => {
        const key = `${scheme}: ${place}`;
        if (!faults.has(key)) faults.set(key, []).set(key, await findFaults(page));
      });
    }
    await page.close();
  };
  await Promise.all(Array.from({ length: PAGES }, work));
  assert.deepEqual(Object.fromEntries([...faults].filter(([, found]) => found.length)), {});
}

test('everybody can read and use the pages of a guest', () => check(GUEST_WAYS, "Let's Start"));

test('everybody can read and use the pages of a user', async () => {
  const page = await app.open();
  await signUpAnonymously(page);
  await page.getByRole('button', { name: 'Add', exact: true }).last().click();
  await page.getByRole('dialog').getByRole('button', { name: 'Lunch' }).click();
  await beside(page, 'Add', 'Almonds').click();
  await press(page, 'Confirm');
  await page.getByText('Information updated').waitFor();
  await page.close();
  await check(USER_WAYS, 'Diary');
});
