import { defineConfig } from 'vite';
import { fewFiles } from './tools/fewFiles.ts';
import { firstFiles } from './tools/firstFiles.ts';
import { leanPixi } from './tools/leanPixi.ts';
import { nameByContent } from './tools/publishedNames.ts';
import { steadyImports } from './tools/steadyImports.ts';

export default defineConfig({
  // Relative addresses: the built folder runs from any path.
  base: './',
  publicDir: 'out/public',
  plugins: [leanPixi(), firstFiles(), nameByContent(), fewFiles(), steadyImports()],
  build: {
    outDir: 'dist',
    // The notices that the packages in the game want to be passed on with every copy.
    license: { fileName: 'licences.json' },
    // What phones of 2021 read. Fields are set as before: defining each takes many times as long.
    target: 'es2021',
    rolldownOptions: { transform: { assumptions: { setPublicClassFields: true } } },
    assetsInlineLimit: 0,
    chunkSizeWarningLimit: 900,
  },
});
