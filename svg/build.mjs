// Turns the drawings of this folder into components, pictures and the first page's own splash: node svg/build.mjs
import { readdirSync, readFileSync, writeFileSync } from 'node:fs';
import sparticuz from '@sparticuz/chromium';
import { chromium } from 'playwright-core';
import { splashAnimation } from './splashAnimation.mjs';

const here = new URL('./', import.meta.url);
const root = new URL('../', here);
const assets = new URL('packages/clients/halvora/halvora-elements/src/assets/', root);

const read = (file) =>
  readFileSync(new URL(file, here), 'utf8').replace(/<use href="(.+?)"\/>\n?/g, (_, part) => read(part));

const pascal = (name) => name.replace(/(^|-)(\w)/g, (_, __, letter) => letter.toUpperCase());
const camel = (name) => name.replace(/-(\w)/g, (_, letter) => letter.toUpperCase());

function toComponent(name, svg) {
  const tags = new Set();
  const body = svg
    .replace(/<(\/?)([a-z]+)/g, (_, slash, tag) => {
      if (tag !== 'svg') tags.add(pascal(tag));
      return `<${slash}${pascal(tag)}`;
    })
    .replace(/ ([a-z]+(?:-[a-z]+)+)=/g, (_, attribute) => ` ${camel(attribute)}=`)
    .replace(/<Svg /, '<Svg {...size} aria-hidden ')
    .trim();
  return `import Svg, { ${[...tags].sort().join(', ')} } from 'react-native-svg';
import type { DrawingProps } from './types';

export const ${name} = (size: DrawingProps) => (
${body}
);
`;
}

const drawings = readdirSync(here)
  .filter((file) => file.endsWith('.svg') && file !== 'splash-background.svg')
  .map((file) => [pascal(file.slice(0, -4)), read(file)]);
for (const [name, svg] of drawings) writeFileSync(new URL(`${name}.tsx`, assets), toComponent(name, svg));
writeFileSync(new URL('lottieSplashAnimation.json', assets), JSON.stringify(splashAnimation()));

const background = read('splash-background.svg');
const logo = read('tolvek-logo.svg');

const browser = await chromium.launch({
  executablePath: await sparticuz.executablePath(),
  args: ['--disable-gpu', '--disable-quic', '--disable-background-networking', '--disable-component-update'],
});
async function draw(svg, width, height, file, ground = 'transparent') {
  const page = await browser.newPage({ viewport: { width, height } });
  const filled = svg.replace('<svg ', `<svg width="${width}" height="${height}" xmlns="http://www.w3.org/2000/svg" `);
  await page.setContent(`<style>*{margin:0}svg{display:block}body{background:${ground}}</style>${filled}`);
  writeFileSync(new URL(file, root), await page.screenshot({ omitBackground: ground === 'transparent' }));
  await page.close();
}
await draw(background, 780, 1688, new URL('splash.png', assets));
await draw(logo.replace(' rx="34"', ''), 1024, 1024, 'assets/icon.png', '#8A51FF');
await draw(logo, 480, 480, 'assets/splash-logo.png');
await browser.close();

// The page shows these two before any script has loaded.
const page = new URL('public/index.html', root);
const inline = (svg) => svg.replace(/\n/g, '').trim();
writeFileSync(
  page,
  readFileSync(page, 'utf8').replace(
    /(<!-- drawings -->).*(<!-- end -->)/s,
    `$1\n      ${inline(background).replace('<svg', '<svg preserveAspectRatio="xMidYMid slice"')}\n      ${inline(logo)}\n      $2`,
  ),
);
