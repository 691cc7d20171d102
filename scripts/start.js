// Starts the sandbox server and the browser preview, and prints the preview's address.
require('./setup')();
const { spawn } = require('node:child_process');
const http = require('node:http');
const { join } = require('node:path');

const root = join(__dirname, '..');
const port = process.env.PORT ?? '8081';
const sandboxPort = process.env.SANDBOX_PORT ?? '4000';

const environment = {
  ...process.env,
  SANDBOX_PORT: sandboxPort,
  BROWSER: 'none',
  EXPO_NO_TELEMETRY: '1',
  EXPO_OFFLINE: '1',
};
delete environment.CI; // with CI set, Metro does not watch for edits

function run(args, extraEnvironment = {}) {
  return spawn(process.execPath, args, {
    cwd: root,
    stdio: 'inherit',
    env: { ...environment, ...extraEnvironment },
  });
}

// With `SANDBOX_HOST`, an iPhone also loads the app's script from the computer's address in the local network.
const hostOption = process.env.SANDBOX_HOST ? '--lan' : '--localhost';

const children = [
  run(
    [
      require.resolve('tsx/cli'),
      'watch',
      '--clear-screen=false',
      '--include=sandbox/api/*.graphql', // read as files, not imported
      'sandbox/main.ts',
    ],
    { PORT: sandboxPort },
  ),
  run([join(root, 'node_modules/expo/bin/cli'), 'start', hostOption, '--port', port]),
];

let isStopped = false;
function stop() {
  isStopped = true;
  for (const child of children) child.kill();
}
process.on('SIGINT', stop).on('SIGTERM', stop);
for (const child of children) {
  child.on('exit', code => {
    stop();
    process.exitCode ??= code ?? 0;
  });
}

function printAddressWhenReady() {
  if (isStopped) return;
  http
    .get(`http://127.0.0.1:${port}`, response => {
      response.resume();
      console.log(`\n누비코 is at http://127.0.0.1:${port}`);
      console.log(`Its sandbox server is at http://127.0.0.1:${sandboxPort}/sandbox\n`);
    })
    .on('error', () => setTimeout(printAddressWhenReady, 300));
}
printAddressWhenReady();
