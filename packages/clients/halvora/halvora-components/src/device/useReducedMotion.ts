import { useSyncExternalStore } from 'react';
import { AccessibilityInfo } from 'react-native';

let reduced = false;

function subscribe(onChange: () => void) {
  const set = (value: boolean) => {
    reduced = value;
    onChange();
  };
  AccessibilityInfo.isReduceMotionEnabled().then(set, () => undefined);
  const subscription = AccessibilityInfo.addEventListener('reduceMotionChanged', set);
  return () => subscription.remove();
}

const isReduced = () => reduced;

/** Whether the user has turned on reduced motion. Components then fade or jump instead of sliding. */
export const useReducedMotion = () => useSyncExternalStore(subscribe, isReduced, isReduced);
