// Measures the exported app, a long list and the Redux store, and prints the results: npm run bench
import { resolve } from 'node:path';
import { pathToFileURL } from 'node:url';
import { build } from 'esbuild';
import { measureList } from './components/bench';
import { measureApp } from './measureApp';

/**
 * Prints a value, and its ratio to `empty`, the value of the empty app. Times are compared with the start-up of the
 * empty app, the only time that is measured there.
 */
function print(name: string, value: number, unit: string, empty?: number) {
  const reference = unit === 'ms' ? 'start-up of the empty app' : 'empty app';
  const ratio = empty ? ` (${(value / empty).toFixed(2)} × ${reference})` : '';
  console.log(`${name.padEnd(44)}${value.toFixed(unit === '%' ? 1 : 0)} ${unit}${ratio}`);
}

async function printApp() {
  const { empty, app } = await measureApp();
  print('Start-up of the empty app', empty.button, 'ms');
  print('Start to rendered diary', app.rendered, 'ms', empty.button);
  print('Start to visible diary', app.visible, 'ms', empty.button);
  print('Scripts of the first screen, gzipped', app.scripts, 'KB', empty.scripts);
  print('Switch to a tab', app.laterTab, 'ms', empty.button);
  print('Switch to a tab for the first time', app.firstTab, 'ms', empty.button);
  print('Open a meal with 8 foods', app.meal, 'ms', empty.button);
  print('Idle CPU use, of one core', app.idleCpu, '%', empty.idleCpu);
}

/** Measures the Redux store on its own, in Node. Bundles the `.web` files, because React Native can't run there. */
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
      // esbuild leaves this empty. Only the food catalogue needs it, to find the files in its folder.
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
