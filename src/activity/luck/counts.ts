import type { Label } from '../../engine';

/** Writes "have/need", in green when that is enough and else in red. */
export function showCount(label: Label, have: number, need: number, enough = have >= need): void {
  label.text = `${have}/${need}`;
  label.color = enough ? '#00A95F' : '#F82D1C';
}
