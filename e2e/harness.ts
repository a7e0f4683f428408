import assert from 'node:assert/strict';
import { type ChildProcess, spawn } from 'node:child_process';
import { once } from 'node:events';
import { createReadStream, existsSync, mkdtempSync, rmSync, statSync } from 'node:fs';
import { createServer } from 'node:http';
import { tmpdir } from 'node:os';
import { extname, join } from 'node:path';
import type { BrowserContextOptions, Page } from 'playwright-core';
import { startBrowser } from './browser';

/** Not `dist/web`, which may contain a release. */
export const DIST = 'dist/test';
const TYPES: Record<string, string> = {
  '.html': 'text/html',
  '.js': 'text/javascript',
  '.png': 'image/png',
  '.ttf': 'font/ttf',
};
/** File names in the build contain a hash of their content, so browsers can cache them forever. */
const FOREVER = 'public, max-age=31536000, immutable';
/** The port at which the exported app looks for the backend. Each test redirects the requests to its own backend. */
const BUILT_IN_PORT = 7021;

/** Serves an exported app. Every path that isn't a file returns index.html. */
export async function startWebServer(folder = DIST) {
  const server = createServer((request, response) => {
    const wanted = join(folder, decodeURIComponent(new URL(request.url ?? '/', 'http://local').pathname));
    const file = existsSync(wanted) && statSync(wanted).isFile() ? wanted : join(folder, 'index.html');
    response.writeHead(200, {
      'content-type': TYPES[extname(file)] ?? 'application/octet-stream',
      'cache-control': extname(file) === '.html' ? 'no-cache' : FOREVER,
    });
    if (request.method === 'HEAD') response.end();
    else createReadStream(file).pipe(response);
  }).listen(0, '127.0.0.1');
  await once(server, 'listening');
  const { port } = server.address() as { port: number };
  return { url: `http://127.0.0.1:${port}`, close: () => server.close() };
}

async function findFreePort() {
  const server = createServer().listen(0, '127.0.0.1');
  await once(server, 'listening');
  const { port } = server.address() as { port: number };
  server.close();
  await once(server, 'close');
  return port;
}

/** Runs the local backend in its own process, so that tests can kill it. It exits together with the test process. */
class Services {
  constructor(readonly port: number) {}

  private readonly folder = mkdtempSync(join(tmpdir(), 'tolvek-'));
  private process?: ChildProcess;

  async start() {
    const services = spawn('node', ['--import', 'tsx', 'packages/services/local/src/main.ts'], {
      env: { ...process.env, PORT: String(this.port), DATA: join(this.folder, 'services.jsonl') },
      stdio: ['ignore', 'pipe', 'inherit', 'ipc'],
    });
    this.process = services;
    const ended = once(services, 'exit').then(([code]) =>
      assert.fail(`The local backend failed to start (exit code ${code})`),
    );
    await Promise.race([once(services.stdout!, 'data'), ended]);
  }

  async kill() {
    if (this.process?.exitCode !== null || this.process.killed) return;
    this.process.kill('SIGKILL');
    await once(this.process, 'exit');
  }

  async remove() {
    await this.kill();
    rmSync(this.folder, { recursive: true });
  }
}

/** Opens the exported app in a new browser, with its own local backend. */
export async function startApp(options: BrowserContextOptions = {}) {
  const ends: (() => unknown)[] = [];
  const close = async (): Promise<void> => {
    try {
      await ends.pop()?.();
    } finally {
      if (ends.length) await close();
    }
  };
  try {
    const webServer = await startWebServer();
    ends.push(webServer.close);
    const services = new Services(await findFreePort());
    ends.push(() => services.remove());
    await services.start();
    const browser = await startBrowser([`--host-resolver-rules=MAP *:${BUILT_IN_PORT} 127.0.0.1:${services.port}`]);
    ends.push(browser.close);
    const context = await browser.open(options);
    return {
      url: webServer.url,
      services,
      context,
      /** Opens a browser context with its own storage, like another device. */
      openDevice: () => browser.open(options),
      async open(path = '/'): Promise<Page> {
        const page = await context.newPage();
        await page.goto(webServer.url + path);
        return page;
      },
      /**
       * Lets the next request to `url` reach the backend, but aborts it before the page gets the response. If the
       * request changes something, the page then still learns of it from its Firestore listener.
       */
      loseResponse: (page: Page, url: string | RegExp) =>
        page.route(
          url,
          async (route) => {
            await route.fetch({ url: route.request().url().replace(/:\d+/, `:${services.port}`) });
            // Wait for the Firestore listener, because a change can reach the page before the request fails.
            await page.waitForTimeout(1000);
            await route.abort();
          },
          { times: 1 },
        ),
      close,
    };
  } catch (error) {
    await close();
    throw error;
  }
}

export type App = Awaited<ReturnType<typeof startApp>>;
