import type { Plugin } from 'vite';

/**
 * Packs the program into a few files instead of a hundred until the login screen stands, since each costs a way to the
 * server and back. Windows still come on demand.
 */
export function fewFiles(): Plugin {
  return {
    name: 'few-files',
    config({ build }) {
      // Packages for chat platforms are a single script anyway.
      if (build?.lib) return;
      // With several pages each gets only its own.
      const entriesAware = Array.isArray(build?.rolldownOptions?.input);
      // The engine's own parts on demand, such as hosts, must not wait for anything else.
      const shared = {
        test: /src[\\/](?!engine)/,
        minShareCount: 2,
        entriesAware: true,
        entriesAwareMergeThreshold: 40_000,
      };
      return {
        build: {
          rolldownOptions: {
            output: {
              // Modules run in their own order, whatever files they share.
              strictExecutionOrder: true,
              codeSplitting: {
                groups: [
                  { name: 'start', tags: ['$initial'], entriesAware, priority: 2 },
                  { name: 'shared', ...shared, priority: 1 },
                ],
              },
              chunkFileNames: ({ name }) => `assets/${name.split('~')[0]}-[hash].js`,
            },
          },
        },
      };
    },
  };
}
