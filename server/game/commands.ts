import type { Feature } from './Feature';
import { Refusal, refuse } from './requests';
import type { Turn } from './Turn';

export type Command = (turn: Turn, words: string[]) => unknown;

/** An argument of a debug command as a whole number from 0 that fits every field. Anything else is refused. */
export function wholeNumber(word: string | undefined): number {
  return word && /^\d+$/.test(word) && Number(word) < 2 ** 31 ? Number(word) : refuse();
}

/** Runs a line of the debug window. A refusal tells which line it was, or which commands there are. */
export function runCommand(turn: Turn, line: string): void {
  const [name = '', ...words] = line.split(' ').filter(Boolean);
  const { commands } = turn.game;
  try {
    (commands[name] ?? refuse())(turn, words);
  } catch (error) {
    if (error instanceof Refusal)
      error.message += commands[name]
        ? `: ${line}`
        : `: "${name}" is none of ${Object.keys(commands).sort().join(', ')}`;
    throw error;
  }
}

/** Both kinds of a feature's debug commands in one form. */
export function commandsOf({ commands = {}, textCommands }: Feature): Record<string, Command> {
  const all = { ...textCommands };
  for (const [name, run] of Object.entries(commands)) all[name] = (turn, words) => run(turn, words.map(wholeNumber));
  return all;
}
