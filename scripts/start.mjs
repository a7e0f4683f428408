// Starts the local backend, then Expo's web server. Stops the backend when the web server ends.
import { spawn } from 'node:child_process';
import { once } from 'node:events';

// Use the local backend even if `.env` has the settings of a release. The variables of the shell take precedence over it.
process.env.EXPO_PUBLIC_ENV ??= 'local';

const children = [];
const run = (command, args, stdio) => {
  const child = spawn(command, args, { stdio });
  children.push(child);
  return child;
};
const stop = () => {
  for (const child of children) child.kill('SIGTERM');
};
for (const signal of ['SIGINT', 'SIGTERM']) process.on(signal, stop);

const services = run('node', ['--import', 'tsx', 'packages/services/local/src/main.ts'], ['ignore', 'pipe', 'inherit']);
services.stdout.pipe(process.stdout);
services.on('exit', (code) => {
  if (code) console.error('The local backend has stopped unexpectedly.');
});
await Promise.race([once(services.stdout, 'data'), once(services, 'exit')]);
if (services.exitCode === null) {
  const app = run('node', ['node_modules/expo/bin/cli', 'start', '--web', ...process.argv.slice(2)], 'inherit');
  const [code] = await once(app, 'exit');
  process.exitCode = code ?? 0;
} else process.exitCode = 1;
stop();
