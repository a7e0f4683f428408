import { completeOnboarding } from './newcomer';
import { type Phone, startPhone } from './phone';

let phone: Phone;
beforeAll(async () => {
  phone = await startPhone({ width: 320, height: 568 });
});
afterAll(() => phone?.stop());

test('shows everything during the onboarding on a small phone', async () =>
  expect(await completeOnboarding(phone)).toEqual([]));

test('keeps the buttons of the popup visible below a long list of days', async () => {
  await phone.open('providers/me/diets/easy-week/plans');
  await phone.press('Edit');
  expect(await phone.see('Select day')).toEqual([]);
});
