import assert from 'node:assert/strict';
import { execFileSync } from 'node:child_process';
import { existsSync, mkdirSync, mkdtempSync, readFileSync, renameSync, rmSync } from 'node:fs';
import { join, resolve } from 'node:path';
import { createQueue } from 'core';
import { type BrowserContextOptions, chromium } from 'playwright-core';

const PACKAGE = '@sparticuz/chromium';

// The packaged Chromium only runs on Linux (x64). Other systems use the installed Google Chrome.
const isPackaged = process.platform === 'linux' && process.arch === 'x64';
const executable = isPackaged ? { executablePath: join(unpack(), 'chromium') } : { channel: 'chrome' };

/** Unpacks the compressed Chromium of the package, unless this version has been unpacked before. Returns its folder. */
function unpack() {
  const { version } = JSON.parse(readFileSync(`node_modules/${PACKAGE}/package.json`, 'utf8'));
  const target = resolve(`node_modules/.cache/chromium-${version}`);
  if (existsSync(target)) return target;
  mkdirSync(resolve(target, '..'), { recursive: true });
  // Rename the folder only when it is complete, so that an interrupted or parallel run can't leave a broken browser.
  const unfinished = mkdtempSync(`${target}-`);
  try {
    // The package always unpacks to the system's temporary folder, so set that to ours.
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

const PHONE: BrowserContextOptions = {
  viewport: { width: 390, height: 844 },
  isMobile: true,
  hasTouch: true,
  locale: 'en-US', // by default, the app would start in the language of the developer's system
};

/** Starts Chromium. Its contexts emulate a phone unless their options say otherwise. */
export async function startBrowser(args: string[] = []) {
  const browser = await chromium.launch({
    ...executable,
    handleSIGTERM: false, // with Playwright's handler, a test process would keep running after its timeout
    args: ['--disable-gpu', '--disable-quic', '--disable-background-networking', '--disable-component-update', ...args],
  });
  const failures: string[] = [];
  const devTools = await browser.newBrowserCDPSession();
  const getContextIds = async () => (await devTools.send('Target.getBrowserContexts')).browserContextIds;
  const inTurn = createQueue();
  return {
    async open(options: BrowserContextOptions = {}) {
      const known = await getContextIds();
      const context = await browser.newContext({ ...PHONE, ...options });
      const browserContextId = (await getContextIds()).find((id) => !known.includes(id));
      // Open each page in a window of its own. Google Chrome hardly renders a tab behind another one, so taps on it
      // would take seconds.
      context.newPage = () =>
        inTurn(async () => {
          const opened = context.waitForEvent('page');
          await devTools.send('Target.createTarget', { url: 'about:blank', browserContextId, newWindow: true });
          return opened;
        });
      context.setDefaultTimeout(60_000); // a busy machine can need half a minute to open a page
      context.on('weberror', (error) => failures.push(String(error.error())));
      return context;
    },
    /** Closes the browser, and fails if any page had an uncaught error. */
    async close() {
      await browser.close();
      assert.deepEqual(failures, []);
    },
  };
}
