/** The rules of a screen as numbered lines. */
export const numbered = (...rules: string[]): string => rules.map((rule, i) => `${i + 1}.${rule}`).join('\n');
