/// <reference types="expo/types/metro-require" />

/** The texts of each language but English. `scripts/joinLocales.js` writes the files; each is loaded on first use. */
export const languageFiles = require.context('../../../../../.expo/languages', false, /\w+\.json$/, 'lazy');
