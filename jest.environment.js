const v8 = require('node:v8');

// Jest prints a warning if a worker needs more than half a second to exit. The more memory it uses, the longer that
// takes. So let workers collect garbage earlier, and skip Node's final clean-up by calling `process.exit()` again. After
// an uncaught error, this would also skip its message.
if (require.main?.path.includes('jest-worker')) {
  v8.setFlagsFromString('--heap-growing-percent=50');
  process.once('exit', (code) => code || process.exit());
}

module.exports = require('@react-native/jest-preset/jest/react-native-env');
