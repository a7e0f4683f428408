// Measures the exported app, a long list and the Redux store, and prints the results: npm run bench
import { resolve } from 'node:path';
import { pathToFileURL } from 'node:url';
import { build } from 'esbuild';
import { measureList } from './components/bench';
import { measureApp } from './measureApp';

/** Prints a result, and its ratio to that of the empty app. */
function print(name: string, value: number, unit: string, empty?: number) {
  const ratio = empty ? ` (${(value / empty).toFixed(2)} times the empty app's)` : '';
  console.log(`${name.padEnd(44)}${value.toFixed(unit === '%' ? 1 : 0)} ${unit}${ratio}`);
}

async function printApp() {
  const { empty, app } = await measureApp();
  print('an empty app, to its first button', empty.button, 'ms');
  print('from the wait for the network to the diary', app.stands, 'ms', empty.button);
  print('… until nothing covers it any more', app.free, 'ms', empty.button);
  print('script for the first screen, packed', app.scripts, 'KB', empty.scripts);
  print('a tap on a tab, to the next frame', app.later, 'ms', empty.button);
  print('… the first time', app.first, 'ms', empty.button);
  print('a meal with 8 foods opened', app.meal, 'ms', empty.button);
  print('processor at rest, of one core', app.rest, '%', empty.rest);
}

/** Measures the store without the rest of the app, built as for browsers. */
async function runStoreBench() {
  const outfile = resolve('dist/store.bench.cjs');
  await build({
    entryPoints: ['src/store/store.bench.ts'],
    outfile,
    bundle: true,
    platform: 'node',
    alias: { 'react-native': 'react-native-web' },
    mainFields: ['browser', 'module', 'main'],
    resolveExtensions: ['.web.tsx', '.web.ts', '.web.js', '.tsx', '.ts', '.js', '.json'],
    define: {
      __DEV__: 'false',
      'process.env.EXPO_OS': '"web"',
      // Only the catalogue uses this, to read the files in its folder.
      'import.meta.url': JSON.stringify(pathToFileURL('packages/services/local/src/catalogue/index.ts')),
    },
    loader: { '.ttf': 'empty', '.png': 'empty' },
    logLevel: 'error',
  });
  const { measureStore } = await import(outfile);
  await measureStore();
}

printApp()
  .then(measureList)
  .then(runStoreBench)
  .then(() => process.exit());
