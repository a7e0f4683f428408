// Runs `npm ci` if node_modules doesn't match the lock file. `npm start` and `npm test` run this script first, so it
// can't use any packages.
import { execSync } from 'node:child_process';
import { readFileSync } from 'node:fs';

const root = new URL('../', import.meta.url);
const packagesOf = (file) => JSON.parse(readFileSync(new URL(file, root), 'utf8')).packages;

function isInstalled() {
  let present;
  try {
    present = packagesOf('node_modules/.package-lock.json');
  } catch {
    return false;
  }
  // npm skips optional packages that don't support this platform.
  return Object.entries(packagesOf('package-lock.json')).every(
    ([path, { version, link, optional }]) =>
      !path.startsWith('node_modules/') ||
      optional ||
      (present[path]?.version === version && present[path]?.link === link),
  );
}

if (!isInstalled()) {
  console.log('Installing packages. This takes about a minute, and is only needed when the lock file has changed.');
  execSync('npm ci --no-audit --no-fund --loglevel=error', { cwd: root, stdio: 'inherit' });
}
