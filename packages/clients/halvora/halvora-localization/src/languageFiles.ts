/// <reference types="expo/types/metro-require" />

/** The tables of all languages but English, by their paths; each loads when it is asked for. */
export const languageFiles = require.context('../../../../../src/locales', true, /\/(?!en)\w+\.json$/, 'lazy');
