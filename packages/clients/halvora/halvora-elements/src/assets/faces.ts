import rate1Active from './lottieRate1ActiveAnimation.json';
import rate1Inactive from './lottieRate1InactiveAnimation.json';
import rate2Active from './lottieRate2ActiveAnimation.json';
import rate2Inactive from './lottieRate2InactiveAnimation.json';
import rate3Active from './lottieRate3ActiveAnimation.json';
import rate3Inactive from './lottieRate3InactiveAnimation.json';
import rate4Active from './lottieRate4ActiveAnimation.json';
import rate4Inactive from './lottieRate4InactiveAnimation.json';
import rate5Active from './lottieRate5ActiveAnimation.json';
import rate5Inactive from './lottieRate5InactiveAnimation.json';

/** The animations of the rating faces from worst to best, each as [selected, unselected]. */
export const RATING_FACES = [
  [rate1Active, rate1Inactive],
  [rate2Active, rate2Inactive],
  [rate3Active, rate3Inactive],
  [rate4Active, rate4Inactive],
  [rate5Active, rate5Inactive],
] as const;
