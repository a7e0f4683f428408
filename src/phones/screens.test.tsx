import { Platform } from 'react-native';
import { completeOnboarding } from './newcomer';
import { type Phone, startPhone } from './phone';

/** The path to open, the buttons to press there, and last a text that must then appear. */
type Steps = readonly [path: string, ...names: string[]];

const FOR_GUESTS: readonly Steps[] = [
  ['sign/in', 'Log in with Google'],
  ['sign/in', 'Login, Password', 'Enter password'],
  ['modals/ecosystem/info-preview', 'Close'],
  ['language/change', 'English'],
];

const ELEMENTS = 'providers/:me';
const FOR_USERS: readonly Steps[] = [
  ['/', 'Add', 'Lunch', 'Add', 'Custom portion', 'Cancel'],
  ['/', 'Add', 'Lunch', 'Add', 'Confirm', 'Information updated'],
  ['/', 'Eaten'],
  ['tracker', 'Lunch'],
  ['assistant', 'Write a question'],
  ['assistant', 'History', 'Close'],
  ['discover/diets', 'Easy week'],
  ['discover/plans', 'Plant power'],
  ['discover/meals', 'Mushroom risotto'],
  ['discover/recipes', 'Wholewheat flatbread'],
  ['discover/products', 'Fruits'],
  ['profile', 'Version mock'],
  ['profile', 'Account', 'Clear data', 'Reset account', 'Confirm'],
  ['profile', 'Delete account', 'Permanently remove'],
  ['profile', 'Notifications', 'Confirm'],
  ['analytics', 'Analytics'],
  ['news', 'News'],
  ['schedule', 'Remove', 'Confirm'],
  ['reminders', 'Breakfast'],
  ['modals/reminders/add', 'Save'],
  ['modals/socials', 'Instagram'],
  ['modals/apps/info', 'Close'],
  ['modals/ecosystem/info', 'Close'],
  ['modals/ecosystem/common', 'Close'],
  ['learn', 'Learn'],
  ['posts/post-1', 'Learn'],
  ['auth/linking', 'Continue with Google'],
  ['sign/reset', 'Reset password'],
  ['quiz', 'Next'],
  ['not-there', 'Something is missing'],
  ['not-there', 'Back', 'Breakfast'],
  [`${ELEMENTS}/diets/easy-week`, '2', 'Mushroom risotto'],
  [`${ELEMENTS}/diets/easy-week`, 'Edit', 'Edit description'],
  [`${ELEMENTS}/diets/easy-week`, 'Start', 'Confirm'],
  [`${ELEMENTS}/diets/easy-week/edit`, 'Save'],
  [`${ELEMENTS}/diets/easy-week/plans`, 'Plant power'],
  [`${ELEMENTS}/diets/easy-week/plans`, 'Edit', 'Select day'],
  [`${ELEMENTS}/diets/easy-week/plans/add`, 'Add', 'Select day'],
  [`${ELEMENTS}/plans/plant-power`, 'Plant power'],
  [`${ELEMENTS}/plans/plant-power/edit`, 'Save'],
  [`${ELEMENTS}/plans/plant-power/meals`, 'Lunch'],
  [`${ELEMENTS}/plans/plant-power/meals/add`, 'Add', 'Select meal'],
  [`${ELEMENTS}/meals/quinoa-bowl`, 'Activity needed to burn'],
  [`${ELEMENTS}/meals/quinoa-bowl/edit`, 'Save'],
  [`${ELEMENTS}/meals/quinoa-bowl/ingredients`, 'Quinoa breakfast bowl'],
  [`${ELEMENTS}/meals/quinoa-bowl/ingredients`, 'Edit', 'Remove ingredient', 'Confirm'],
  [`${ELEMENTS}/meals/quinoa-bowl/ingredients/products/add`, 'Almonds'],
  [`${ELEMENTS}/meals/quinoa-bowl/ingredients/recipes/add`, 'Add', 'Confirm'],
  [`${ELEMENTS}/recipes/shakshuka`, 'More', 'Shakshuka'],
  [`${ELEMENTS}/recipes/shakshuka`, 'More', 'Instructions', 'Shakshuka'],
  [`${ELEMENTS}/recipes/shakshuka/edit`, 'Save'],
  [`${ELEMENTS}/recipes/shakshuka/ingredients`, 'Tomato'],
  [`${ELEMENTS}/products/orange`, 'Orange'],
  [`${ELEMENTS}/products/orange`, 'Track food', 'Lunch', 'Select portion'],
  [`${ELEMENTS}/products/orange/edit`, 'Save'],
  [`${ELEMENTS}/products/create`, 'Save'],
];

let phone: Phone;
beforeAll(async () => {
  phone = await startPhone(Platform.OS === 'ios' ? { width: 393, height: 852 } : { width: 360, height: 800 });
  await phone.see("Let's Start");
});
afterAll(() => phone?.stop());

const type = (field: string) => phone.fill(field, '1');

const check = async ([path, ...names]: Steps, look = (name: string) => phone.see(name)) => {
  await phone.open(path);
  try {
    for (const name of names.slice(0, -1)) await phone.press(name);
    expect(await look(names.at(-1)!)).toEqual([]);
  } finally {
    await phone.leave();
  }
};

const withTitles = (cases: readonly Steps[]) => cases.map((steps) => [steps.join(', '), steps] as const);

test.each(withTitles(FOR_GUESTS))('shows everything to guests at %s', (_, steps) => check(steps));
test('keeps the inputs of guests above the keyboard', () =>
  check(['sign/in', 'Login, Password', 'Enter password'], type));

describe('for a user who has signed in', () => {
  let unseen: string[] | undefined;
  beforeAll(async () => {
    unseen = await completeOnboarding(phone);
  });
  test('shows everything during the onboarding', () => expect(unseen).toEqual([]));
  test.each(withTitles(FOR_USERS))('shows everything at %s', (_, steps) => check(steps));
  test('keeps inputs above the keyboard, also on a screen with a header', () =>
    check([`${ELEMENTS}/products/create`, 'Proteins (Gram)'], type));
});
