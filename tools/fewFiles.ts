import type { Plugin } from 'vite';

/**
 * Packs the program into a few files instead of a hundred until the login screen stands, since each costs a way to the
 * server and back: one up to the loading screen, one for the main scene. Windows still come on demand.
 * A page's own program must not await anything at its top: the files that come later wait until it has run.
 */
export function fewFiles(): Plugin {
  return {
    name: 'few-files',
    config({ build }) {
      // Packages for chat platforms are a single script anyway.
      if (build?.lib) return;
      return {
        build: {
          rolldownOptions: {
            // The first windows come with the main scene on purpose.
            checks: { ineffectiveDynamicImport: false },
            output: {
              codeSplitting: {
                // Each takes along what it needs, so that no file waits for one that waits for it.
                groups: [
                  { name: 'start', tags: ['$initial'], priority: 2 },
                  { name: 'main', test: /src[\\/]game[\\/]mainScene\.ts$/, priority: 1 },
                  // The engine's own parts on demand, such as hosts, must not wait for anything else.
                  { name: 'shared', test: /src[\\/](?!engine)/, minShareCount: 2, priority: 0 },
                ],
              },
            },
          },
        },
      };
    },
  };
}
