import basic from '../../../../../../src/locales/basic/en.json';
import dietTracker from '../../../../../../src/locales/diet-tracker/en.json';
import family from '../../../../../../src/locales/family/en.json';
import fasting from '../../../../../../src/locales/fasting/en.json';
import general from '../../../../../../src/locales/general/en.json';
import habits from '../../../../../../src/locales/habits/en.json';
import medical from '../../../../../../src/locales/medical/en.json';
import programTraining from '../../../../../../src/locales/program-training/en.json';
import water from '../../../../../../src/locales/water/en.json';

/**
 * All groups of texts in one table. If two groups have the same key, the later one wins. For the other languages, the
 * same list of groups is in `scripts/joinLocales.js`.
 */
export default {
  ...family,
  ...general,
  ...medical,
  ...basic,
  ...fasting,
  ...habits,
  ...water,
  ...dietTracker,
  ...programTraining,
};
