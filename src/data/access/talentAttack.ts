/** What a talent deals to the training dummy: twice its quality's base, and `growth` of the base for each further level. */
export function talentAttack(base: number, growth: number, level: number): number {
  return Math.floor(base + base * (1 + growth * (level - 1)));
}
