import type { Plugin } from 'vite';

/** Parts of PixiJS that would be packed into the game's first file though nothing uses them, and what replaces them. */
const UNUSED: [file: RegExp, code: string][] = [
  // Its own input, accessibility and text, which it fetches once it runs (`skipExtensionImports`), and its sprite sheets.
  [/\/(environment-\w+\/\w+All|spritesheet\/init)\.mjs$/, 'export {}'],
  // `pixi.js/unsafe-eval` prepares them, too: particles, and the buffers of WebGPU.
  [/\/ParticleBuffer\.mjs$/, 'export class ParticleBuffer {}'],
  [/\/generateParticleUpdatePolyfill\.mjs$/, 'export const generateParticleUpdatePolyfill = undefined'],
  [/\/GpuUboSystem\.mjs$/, 'export class GpuUboSystem {}'],
];

export function leanPixi(): Plugin {
  return {
    name: 'lean-pixi',
    enforce: 'pre',
    load: id => (id.includes('/pixi.js/lib/') && UNUSED.find(([file]) => file.test(id))?.[1]) || null,
  };
}
