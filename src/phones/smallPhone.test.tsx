import { comeIn } from './newcomer';
import { type Phone, startPhone } from './phone';

let phone: Phone;
beforeAll(async () => {
  phone = await startPhone({ width: 320, height: 568 });
});
afterAll(() => phone?.stop());

test('a newcomer with a small phone sees all on the way in', async () => expect(await comeIn(phone)).toEqual([]));

test('the answers stay in sight below a long list of days', async () => {
  await phone.open('providers/me/diets/easy-week/plans');
  await phone.press('Edit');
  expect(await phone.see('Select day')).toEqual([]);
});
