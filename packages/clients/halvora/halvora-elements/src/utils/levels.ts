import { ACCURACY_PERCENTS, Level, memoizeLast } from 'core';
import type { GlobalUser } from 'documents';

const LEVELS = {
  easy: { background: '#E5FFE6', color: '#6BD26D', percents: 33 },
  medium: { background: '#FFF6C6', color: '#FFB342', percents: 66 },
  hard: { background: '#FFE8FF', color: '#EA6E6E', percents: 100 },
};
const rowOf = (level: Level) => LEVELS[level] ?? LEVELS.easy;

export const getLevelColor = memoizeLast((level: Level) => {
  const { background, color } = rowOf(level);
  return { background, color };
});

export const useLevelColors = getLevelColor;

export const getLevelPercents = (level: Level) => rowOf(level).percents;

/** Returns by how many percent calories and macronutrients may differ from their targets. */
export const getUserAccuracy = (user?: GlobalUser | null) =>
  ACCURACY_PERCENTS[user ? user.common.calculations.accuracy : Level.easy];
