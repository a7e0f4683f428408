import { Platform } from 'react-native';
import type { Phone } from './phone';

/** Goes from the intro to the diary, and returns descriptions of everything that was out of sight on the way. */
export async function completeOnboarding(phone: Phone): Promise<string[]> {
  const isIPhone = Platform.OS === 'ios';
  const unseen: string[] = [];
  const press = async (...names: string[]) => {
    for (const name of names) unseen.push(...(await phone.press(name)));
  };
  await press("Let's Start", 'Male', 'Next', 'Lose weight', 'Next', 'Birth date');
  if (isIPhone) await press('Confirm'); // on Android, `device.ts` confirms the native date picker
  await press('Next');
  unseen.push(...(await phone.fill('Current weight', '80')));
  unseen.push(...(await phone.fill('Goal weight', '70')));
  await press('Next');
  unseen.push(...(await phone.fill('Your height', '180')));
  await press('Next', '3-4 activities', 'Next', 'Date', 'Custom', 'Ratio', 'Confirm', 'Turn on notifications');
  if (isIPhone) await press('Continue'); // the explanation before the iOS tracking prompt
  await press('Log in', 'Cancel', 'Continue with Google', 'Continue');
  return [...unseen, ...(await phone.see('Breakfast'))];
}
