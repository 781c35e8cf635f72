import { existsSync, readdirSync, statSync } from 'node:fs';
import { resolve } from 'node:path';
import { fileURLToPath } from 'node:url';

/**
 * All files below a folder in a fixed order, or the file itself, without packages and generated code. Nothing when the
 * path does not exist. Folders are parted by "/" on every system.
 */
export function filesBelow(path: string): string[] {
  if (!existsSync(path)) return [];
  if (!statSync(path).isDirectory()) return [path];
  return readdirSync(path)
    .sort()
    .flatMap(name => (name === 'node_modules' || name === 'generated' ? [] : filesBelow(`${path}/${name}`)));
}

/** Changes when one of the files is written, or another is added or taken away. */
export function stampOf(files: readonly string[]): string {
  return `${Math.max(0, ...files.map(file => statSync(file).mtimeMs))}-${files.length}`;
}

/** Whether the module was started from the command line rather than imported. */
export function isMain(url: string): boolean {
  return process.argv[1] !== undefined && resolve(process.argv[1]) === fileURLToPath(url);
}
