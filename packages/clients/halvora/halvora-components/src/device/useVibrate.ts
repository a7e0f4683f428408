import { Vibration } from 'react-native';

const vibrate = (ms: number) => {
  if (ms > 0) Vibration.vibrate(ms);
};

/** Vibrates for some milliseconds; an iPhone always does so for its own fixed time. */
export const useVibrate = () => vibrate;
