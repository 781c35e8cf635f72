import { BASE_ATTR } from '../../core/Enums';
import type { CellsOf } from '../../core/tables';
import { attrName } from '../../data/access/attributes';
import { Label, type Node, Sprite } from '../../engine';
import { RoleData } from '../RoleData';

/** A job stage as the table has it. */
export type Rank = CellsOf<'TransferCfg'>;

const baseAttributes = ['baseMaxHp', 'baseAtk', 'baseDef', 'baseAgi'] as const;

export const rankPicture = (name: string): string => `UIMainWin/UI_Transfer/${name}`;

export const rankOf = (stage: number): Rank | undefined => RoleData.Instance.transfer_row(stage)?.config;

/** The four base attributes that a stage and a level give together, with their captions. */
export function rankAttributes(rank: Rank, level: number): { caption: string; value: number }[] {
  const ofLevel = RoleData.Instance.level_row(level)?.config;
  return baseAttributes.map(name => ({
    // Tables may name the attribute with or without the prefix.
    caption: `基础${attrName(BASE_ATTR[name]).replace(/^基础/, '')}:`,
    value: rank[name] + (ofLevel?.[name] ?? 0),
  }));
}

/** Fills one column ("now" or "after") of the rows "item_0" to "item_3". */
export function showRankAttributes(list: Node, column: string, rank: Rank, level: number): void {
  for (const [i, { caption, value }] of rankAttributes(rank, level).entries()) {
    const line = list.child(`item_${i}/${column}`)!;
    line.child('key')!.get(Label)!.text = caption;
    line.child('val')!.get(Label)!.text = String(value);
  }
}

/** Fills a `RankCard`. */
export function showRankCard(card: Node, rank: Rank): void {
  card.get(Sprite)!.path = rankPicture(rank.VerticalBg);
  card.child('ic_icon')!.get(Sprite)!.path = rankPicture(rank.Icon);
  card.child('name')!.get(Label)!.text = rank.Name;
  card.child('layout/val')!.get(Label)!.text = String(rank.LvMax);
  for (const label of card.child('layout')!.all(Label)) label.color = rank.Color;
}
