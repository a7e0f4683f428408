import type { Page } from 'playwright-core';

/** An address, and the labels or texts to press there, one after the other. */
type Route = readonly [address: string, ...pressed: string[]];

const own = (path: string) => `/providers/me/${path}`;

/** `GUEST_ROUTES` and `USER_ROUTES` together lead to every screen and popup. */
export const GUEST_ROUTES: readonly Route[] = [
  ['/intro'],
  ['/sign/in', 'Login, Password'],
  ['/modals/ecosystem/info-preview'],
];

export const USER_ROUTES: readonly Route[] = [
  ['/', 'More', 'Add', 'Lunch'],
  ['/tracker'],
  ['/assistant', 'What are the best dietary choices for weight loss?', 'History', 'Remove'],
  ['/discover/diets', 'Library'],
  ['/discover/plans', 'More'],
  ['/discover/meals'],
  ['/discover/recipes'],
  ['/discover/products'],
  ['/products/categories/fruits'],
  ['/profile', 'Account', 'Clear data', 'Clear analytics', 'Cancel', 'Reset account', 'Cancel', 'Delete account'],
  ['/reminders'],
  ['/modals/reminders/add'],
  ['/modals/socials'],
  ['/modals/apps/info'],
  ['/modals/ecosystem/info'],
  ['/auth/linking', 'Continue with password'],
  ['/sign/reset'],
  ['/language/change'],
  ['/learn'],
  ['/posts/post-1'],
  ['/news'],
  ['/analytics'],
  ['/schedule'],
  ['/not-found'],
  ['/quiz', 'Next', 'Next', 'Next', 'Next', 'Next', 'Next', '(Recommended)'],
  [own('products/create'), 'Save'],
  [own('recipes/create')],
  [own('meals/create')],
  [own('plans/create')],
  [own('diets/create')],
  [own('products/almonds'), 'Track food'],
  [own('products/almonds/edit')],
  [own('recipes/rice-pudding'), 'Instructions', 'Edit'],
  [own('recipes/rice-pudding/edit')],
  [own('recipes/rice-pudding/ingredients'), 'Edit', 'Custom portion', 'Cancel', 'Remove ingredient'],
  [own('recipes/rice-pudding/ingredients/products/add'), 'Add'],
  [own('recipes/rice-pudding/ingredients/recipes/add')],
  [own('meals/omelette-with-bread'), 'Edit'],
  [own('meals/omelette-with-bread/edit')],
  [own('meals/omelette-with-bread/ingredients')],
  [own('plans/plant-power'), 'Start', 'Cancel', 'Edit'],
  [own('plans/plant-power/edit')],
  [own('plans/plant-power/meals'), 'Edit'],
  [own('plans/plant-power/meals/add'), 'Add'],
  [own('diets/build-muscle'), 'Start', 'Cancel', 'Edit'],
  [own('diets/build-muscle/edit')],
  [own('diets/build-muscle/plans'), 'Edit'],
  [own('diets/build-muscle/plans/add'), 'Add'],
];

/** Follows a route without reloading the page. Calls `look` after the address has opened, and after each press. */
export async function follow(page: Page, [address, ...pressed]: Route, look: (place: string) => Promise<unknown>) {
  await settle(page, () =>
    page.evaluate((path) => {
      history.pushState(null, '', path);
      dispatchEvent(new PopStateEvent('popstate'));
    }, address),
  );
  await look(address);
  for (const [index, name] of pressed.entries()) {
    const named = page.getByLabel(name, { exact: true }).or(page.getByText(name, { exact: true }));
    // The last match belongs to the screen or popup in front.
    await settle(page, () => named.locator('visible=true').last().dispatchEvent('click'));
    await look([address, ...pressed.slice(0, index + 1)].join(' > '));
  }
}

/** Makes a change, waits until the page reacts to it, and then until it stops changing. Gives up after two seconds. */
async function settle(page: Page, change: () => Promise<unknown>) {
  await isStill(page);
  await change();
  for (let tries = 0, moved = false; tries < 20; tries++) {
    await page.waitForTimeout(100);
    const still = await isStill(page);
    if (moved && still) return;
    moved ||= !still;
  }
}

/** Returns whether the page looks the same as at the previous call. */
const isStill = (page: Page) =>
  page.evaluate(() => {
    const seen = document.documentElement as HTMLElement & { look?: string };
    const moves = document.getAnimations().filter(({ effect }) => effect?.getComputedTiming().endTime !== Infinity);
    const look = document.body.innerHTML + moves.map(({ currentTime }) => currentTime);
    const same = look === seen.look;
    seen.look = look;
    return same && !document.querySelector('[aria-modal]:not([role])'); // without a role, a popup is still opening
  });
