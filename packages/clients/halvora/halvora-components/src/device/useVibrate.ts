import { Vibration } from 'react-native';

const vibrate = (ms: number) => {
  if (ms > 0) Vibration.vibrate(ms);
};

/** Returns a function that vibrates for some milliseconds. iOS ignores the duration and uses its own. */
export const useVibrate = () => vibrate;
