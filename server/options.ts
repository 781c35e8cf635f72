import { type ParseArgsConfig, parseArgs } from 'node:util';

type Options = NonNullable<ParseArgsConfig['options']>;

/**
 * What was written after a command. `--help` ends it with its usage, as does an option or word that it does not know.
 * Unless `words` says which ones it takes, it takes none.
 */
export function readOptions<T extends Options>(usage: string, options: T, words: readonly string[] | 'any' = []) {
  try {
    const config = { allowPositionals: true, options: { ...options, help: { type: 'boolean' } } } as const;
    const { values, positionals } = parseArgs<{ allowPositionals: true; options: T }>(config);
    if ('help' in values) {
      console.log(usage);
      process.exit(0);
    }
    const unknown = words === 'any' ? undefined : positionals.find(word => !words.includes(word));
    if (unknown !== undefined) throw new Error(`Unknown word '${unknown}'`);
    return { values, positionals };
  } catch (error) {
    console.error(`${(error as Error).message}\n\n${usage}`);
    process.exit(1);
  }
}

/** Ending npm is meant to end the program that it has started, but npm does not pass that on. */
export function endWithNpm(stop: () => void): void {
  const { ppid } = process;
  if (process.env['npm_command']) setInterval(() => process.ppid === ppid || stop(), 500);
}
