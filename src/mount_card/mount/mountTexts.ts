import { strToKv } from '../../core/cellText';
import { permillage } from '../../core/common/numbers';
import { attrName } from '../../data/access/attributes';
import type { Row_MountCfg } from '../../data/rows/items';
import type { Label } from '../../engine';
import { colors } from '../../ui/kit';

/** Mounts write their per-mille values with one decimal: "2.0%". */
export const percentText = (value: number): string => permillage(value, 1000)!;

/** "抗暴击 +33.6%" */
export const bonusText = ({ attr, value }: { attr: number; value: number }): string =>
  `${attrName(attr)} +${percentText(value)}`;

export function unlockAttrText({ config }: Row_MountCfg): string {
  const [bonus] = strToKv(config.UnlockAttr);
  return bonus ? `解锁属性:${bonusText({ attr: bonus.key, value: bonus.val })}` : '';
}

/** "2阶5级" */
export const stageText = ({ Stage, Level }: { Stage: number; Level: number }): string => `${Stage}阶${Level}级`;

/** What is owned of a price, red while it is too little. */
export function showCost(label: Label, owned: number, needed: number): void {
  label.text = `${owned}/${needed}`;
  label.color = owned < needed ? colors.lackOnButton : colors.white;
}
