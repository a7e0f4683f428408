// Prints how fast the exported app starts, how much it loads, and how fast its lists and its store are: npm run bench
import { readFileSync } from 'node:fs';
import { join, resolve } from 'node:path';
import { pathToFileURL } from 'node:url';
import { gzipSync } from 'node:zlib';
import { build } from 'esbuild';
import { measureList } from './components/bench';
import { startApp } from './harness';

const kilobytes = (bytes: number) => `${Math.round(bytes / 1024)} KB`;

async function measureStart() {
  const app = await startApp();
  try {
    const scripts = new Set<string>();
    app.context.on('request', (request) => {
      const { pathname } = new URL(request.url());
      if (pathname.endsWith('.js')) scripts.add(pathname);
    });
    const start = performance.now();
    const page = await app.open();
    await page.getByRole('button').first().waitFor();
    const screen = performance.now() - start;
    const paint = await page.evaluate(() => performance.getEntriesByName('first-contentful-paint')[0]?.startTime ?? 0);
    const sources = [...scripts].map((path) => readFileSync(join('dist/web', path)));
    const sum = (sizes: number[]) => kilobytes(sizes.reduce((a, b) => a + b, 0));
    console.log(`first picture   ${Math.round(paint)} ms`);
    console.log(`first screen    ${Math.round(screen)} ms (3,000 of them wait for the network's state)`);
    console.log(
      `first load      ${sum(sources.map((s) => s.length))}, ${sum(sources.map((s) => gzipSync(s).length))} gzip`,
    );
  } finally {
    await app.close();
  }
}

/** The store as a browser runs it, without the rest of the app. */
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
      // Only the catalogue reads what lies beside it.
      'import.meta.url': JSON.stringify(pathToFileURL('packages/services/local/src/catalogue/index.ts')),
    },
    loader: { '.ttf': 'empty', '.png': 'empty' },
    logLevel: 'error',
  });
  const { measureStore } = await import(outfile);
  await measureStore();
}

measureStart()
  .then(measureList)
  .then(runStoreBench)
  .then(() => process.exit());
