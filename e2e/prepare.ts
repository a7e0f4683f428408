// Runs before the end-to-end tests. It builds the web app, and importing `browser.ts` unpacks Chromium. Otherwise all test
// files would do that at the same time.
import { spawnSync } from 'node:child_process';
import './browser';

// Without the output, which lists all files of the build. Errors are printed to `stderr`.
const { status } = spawnSync('npm run build:web', { shell: true, stdio: ['ignore', 'ignore', 'inherit'] });
process.exitCode = status ?? 1;
