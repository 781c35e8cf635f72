import { type ParseArgsConfig, parseArgs } from 'node:util';

type Options = NonNullable<ParseArgsConfig['options']>;

/** What was written after a command. `--help` ends it with its usage, as does an option that it does not know. */
export function readOptions<T extends Options>(usage: string, options: T) {
  try {
    const config = { allowPositionals: true, options: { ...options, help: { type: 'boolean' } } } as const;
    const { values, positionals } = parseArgs<{ allowPositionals: true; options: T }>(config);
    if (!('help' in values)) return { values, positionals };
    console.log(usage);
    process.exit(0);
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
