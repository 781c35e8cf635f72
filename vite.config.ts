import { defineConfig } from 'vite';
import { fewFiles } from './tools/fewFiles.ts';
import { firstFiles } from './tools/firstFiles.ts';
import { nameByContent } from './tools/publishedNames.ts';
import { steadyImports } from './tools/steadyImports.ts';

export default defineConfig({
  // Relative addresses: the built folder runs from any path.
  base: './',
  publicDir: 'out/public',
  plugins: [firstFiles(), nameByContent(), fewFiles(), steadyImports()],
  build: {
    outDir: 'dist',
    target: 'es2022',
    assetsInlineLimit: 0,
    chunkSizeWarningLimit: 900,
  },
});
