import { readFileSync } from 'node:fs';

const PAGE = 'docs/architecture.md';
const HEADING = '\n## Staying fast\n';

/** The limits of measured figures by name, as the architecture's table holds them. */
export function readLimits(): Map<string, number> {
  const [, section = ''] = readFileSync(PAGE, 'utf8').replaceAll('\r', '').split(HEADING);
  const limits = new Map<string, number>();
  for (const line of section.split('\n## ')[0]!.split('\n')) {
    const [, names = '', , cell = ''] = line.split('|');
    // One for each name of the row, or one for all: "450 KB", "6, 12, 15 s".
    const numbers = cell.split(', ').map(text => Number.parseFloat(text.replaceAll(',', '')));
    for (const [i, [, name]] of [...names.matchAll(/`(\w+)`/g)].entries()) {
      const limit = numbers[numbers.length > 1 ? i : 0];
      if (limit === undefined || Number.isNaN(limit)) throw new Error(`${PAGE} gives no limit for ${name}`);
      limits.set(name!, limit);
    }
  }
  if (!limits.size) throw new Error(`${PAGE} has no table of limits below "${HEADING.trim()}"`);
  return limits;
}
