import { num2StrWithUnitsRes } from '../core/common/numbers';
import { i18nLanguage } from '../core/language';
import { Label, type Node } from '../engine';
import type { item_role_head } from '../hero/heads/item_role_head';
import levelUp from '../ui/effects/item_UIeffect_levelUp.prefab';
import itemframe1 from '../ui/effects/itemframe1.prefab';
import itemframe2 from '../ui/effects/itemframe2.prefab';
import { colors } from '../ui/kit';
import { openUI } from '../ui/page/opening';
import { OWNER, VISITOR } from './raceRules';
import { type HomeId, type HomeRes, robotOf } from './records';
import { TerritoryData } from './TerritoryData';

/** Times of races that the player wins and loses. */
export const raceColors = { winning: '#00AB65', losing: '#ee0b09' } as const;

/** A price on a dark pill, red when the player owns less. */
export function showPrice(label: Label, price: number, owned: number): void {
  label.text = num2StrWithUnitsRes(price);
  label.color = owned < price ? colors.lackOnButton : '#E5CB91';
}

export function showLevel(label: Label, level: number): void {
  label.text = `${level}级`;
  label.color = TerritoryData.Instance.getLvColor(level);
}

/** The name of the shining frame of a resource level; the lowest two have none. */
export function frameOf(level: number): 'itemframe1' | 'itemframe2' | '' {
  if (level < 3) return '';
  return level < 5 ? 'itemframe1' : 'itemframe2';
}

export function showFrame(holder: Node, level: number): void {
  const name = frameOf(level);
  if ((holder.children[0]?.name ?? '') === name) return;
  holder.clear();
  if (!name) return;
  const frame = { itemframe1, itemframe2 }[name].create();
  frame.setSize(holder.width, holder.height);
  holder.addChild(frame);
}

/** A burst of light in a node. */
export function celebrate(holder: Node): void {
  holder.clear();
  holder.addChild(levelUp.create());
}

/** Lights the arrow that points to the side that pulls the cart. */
export function showLeader(left: Node, right: Node, { win }: HomeRes): void {
  left.children[0]!.active = win === OWNER;
  right.children[0]!.active = win === VISITOR;
}

export function showRobotHead(head: item_role_head, homeId: HomeId): void {
  void head.Show('');
  const draw = () => head.SetHeadImg(robotOf(homeId)?.RobotAvatar);
  // The widget takes a robot's picture only while it is on screen.
  if (head.node.activeInHierarchy) draw();
  else head.scheduleOnce(draw, 0);
}

/** A head that opens nothing. Without a `headId` it is a robot's. */
export function showHead(
  head: item_role_head,
  { homeId, headId, headUrl, headFrameId }: { homeId: HomeId; headId: number; headUrl: string; headFrameId: number },
): void {
  if (headId || !robotOf(homeId)) void head.Show('', headId, headUrl, headFrameId);
  else showRobotHead(head, homeId);
}

/** Asks before workers leave a cart. */
export function confirmRecall({ validTime }: HomeRes, confirmed: () => void): void {
  void openUI('UI_CheckboxTips', undefined, confirmed, i18nLanguage(Number(validTime) ? 'HomeTips04' : 'HomeTips01'));
}

export const labelIn = (node: Node): Label => node.first(Label)!;
