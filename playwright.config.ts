import { defineConfig } from '@playwright/test';
import { phone } from './e2e/phone';
import { findBrowser } from './scripts/browser';

export default defineConfig({
  testDir: 'e2e',
  outputDir: 'test-results/browser',
  fullyParallel: true,
  forbidOnly: process.env['CI'] !== undefined,
  // On a busy machine a test's touch can come too late.
  retries: process.env['CI'] === undefined ? 0 : 2,
  // Long tests need this on a busy machine. A step that finds no element fails earlier, after `actionTimeout`.
  timeout: 150_000,
  expect: { timeout: 30_000 },
  reporter: [['list']],
  use: {
    ...phone,
    // The map's initial centre. Any other location could arrive late and move the map during a test's touch.
    geolocation: { latitude: 37.576, longitude: 126.9769 },
    // The first tests have to wait while the sandbox generates its pictures.
    actionTimeout: 45_000,
    // Recording a trace takes as long as the test itself. Use `--trace on` to record one without a retry.
    trace: 'on-first-retry',
    screenshot: 'only-on-failure',
    launchOptions: findBrowser(),
  },
});
