import { execSync } from 'node:child_process';
import { join } from 'node:path';
import type { BrowserContextOptions, Page } from 'playwright-core';
import { startBrowser } from '../browser';

const DIST = 'dist/components';
/** No server runs at this address: Playwright intercepts the requests and responds with the built files. */
const ADDRESS = 'http://localhost/';

/** Builds the component gallery and starts a browser, in which `open` shows one section. */
export async function openComponents() {
  const command = `npx expo export --platform web --output-dir ../../${DIST}`;
  execSync(command, { cwd: 'e2e/components', stdio: ['ignore', 'ignore', 'inherit'] });
  const browser = await startBrowser();
  return {
    async open(section: string, look: Record<string, string> = {}, options: BrowserContextOptions = {}): Promise<Page> {
      const context = await browser.open({ locale: 'en-US', ...options });
      await context.route(`${ADDRESS}**`, (route) => {
        const { pathname } = new URL(route.request().url());
        return route.fulfill({ path: join(DIST, pathname === '/' ? 'index.html' : decodeURIComponent(pathname)) });
      });
      const page = await context.newPage();
      await page.goto(`${ADDRESS}?${new URLSearchParams({ section, ...look })}`);
      await page.getByRole('button', { name: section, exact: true }).waitFor();
      return page;
    },
    close: browser.close,
  };
}
