import { defineConfig } from 'vitest/config';

/** Tests that drive the built game in a real Chromium. */
export default defineConfig({
  test: {
    include: ['tools/browser/**/*.browser.ts'],
    environment: 'node',
    fileParallelism: false,
    testTimeout: 60_000,
    hookTimeout: 120_000,
  },
});
