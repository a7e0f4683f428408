const { getDefaultConfig } = require('expo/metro-config');
const joinLocales = require('./scripts/joinLocales');

joinLocales();

const config = getDefaultConfig(__dirname);

// Settings are written into the compiled files: what was compiled with others must not be taken from the cache.
config.cacheVersion = JSON.stringify(
  Object.entries(process.env)
    .filter(([name]) => name.startsWith('EXPO_PUBLIC_'))
    .sort(),
);

/** Large libraries, or parts of some, that nothing here uses. */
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
  // The library calls it while it loads.
  if (isWeb && name === '@sentry-internal/feedback')
    return { type: 'sourceFile', filePath: require.resolve('halvora-utils/src/errors/noFeedback.js') };
  return context.resolveRequest(context, name, platform);
};

module.exports = config;
