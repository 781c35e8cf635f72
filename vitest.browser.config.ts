import { defineConfig } from 'vitest/config';

/** Tests that drive the built game in a real Chromium. */
export default defineConfig({
  test: {
    include: ['tools/browser/**/*.browser.ts'],
    environment: 'node',
    fileParallelism: false,
    // Generous, since a busy machine is no fault of the game.
    testTimeout: 180_000,
    hookTimeout: 120_000,
    expect: { poll: { timeout: 30_000 } },
  },
});
