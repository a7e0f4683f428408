const { getDefaultConfig } = require('expo/metro-config');
const joinLocales = require('./scripts/joinLocales');

joinLocales();

const config = getDefaultConfig(__dirname);

// Babel inlines these variables, so a cached file is only valid for the values that it was compiled with.
config.cacheVersion = JSON.stringify(
  Object.entries(process.env)
    .filter(([name]) => name.startsWith('EXPO_PUBLIC_'))
    .sort(),
);

/** Large modules that the app imports but never uses. They are replaced by empty ones. */
const EMPTY = ['re2js'];
const EMPTY_IN_BROWSERS = [
  '@sentry-internal/replay',
  '@sentry-internal/replay-canvas',
  'expo-file-system',
  'expo-updates',
];

config.resolver.resolveRequest = (context, name, platform) => {
  const isWeb = platform === 'web';
  if (EMPTY.includes(name) || (isWeb && EMPTY_IN_BROWSERS.includes(name))) return { type: 'empty' };
  // Unused as well, but `@sentry/browser` calls a function of this module on import, so replace it with a stub.
  if (isWeb && name === '@sentry-internal/feedback')
    return { type: 'sourceFile', filePath: require.resolve('halvora-utils/src/errors/noFeedback.js') };
  return context.resolveRequest(context, name, platform);
};

module.exports = config;
