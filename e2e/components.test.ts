import assert from 'node:assert/strict';
import { after, before, test } from 'node:test';
import { swipe } from './actions';
import { openComponents } from './components/open';

let components: Awaited<ReturnType<typeof openComponents>>;
before(async () => {
  components = await openComponents();
});
after(() => components.close());

const UNNAMED = /^.*- (?:button|link|checkbox|radio|switch|slider|textbox|combobox)(?! ").*$/gm;

test('gives every control an accessible name, and fits the width of the screen', async () => {
  for (const [width, look] of [
    [390, { dir: 'rtl' }],
    [1440, { scheme: 'dark' }],
  ] as const) {
    const page = await components.open('Texts', look, { viewport: { width, height: 900 } });
    const sections = await page.getByRole('button').allInnerTexts();
    assert.ok(sections.length > 9);
    for (const section of sections) {
      await page.getByRole('button', { name: section, exact: true }).first().tap();
      const tree = await page.locator('body').ariaSnapshot();
      assert.deepEqual(tree.match(UNNAMED) ?? [], [], section);
      assert.ok(await page.evaluate(() => document.documentElement.scrollWidth <= innerWidth), section);
    }
  }
});

test('lets the user fill in a form with the keyboard alone', async () => {
  const page = await components.open('Fields');
  const { keyboard } = page;
  const goTo = async (role: 'textbox' | 'combobox' | 'button', name: string) => {
    const field = page.getByRole(role, { name, exact: true });
    while (!(await field.evaluate((element) => element === document.activeElement))) await keyboard.press('Tab');
  };
  await goTo('textbox', 'Name');
  await keyboard.type('Porridge');
  await goTo('textbox', 'Portion, g');
  // Wait until the focused field has selected its text. If that happened while typing, the first digits would be lost.
  await page.waitForTimeout(200);
  await keyboard.type('.5');
  await keyboard.press('Home');
  // The field converts Hindi digits to 17. The cursor has to stay between them and the point.
  for (const digit of '१७') await keyboard.insertText(digit);
  await goTo('combobox', 'Meal');
  await keyboard.type('Lun');
  await goTo('button', 'Date, Select date');
  await keyboard.press('Enter');
  await keyboard.press('Escape'); // closes the browser's date picker without a choice
  await goTo('button', 'Date, Select date');
  await keyboard.press('Enter');
  await keyboard.press('ArrowRight'); // selects the next day
  await keyboard.press('Enter');
  await goTo('button', 'Save');
  await keyboard.press('Enter');
  const tomorrow = new Date(Date.now() + 86_400_000).toISOString().slice(0, 10); // by default, `DatePicker` uses UTC
  await page.getByText(`Porridge, 17.5, Lunch, ${tomorrow}`).waitFor();
});

test('converts the digits of a Japanese keyboard once the user has confirmed them', async () => {
  const page = await components.open('Fields');
  const field = page.getByLabel('Portion, g');
  await field.focus();
  const devTools = await page.context().newCDPSession(page);
  for (const text of ['１', '１２'])
    await devTools.send('Input.imeSetComposition', { text, selectionStart: text.length, selectionEnd: text.length });
  await page.keyboard.insertText('１２');
  assert.equal(await field.inputValue(), '12');
});

test('replaces a selected number, also if the user taps it once more', async () => {
  const page = await components.open('Fields');
  const field = page.getByLabel('Portion, g');
  await field.fill('150');
  await field.blur();
  await field.focus();
  await page.waitForFunction(() => getSelection()?.toString() === '150');
  await field.tap();
  await page.keyboard.type('80');
  assert.equal(await field.inputValue(), '80');
});

test('replaces one popup with the next, and goes back with Escape', async () => {
  const page = await components.open('Popups');
  const dialog = page.getByRole('dialog');
  const seeAlone = async (name: string, other: string) => {
    await dialog.getByRole('button', { name }).waitFor();
    await page.getByText(other).waitFor({ state: 'detached' });
  };
  await page.getByRole('button', { name: 'Two popups' }).tap();
  await dialog.getByRole('button', { name: 'Open the second' }).tap();
  await seeAlone('Finish', 'Open the second');
  await page.keyboard.press('Escape');
  await seeAlone('Open the second', 'Finish');
  await page.keyboard.press('Escape');
  await dialog.waitFor({ state: 'detached' });
});

test('shows the buttons of a dialog on a small screen', async () => {
  const page = await components.open('Popups', {}, { viewport: { width: 320, height: 480 } });
  await page.getByRole('button', { name: 'ConfirmRemovePopup' }).tap();
  const box = await page.getByRole('dialog').getByRole('button', { name: 'Confirm' }).boundingBox();
  assert.ok(box && box.y + box.height < 480);
});

test('keeps the value of a slider when the user scrolls the page from there', async () => {
  const page = await components.open('Controls');
  const slider = page.getByRole('slider');
  const { x, y } = (await slider.boundingBox())!;
  await swipe(page, [x + 250, y + 20], [x + 250, y - 200]);
  assert.equal(await slider.inputValue(), '30');
});
