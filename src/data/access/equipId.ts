/** Equipment has ids of its own; everything else in a list of rewards is an item. */
export function isEquipId(id: number): boolean {
  return (id >= 100_000 && id < 500_000) || (id >= 600_000 && id < 700_000);
}
