// Runs before the end-to-end tests. It builds the web app, and importing `browser.ts` unpacks Chromium. Otherwise all test
// files would do that at the same time.
import { spawnSync } from 'node:child_process';
import './browser';
import { DIST } from './harness';

// Without `.env`: with the settings of a release, the tests would sign up users in production.
const env = { ...process.env, EXPO_NO_DOTENV: '1' };
// Without the output, which lists all files of the build. Errors are printed to `stderr`.
const { status } = spawnSync(`npx expo export --platform web --output-dir ${DIST}`, {
  shell: true,
  env,
  stdio: ['ignore', 'ignore', 'inherit'],
});
process.exitCode = status ?? 1;
