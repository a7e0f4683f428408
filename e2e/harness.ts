import assert from 'node:assert/strict';
import { type ChildProcess, spawn } from 'node:child_process';
import { once } from 'node:events';
import { createReadStream, existsSync, mkdtempSync, rmSync, statSync } from 'node:fs';
import { createServer } from 'node:http';
import { tmpdir } from 'node:os';
import { extname, join } from 'node:path';
import type { BrowserContextOptions, Page } from 'playwright-core';
import { startBrowser } from './browser';

const DIST = 'dist/web';
const TYPES: Record<string, string> = {
  '.html': 'text/html',
  '.js': 'text/javascript',
  '.png': 'image/png',
  '.ttf': 'font/ttf',
};
/** The build names its files after what is in them. */
const FOREVER = 'public, max-age=31536000, immutable';
/** Where the build looks for the services; the browser is told to go to the test's own instead. */
const BUILT_IN_PORT = 7021;

/** Serves an exported app as a web server would: every path that is no file is the app. */
export async function startPages(folder = DIST) {
  const server = createServer((request, reply) => {
    const wanted = join(folder, decodeURIComponent(new URL(request.url ?? '/', 'http://local').pathname));
    const file = existsSync(wanted) && statSync(wanted).isFile() ? wanted : join(folder, 'index.html');
    reply.writeHead(200, {
      'content-type': TYPES[extname(file)] ?? 'application/octet-stream',
      'cache-control': extname(file) === '.html' ? 'no-cache' : FOREVER,
    });
    if (request.method === 'HEAD') reply.end();
    else createReadStream(file).pipe(reply);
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

/** The local services as a process of their own, so that they can be killed. They end with the test that started them. */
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
    const ended = once(services, 'exit').then(([code]) => assert.fail(`The services ended at their start (${code})`));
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

/** The app, exported before, in a browser of its own with services of its own. */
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
    const pages = await startPages();
    ends.push(pages.close);
    const services = new Services(await findFreePort());
    ends.push(() => services.remove());
    await services.start();
    const browser = await startBrowser([`--host-resolver-rules=MAP *:${BUILT_IN_PORT} 127.0.0.1:${services.port}`]);
    ends.push(browser.close);
    const context = await browser.open(options);
    return {
      url: pages.url,
      services,
      context,
      /** Another phone, which shares nothing with the first. */
      openDevice: () => browser.open(options),
      async open(path = '/'): Promise<Page> {
        const page = await context.newPage();
        await page.goto(pages.url + path);
        return page;
      },
      /** Has the next such request do its work, and its reply get lost. */
      loseReply: (page: Page, url: string | RegExp) =>
        page.route(
          url,
          async (route) => {
            await route.fetch({ url: route.request().url().replace(/:\d+/, `:${services.port}`) });
            await page.waitForTimeout(1000); // the database tells of the change before that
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
