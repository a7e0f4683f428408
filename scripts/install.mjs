// Plain Node, run first by `npm start` and `npm test`: installs what the lock file asks for and node_modules lacks.
import { execSync } from 'node:child_process';
import { readFileSync } from 'node:fs';

const root = new URL('../', import.meta.url);
const packagesOf = (file) => JSON.parse(readFileSync(new URL(file, root), 'utf8')).packages;

function installed() {
  let present;
  try {
    present = packagesOf('node_modules/.package-lock.json');
  } catch {
    return false;
  }
  // Optional packages are left out where they do not fit the machine.
  return Object.entries(packagesOf('package-lock.json')).every(
    ([path, { version, link, optional }]) =>
      !path.startsWith('node_modules/') ||
      optional ||
      (present[path]?.version === version && present[path]?.link === link),
  );
}

if (!installed()) {
  console.log('Installing packages (about a minute, only now and after changes of the lock file) …');
  execSync('npm ci --no-audit --no-fund --loglevel=error', { cwd: root, stdio: 'inherit' });
}
