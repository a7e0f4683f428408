import { Platform } from 'react-native';
import { comeIn } from './newcomer';
import { type Phone, startPhone } from './phone';

/** Where to go, what to press there one after the other, and last what then stands there. */
type Way = readonly [path: string, ...names: string[]];

const OPEN_TO_ALL: readonly Way[] = [
  ['sign/in', 'Log in with Google'],
  ['sign/in', 'Login, Password', 'Enter password'],
  ['modals/ecosystem/info-preview', 'Close'],
  ['language/change', 'English'],
];

const ELEMENTS = 'providers/:me';
const FOR_USERS: readonly Way[] = [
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

const check = async ([path, ...names]: Way, look = (name: string) => phone.see(name)) => {
  await phone.open(path);
  try {
    for (const name of names.slice(0, -1)) await phone.press(name);
    expect(await look(names.at(-1)!)).toEqual([]);
  } finally {
    await phone.leave();
  }
};

const named = (ways: readonly Way[]) => ways.map((way) => [way.join(', '), way] as const);

test.each(named(OPEN_TO_ALL))('a guest sees all at %s', (_, way) => check(way));
test('a guest types above the keyboard', () => check(['sign/in', 'Login, Password', 'Enter password'], type));

describe('a user', () => {
  let unseen: string[] | undefined;
  beforeAll(async () => {
    unseen = await comeIn(phone);
  });
  test('has seen all on the way in', () => expect(unseen).toEqual([]));
  test.each(named(FOR_USERS))('sees all at %s', (_, way) => check(way));
  test('types above the keyboard, also below a header', () =>
    check([`${ELEMENTS}/products/create`, 'Proteins (Gram)'], type));
});
