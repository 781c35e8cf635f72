import type { Plugin } from 'vite';

/**
 * PixiJS's own input, accessibility and text, which it fetches once it runs, and its sprite sheets. Our display uses
 * none of them (`skipExtensionImports`), yet they would be packed into the game's first file.
 */
const UNUSED = /\/pixi\.js\/lib\/(environment-\w+\/\w+All|spritesheet\/init)\.mjs$/;

export function leanPixi(): Plugin {
  return {
    name: 'lean-pixi',
    enforce: 'pre',
    load: id => (UNUSED.test(id) ? 'export {}' : null),
  };
}
