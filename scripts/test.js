// Runs every check, then prints one line with the number of tests.
require('./setup')();
const { spawnSync } = require('node:child_process');
const { mkdirSync, readFileSync, rmSync } = require('node:fs');
const { join } = require('node:path');

const root = join(__dirname, '..');
const results = join(root, 'test-results');
mkdirSync(results, { recursive: true });
for (const file of ['jest.json', 'browser.json']) rmSync(join(results, file), { force: true });

const env = {
  ...process.env,
  EXPO_OFFLINE: '1',
  EXPO_NO_TELEMETRY: '1',
  PLAYWRIGHT_JSON_OUTPUT_NAME: 'test-results/browser.json',
};
let passed = 0;
let failed = 0;

/** Runs one step. A step that fails without a failed test, such as a type error, counts as one failure. */
function run(name, command, countTests = () => ({ passed: 0, failed: 0 })) {
  const start = Date.now();
  const { status } = spawnSync(`npx --no-install ${command}`, {
    cwd: root,
    env,
    stdio: 'inherit',
    shell: true,
  });
  const seconds = ((Date.now() - start) / 1000).toFixed(1);
  console.log(`${status === 0 ? 'ok' : 'FAILED'}: ${name}, ${seconds} s\n`);

  const tests = countTests();
  passed += tests.passed;
  failed += status !== 0 && tests.failed === 0 ? 1 : tests.failed;
  return status === 0;
}

/** The results of a test runner; zero tests if it has written none. */
function readResults(file, count) {
  try {
    return count(JSON.parse(readFileSync(join(results, file), 'utf8')));
  } catch {
    return { passed: 0, failed: 0 };
  }
}
const countJest = () =>
  readResults('jest.json', json => ({ passed: json.numPassedTests, failed: json.numFailedTests }));
// A test that passed at its second attempt counts as passed; the list above marks it as flaky.
const countPlaywright = () =>
  readResults('browser.json', ({ stats }) => ({
    passed: stats.expected + stats.flaky,
    failed: stats.unexpected,
  }));

run('format', 'oxfmt --check');
run('lint', 'oxlint');
run('types in the preview', 'tsc --noEmit');
run('types on iOS', 'tsc --noEmit -p tsconfig.ios.json');
run('types on Android', 'tsc --noEmit -p tsconfig.android.json');
run('unit and component tests', 'jest --json --outputFile=test-results/jest.json', countJest);
if (run('preview build', 'expo export -p web --dev --output-dir dist-dev')) {
  run('browser tests', 'playwright test --reporter=list,json', countPlaywright);
}
if (process.env.CI) {
  run('Android and iOS bundles', 'expo export -p android -p ios --output-dir dist-native');
}

console.log(`${passed} passed, ${failed} failed`);
process.exitCode = failed > 0 || passed === 0 ? 1 : 0;
