import { defineConfig } from 'vitest/config';

export default defineConfig({
  test: {
    // The game's own lines begin with "[Name]". What a test prints is shown.
    onConsoleLog: text => !/^(\[\w+\] .*\n)+$/.test(text),
    projects: [
      {
        test: {
          name: 'unit and play tests',
          include: ['{src,server,content,art,tools}/**/*.test.{ts,tsx}'],
          // The game fetches them with the data objects.
          setupFiles: 'src/net/schema/generated/classes.js',
          // Every play test loads the whole program. The cache knows that a glob can change only if it has no type
          // argument.
          experimental: { fsModuleCache: true },
          // Generous, since a busy machine is no fault of the game.
          testTimeout: 120_000,
          hookTimeout: 60_000,
          expect: { poll: { timeout: 30_000, interval: 5 } },
        },
      },
      {
        test: {
          // They drive the built game in a real Chromium.
          name: 'browser',
          include: ['tools/browser/**/*.browser.ts'],
          fileParallelism: false,
          testTimeout: 180_000,
          hookTimeout: 120_000,
          expect: { poll: { timeout: 30_000 } },
        },
      },
    ],
  },
});
