import { availableParallelism, totalmem } from 'node:os';
import { defineConfig } from '@playwright/test';
import { findChromium } from './scripts/chromium.mjs';

const port = Number(process.env.PORT ?? 4700);

export default defineConfig({
  testDir: 'journeys',
  testMatch: '**/*.journey.ts',
  outputDir: 'test-results',
  fullyParallel: true,
  // More of them end no sooner, and each comes closer to its limits. One takes half a gigabyte.
  workers: Number(process.env.WORKERS ?? Math.min(availableParallelism(), Math.ceil(totalmem() / 2 ** 30))),
  // These cost time only where something fails; the report names what needed a second try.
  retries: 1,
  timeout: 180_000,
  expect: { timeout: 20_000 },
  reporter: [['list']],
  use: {
    baseURL: `http://127.0.0.1:${port}`,
    viewport: { width: 412, height: 915 },
    hasTouch: true,
    locale: 'en-US',
    timezoneId: 'UTC',
    permissions: ['clipboard-read', 'clipboard-write'],
    // A trace takes as much of the machine as the test itself: ask for one with `--trace on`.
    trace: 'on-first-retry',
    launchOptions: {
      executablePath: findChromium(),
      args: ['--disable-background-networking', '--disable-component-update', '--disable-sync'],
    },
  },
  webServer: {
    command: 'npx tsx sandbox/main.ts',
    env: { PORT: String(port) },
    url: `http://127.0.0.1:${port}/mailbox`,
    reuseExistingServer: false,
  },
});
