import { comeIn } from './newcomer';
import { startPhone } from './phone';

test('a newcomer with a small phone sees all on the way in', async () => {
  const phone = await startPhone({ width: 320, height: 568 });
  try {
    expect(await comeIn(phone)).toEqual([]);
  } finally {
    await phone.stop();
  }
});
