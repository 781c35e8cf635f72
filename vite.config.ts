import { defineConfig } from 'vite';
import { fewFiles } from './tools/fewFiles.ts';
import { firstFiles } from './tools/firstFiles.ts';
import { nameByContent } from './tools/publishedNames.ts';
import { staticBlocks } from './tools/staticBlocks.ts';
import { steadyImports } from './tools/steadyImports.ts';

export default defineConfig({
  // Relative addresses: the built folder runs from any path.
  base: './',
  publicDir: 'out/public',
  plugins: [firstFiles(), nameByContent(), fewFiles(), steadyImports(), staticBlocks()],
  build: {
    outDir: 'dist',
    // What phones of 2021 read, once `staticBlocks` is through with it.
    target: 'es2022',
    assetsInlineLimit: 0,
    chunkSizeWarningLimit: 900,
  },
});
