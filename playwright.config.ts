import { defineConfig } from '@playwright/test';
import { phone } from './e2e/phone';
import { findBrowser } from './scripts/browser';

export default defineConfig({
  testDir: 'e2e',
  outputDir: 'test-results/browser',
  fullyParallel: true,
  forbidOnly: process.env['CI'] !== undefined,
  // On a busy machine a finger of the test can come too late.
  retries: process.env['CI'] === undefined ? 0 : 2,
  // A long walk takes a busy machine long; one step that finds nothing to press ends it sooner.
  timeout: 150_000,
  expect: { timeout: 30_000 },
  reporter: [['list']],
  use: {
    ...phone,
    // Where the map begins anyway: a location that comes late would move it under the test's finger.
    geolocation: { latitude: 37.576, longitude: 126.9769 },
    // The first walks wait while the sandbox draws its pictures.
    actionTimeout: 45_000,
    // Recording takes as long as the walk itself; `--trace on` asks for it here.
    trace: 'on-first-retry',
    screenshot: 'only-on-failure',
    launchOptions: findBrowser(),
  },
});
