import assert from 'node:assert/strict';
import { after, before, test } from 'node:test';
import axe from 'axe-core';
import type { Page } from 'playwright-core';
import { beside, press, signUpAnonymously } from './actions';
import { type App, startApp } from './harness';
import { follow, GUEST_ROUTES, USER_ROUTES } from './tour';

let app: App;
before(async () => {
  app = await startApp({ reducedMotion: 'reduce' });
});
after(() => app.close());

/** Returns the serious accessibility violations of a page, including a missing or second `main` landmark. */
async function findFaults(page: Page): Promise<string[]> {
  const { violations } = await page.evaluate(() => (window as unknown as { axe: typeof axe }).axe.run());
  return violations
    .filter(({ id, impact }) => impact === 'critical' || impact === 'serious' || /^landmark.*main$/.test(id))
    .flatMap(({ help, nodes }) => nodes.map(({ html, any }) => `${help}: ${any[0]?.message ?? ''} ${html}`));
}

/**
 * Checks the accessibility of routes in light and dark mode, in `pages` parallel pages each. `startText` shows that the
 * app is ready.
 */
async function check(routes: typeof USER_ROUTES, startText: string, pages: number) {
  const faults = new Map<string, string[]>();
  const schemes = (['light', 'dark'] as const).map((scheme) => ({ scheme, waiting: [...routes] }));
  const work = async ({ scheme, waiting }: (typeof schemes)[number]) => {
    const page = await app.context.newPage();
    await page.emulateMedia({ colorScheme: scheme });
    await page.goto(app.url);
    await page.getByText(startText).waitFor();
    await page.evaluate(axe.source);
    for (let route = waiting.shift(); route; route = waiting.shift())
      await follow(page, route, async (place) => {
        const key = `${scheme}: ${place}`;
        if (faults.has(key)) return;
        faults.set(key, []);
        let found = await findFaults(page);
        if (found.length) {
          await page.waitForTimeout(1000); // axe also reports closing popups, so check again when they are gone
          found = await findFaults(page);
        }
        faults.set(key, found);
      });
    await page.close();
  };
  await Promise.all(schemes.flatMap((part) => Array.from({ length: pages }, () => work(part))));
  assert.deepEqual(Object.fromEntries([...faults].filter(([, found]) => found.length)), {});
}

/** Returns the contrast ratio between white text and the lightest pixel of a picture. */
const measureWhite = (page: Page, picture: string) =>
  page.evaluate(async (source) => {
    const image = new Image();
    image.src = source;
    await image.decode();
    const canvas = new OffscreenCanvas(image.width, image.height).getContext('2d')!;
    canvas.drawImage(image, 0, 0);
    const { data } = canvas.getImageData(0, 0, image.width, image.height);
    const ratios = Array.from({ length: data.length / 4 }, (_, i) => {
      const [red = 0, green = 0, blue = 0] = [...data.subarray(4 * i, 4 * i + 3)].map((value) => (value / 255) ** 2.2);
      return 1.05 / (0.2126 * red + 0.7152 * green + 0.0722 * blue + 0.05);
    });
    return Math.min(...ratios);
  }, picture);

/** Checks the contrast of texts on pictures. Axe can only do that on solid backgrounds. */
async function checkPictures() {
  const page = await app.open('/discover/diets');
  const texts = ['Build muscle', '2133 cal', '4 days'].map((text) => page.getByText(text, { exact: true }).first());
  for (const text of texts) await text.waitFor();
  await page.waitForTimeout(1500); // until the pictures have faded in
  await page.addStyleTag({ content: '* { color: transparent !important }' });
  for (const text of texts) {
    const clip = await text.evaluate((element) => {
      const letters = document.createRange();
      letters.selectNodeContents(element);
      return letters.getBoundingClientRect().toJSON();
    });
    const picture = await page.screenshot({ clip });
    const ratio = await measureWhite(page, `data:image/png;base64,${picture.toString('base64')}`);
    assert.ok(ratio >= 4.5, `${await text.textContent()}: ${ratio}`);
  }
  await page.close();
}

test('has no serious accessibility problems on the screens for guests', () => check(GUEST_ROUTES, "Let's Start", 1));

test('has no serious accessibility problems on the screens for users', async () => {
  const page = await app.open();
  await signUpAnonymously(page);
  await page.getByRole('button', { name: 'Add', exact: true }).last().click();
  await page.getByRole('dialog').getByRole('button', { name: 'Lunch' }).click();
  await beside(page, 'Add', 'Almonds').click();
  await press(page, 'Confirm');
  await page.getByText('Information updated').waitFor();
  await page.close();
  await checkPictures();
  await check(USER_ROUTES, 'Diary', 2);
});
