import type { Plugin } from 'vite';

/** "src/guild_social/mail/item_mail.ts" belongs to "guild_social-mail". */
function featureOf(file: string): string | null {
  const folders = file
    .slice(file.search(/src[\\/](?!.*src[\\/])/))
    .split(/[\\/]/)
    .slice(1, -1);
  return folders.slice(0, 2).join('-') || null;
}

/**
 * Packs the program into a few files instead of a hundred until the login screen stands, since each costs a round
 * trip: one up to the loading screen, one for the main scene, one for the data objects. Windows still come on demand.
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
                  { name: 'start', tags: ['$initial'], priority: 4 },
                  { name: 'main', test: /src[\\/]game[\\/]mainScene\.ts$/, priority: 3 },
                  { name: 'data', test: /src[\\/]game[\\/]dataObjects\.ts$/, priority: 2 },
                  // The engine's own parts on demand, such as hosts, must not wait for anything else.
                  { name: 'shared', test: /src[\\/](core|data|net|ui)[\\/]/, minShareCount: 2, priority: 1 },
                  // What the windows of one feature share is fetched with the first of them.
                  { name: featureOf, debugName: 'features', test: /src[\\/](?!engine)/, minShareCount: 2, priority: 0 },
                ],
              },
            },
          },
        },
      };
    },
  };
}
