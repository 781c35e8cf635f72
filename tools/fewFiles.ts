import type { Plugin } from 'vite';
import { firstPages, widgets } from '../src/login/flow/mainLayouts.ts';

/** "src/guild_social/mail/item_mail.ts" belongs to "guild_social-mail". */
function featureOf(file: string): string | null {
  const folders = file
    .slice(file.search(/src[\\/](?!.*src[\\/])/))
    .split(/[\\/]/)
    .slice(1, -1);
  return folders.slice(0, 2).join('-') || null;
}

const mainLayouts = new Set([...firstPages, ...widgets].map(name => `${name}.prefab.tsx`));
const isOnMainScreen = (file: string) =>
  mainLayouts.has(file.slice(Math.max(file.lastIndexOf('/'), file.lastIndexOf('\\')) + 1));

/**
 * Packs the program into a few files instead of a hundred until the login screen is there, since each costs a round
 * trip: one up to the loading screen, one for the main scene, one for the data objects, one for the main screen. Windows
 * still come on demand.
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
                  { name: 'field', test: isOnMainScreen, priority: 1.5 },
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
