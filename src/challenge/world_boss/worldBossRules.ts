/** Where a battle's damage stands: the place of its stage, and what has been done within it. The last stage stays full. */
export function stageAt(stages: readonly { Damage: number }[], damage: number): { index: number; done: number } {
  let done = damage;
  for (const [index, { Damage }] of stages.entries()) {
    if (done <= Damage) return { index, done };
    done -= Damage;
  }
  return { index: stages.length - 1, done: stages.at(-1)?.Damage ?? 0 };
}

/** A change of shield and anger as a share of the full anger, rounded down to two decimals: "+1.23%", "-1.24%". */
export function shareText(change: number, fullAnger: number): string {
  const percent = fullAnger ? Math.floor((change * 10000) / fullAnger) / 100 : 0;
  return `${percent > 0 ? '+' : ''}${percent}%`;
}
