import type { Plugin } from 'vite';

/** The module with the function that Vite puts around every `import()` of a page. */
const HELPER = '\0vite/preload-helper.js';

/** Lets `importFetched` fetch the files of every `import()`. */
export function steadyImports(): Plugin {
  let used = false;
  return {
    name: 'steady-imports',
    enforce: 'pre',
    config: ({ build }) => {
      if (build?.lib) return;
      const resolveDependencies = (file: string, others: string[], { hostType }: { hostType: string }) =>
        hostType === 'js' ? [...new Set([file, ...others])] : others;
      return { build: { modulePreload: { polyfill: false, resolveDependencies } } };
    },
    load(id) {
      if (id !== HELPER) return null;
      used = true;
      return "export { importFetched as __vitePreload } from '/src/engine/assets/code.ts';";
    },
    generateBundle(_options, bundle) {
      const imports = Object.values(bundle).some(file => file.type === 'chunk' && file.dynamicImports.length);
      if (imports && !used && !this.environment.config.build.lib) this.error(`${HELPER} is called something else now`);
    },
  };
}
