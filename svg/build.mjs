// Generates the app's components, images and animations from the drawings in this folder: node svg/build.mjs
import { execFileSync } from 'node:child_process';
import { readdirSync, readFileSync, writeFileSync } from 'node:fs';
import { fileURLToPath } from 'node:url';
import sparticuz from '@sparticuz/chromium';
import { chromium } from 'playwright-core';
import { adAnimations } from './ads.mjs';
import { animations } from './animations.mjs';
import { toComponent } from './component.mjs';
import { readDrawing } from './drawing.mjs';

const root = new URL('../', import.meta.url);
const assets = new URL('packages/clients/halvora/halvora-elements/src/assets/', root);

const IMAGES_ONLY = ['splash-background.svg', 'notification-icon.svg'];

const components = readdirSync(new URL('./', import.meta.url))
  .filter((file) => file.endsWith('.svg') && !IMAGES_ONLY.includes(file))
  .map(toComponent)
  .map(({ name, source }) => {
    const file = fileURLToPath(new URL(`${name}.tsx`, assets));
    writeFileSync(file, source);
    return file;
  });
execFileSync('npx', ['biome', 'check', '--write', ...components], { cwd: root, stdio: 'inherit' });

const rounded = (_, value) => (typeof value === 'number' ? Math.round(value * 1000) / 1000 : value);
const writeAnimations = (files, folder) => {
  for (const [name, animation] of Object.entries(files))
    writeFileSync(new URL(`${name}.json`, folder), JSON.stringify(animation, rounded));
};
writeAnimations(animations, assets);
writeAnimations(adAnimations, new URL('packages/clients/halvora/halvora-monetization/src/assets/', root));

const background = readDrawing('splash-background.svg');
const logo = readDrawing('tolvek-logo.svg');
const pibbo = readDrawing('pibbo-happy.svg');

const browser = await chromium.launch({
  executablePath: await sparticuz.executablePath(),
  args: ['--disable-gpu', '--disable-quic', '--disable-background-networking', '--disable-component-update'],
});
async function draw(svg, width, height, file) {
  const page = await browser.newPage({ viewport: { width, height } });
  await page.setContent(`<style>*{margin:0}svg{display:block;width:100vw;height:100vh}</style>${svg}`);
  writeFileSync(file, await page.screenshot({ omitBackground: true }));
  await page.close();
}
await draw(background, 780, 1688, new URL('splash.png', assets));
await draw(logo, 480, 480, new URL('assets/splash-logo.png', root));
await draw(logo, 192, 192, new URL('assets/favicon.png', root));
await draw(logo.replace(' rx="34"', ''), 1024, 1024, new URL('assets/icon.png', root));
// Android crops adaptive icons to a circle or another shape, so leave a wide margin.
await draw(pibbo.replace('0 0 90 100', '-40 -35 170 170'), 1024, 1024, new URL('assets/adaptive-icon.png', root));
await draw(readDrawing('notification-icon.svg'), 96, 96, new URL('assets/notification-icon.png', root));
await browser.close();

// The web page shows the background and the logo until the app has loaded.
const page = new URL('public/index.html', root);
const inline = (svg) => svg.replace(/\n| id="[^"]*"/g, '');
const cover = '<svg preserveAspectRatio="xMidYMid slice" style="max-width:720px"'; // the maximum width of the app
writeFileSync(
  page,
  readFileSync(page, 'utf8').replace(
    /(<!-- drawings -->).*(<!-- end -->)/s,
    `$1\n      ${inline(background).replace('<svg', cover)}\n      ${inline(logo)}\n      $2`,
  ),
);
