import { existsSync, readFileSync } from 'node:fs';
import { dirname, join } from 'node:path/posix';

const STATIC_IMPORT = /^(?:import|export)\s+(?!type )(?:[^'"=;]*?from\s*)?'(\.[^']+)'/gm;

/** The modules whose code runs before that of a file. Types and `import()` don't count. */
export function readImports(file: string): string[] {
  return [...readFileSync(file, 'utf8').matchAll(STATIC_IMPORT)].flatMap(([, source]) => {
    const target = join(dirname(file), source!);
    return ['.ts', '.tsx', '/index.ts'].map(end => target + end).find(existsSync) ?? [];
  });
}

/** All modules that a program consists of, from the one that starts it. */
export function modulesOf(start: string): string[] {
  const modules = new Set([start]);
  for (const file of modules) for (const imported of readImports(file)) modules.add(imported);
  return [...modules];
}
