import { between } from '../../core/common/values';
import { COMMON_MSG, type EItemId } from '../../core/Enums';
import { EventMgr } from '../../core/EventMgr';
import { nodeBackToPool } from '../../core/pool/ObjectPool';
import { game, type Node, type Point } from '../../engine';
import { item_attribute } from '../../hero/level/item_attribute';
import { RoleData } from '../../hero/RoleData';
import type { Reward } from '../../ui/GameMgr';
import { Effect_Enum, playSound, SoundMgr } from '../../ui/sound/SoundMgr';
import { EquipData } from '../EquipData';
import { item_equipGrid } from '../worn/item_equipGrid';
import { flightLayer, mainScreen, pooledIcons } from './field';
import { item_dropRes } from './item_dropRes';
import { item_flyEquip } from './item_flyEquip';

/** Milliseconds from a breakdown until the counters show what it gave. */
const rewardDelay = 1000;

export function playBreakdownSound(): void {
  if (!SoundMgr.Instance.shieldSound) playSound(Effect_Enum.resolve);
}

/** How many of an item a reply lists. */
export function amountOf(rewards: readonly Reward[] = [], id: EItemId): number {
  return Number(rewards.find(({ key }) => key === id)?.value ?? 0);
}

/** Ends the hold that a breakdown has put on the counters, and lets them show its gain. */
export function announceRewards(coin: number): void {
  RoleData.Instance.stopDecompare();
  EventMgr.Instance.GameEvent.Dispatch(COMMON_MSG.MONEY_CHANGE, coin);
  item_attribute.Instance?.checkAddExp();
}

/** Throws coins and experience from a point of the world to their counters; fewer of them with a larger `divisor`. */
export function flyRewards(from: Point, coin: number, divisor = 1): void {
  const { dropMin, dropMax } = EquipData.Instance;
  const count = () => Math.ceil(Math.floor(between(dropMin, dropMax)) / (divisor || 1));
  void throwIcons('dropGold', count(), from, mainScreen()?.golds.node);
  void throwIcons('dropExp', count(), from, item_attribute.Instance?.get('expNum'));
  game.after(rewardDelay, () => announceRewards(coin));
}

async function throwIcons(layout: 'dropGold' | 'dropExp', count: number, from: Point, target?: Node): Promise<void> {
  for (const icon of await pooledIcons(layout, count)) {
    const layer = flightLayer();
    if (layer && target) {
      layer.addChild(icon);
      icon.get(item_dropRes)!.dropAni(from, target);
    } else nodeBackToPool(icon);
  }
}

/** Puts what is worn in a slot into the grid of the main screen. */
export function putOn(slot: number): void {
  const piece = EquipData.Instance.FindEquipByType(slot);
  if (piece) item_equipGrid.Instance?.wear(piece);
}

/** Lets what is worn in a slot fly there from a point of the world. Ends when the flight has begun. */
export async function flyToSlot(slot: number, from: Point): Promise<void> {
  const [icon] = await pooledIcons('item_flyEquip');
  const piece = EquipData.Instance.FindEquipByType(slot);
  const cell = item_equipGrid.Instance?.equipNodes.get(`${slot}`);
  const layer = flightLayer();
  if (!icon || !piece || !cell || !layer) {
    nodeBackToPool(icon);
    putOn(slot);
    return;
  }
  layer.addChild(icon);
  const flying = icon.get(item_flyEquip)!;
  flying.init(piece);
  if (!SoundMgr.Instance.shieldSound) playSound(Effect_Enum.wear);
  flying.fly(from, cell.node.worldPosition, () => putOn(slot));
}
