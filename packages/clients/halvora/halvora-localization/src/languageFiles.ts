/// <reference types="expo/types/metro-require" />

/** One file for each language but English, joined when the bundler starts; each loads when it is asked for. */
export const languageFiles = require.context('../../../../../.expo/languages', false, /\w+\.json$/, 'lazy');
