import assert from 'node:assert/strict';
import { execFileSync } from 'node:child_process';
import { existsSync, mkdirSync, mkdtempSync, readFileSync, renameSync, rmSync } from 'node:fs';
import { join, resolve } from 'node:path';
import { type BrowserContextOptions, chromium } from 'playwright-core';

const PACKAGE = '@sparticuz/chromium';

/** The browser comes packed. This unpacks it when a version is first needed; `npm run e2e` does so before all tests. */
const folder = unpack();

function unpack() {
  const { version } = JSON.parse(readFileSync(`node_modules/${PACKAGE}/package.json`, 'utf8'));
  const target = resolve(`node_modules/.cache/chromium-${version}`);
  if (existsSync(target)) return target;
  mkdirSync(resolve(target, '..'), { recursive: true });
  // Only what is complete gets the name: neither a broken-off run nor one beside this leaves half a browser there.
  const unfinished = mkdtempSync(`${target}-`);
  try {
    // The package unpacks to the folder of temporary files, and nowhere else.
    execFileSync('node', ['-e', `import('${PACKAGE}').then((packed) => packed.default.executablePath())`], {
      env: { ...process.env, TMPDIR: unfinished },
      stdio: ['ignore', 'ignore', 'inherit'],
    });
    renameSync(unfinished, target);
  } catch (error) {
    rmSync(unfinished, { recursive: true, force: true });
    if (!existsSync(target)) throw error;
  }
  return target;
}

const PHONE: BrowserContextOptions = { viewport: { width: 390, height: 844 }, isMobile: true, hasTouch: true };

/** Opens phones, unless told otherwise. */
export async function startBrowser(args: string[] = []) {
  const browser = await chromium.launch({
    executablePath: join(folder, 'chromium'),
    handleSIGTERM: false, // or a test that has run out of its time would stay
    args: ['--disable-gpu', '--disable-quic', '--disable-background-networking', '--disable-component-update', ...args],
  });
  const failures: string[] = [];
  return {
    async open(options: BrowserContextOptions = {}) {
      const context = await browser.newContext({ ...PHONE, ...options });
      context.setDefaultTimeout(20_000);
      context.on('weberror', (error) => failures.push(String(error.error())));
      return context;
    },
    /** Nothing may have gone wrong in the pages without being caught. */
    async close() {
      await browser.close();
      assert.deepEqual(failures, []);
    },
  };
}
