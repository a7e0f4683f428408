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

/** How well white can be read on a picture, where it is hardest. */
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

/** The check of the pages knows plain grounds only, not the pictures behind names and figures. */
async function checkPictures() {
  const page = await app.open('/discover/diets');
  const texts = ['Build muscle', '2133 cal', '4 days'].map((text) => page.getByText(text, { exact: true }).first());
  for (const text of texts) await text.waitFor();
  await page.waitForTimeout(1500); // pictures fade in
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
  await checkPictures();
  await check(USER_WAYS, 'Diary', 2);
});
