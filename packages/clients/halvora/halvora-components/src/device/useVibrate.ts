import { Vibration } from 'react-native';

const vibrate = (ms: number) => {
  if (ms > 0) Vibration.vibrate(ms);
};

/** Returns a function that vibrates for the given number of milliseconds. iOS always uses its own duration. */
export const useVibrate = () => vibrate;
