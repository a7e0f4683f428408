import { Platform } from 'react-native';
import type { Phone } from './phone';

/** From the first screen to the diary. Gives all that was out of sight on the way. */
export async function comeIn(phone: Phone): Promise<string[]> {
  const isIPhone = Platform.OS === 'ios';
  const unseen: string[] = [];
  const press = async (...names: string[]) => {
    for (const name of names) unseen.push(...(await phone.press(name)));
  };
  await press("Let's Start", 'Male', 'Next', 'Lose weight', 'Next', 'Birth date');
  if (isIPhone) await press('Confirm'); // elsewhere the system's own dialog asks
  await press('Next');
  unseen.push(...(await phone.fill('Current weight', '80')));
  unseen.push(...(await phone.fill('Goal weight', '70')));
  await press('Next');
  unseen.push(...(await phone.fill('Your height', '180')));
  await press('Next', '3-4 activities', 'Next', 'Date', 'Custom', 'Ratio', 'Confirm', 'Turn on notifications');
  if (isIPhone) await press('Continue'); // asks for the consent to tracking
  await press('Log in', 'Cancel', 'Continue with Google', 'Continue');
  return [...unseen, ...(await phone.see('Breakfast'))];
}
