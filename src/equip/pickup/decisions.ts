import { EItemId } from '../../core/Enums';
import { logger } from '../../core/Logger';
import { item_LevelUp } from '../../hero/level/item_LevelUp';
import { RoleData } from '../../hero/RoleData';
import type { Reward } from '../../ui/GameMgr';
import { dropNodeOf, mainScreen } from '../drops/field';
import { amountOf, announceRewards, playBreakdownSound, putOn } from '../drops/flights';
import { EquipData } from '../EquipData';
import type { Piece } from '../worn/WornEquipment';

// What the player can decide about a dropped piece: the request, and what then happens on the field and the main
// screen, whether the popup is still open or not. Each rejects when its request fails, and then changes nothing.

/** Wears a piece whose slot is free. */
export async function wearNew(piece: Piece): Promise<void> {
  await EquipData.Instance.wearEquip(piece);
  const drop = dropNodeOf(piece.id);
  if (drop) {
    void drop.wearAni();
    return;
  }
  logger.warn('主界面不存在装备');
  putOn(piece.equipType);
  mainScreen()?.showAddPower();
}

/** Wears a piece and leaves the former one on the field in its place. */
export async function swap(piece: Piece, former: Piece): Promise<void> {
  const equipment = EquipData.Instance;
  // The chest notice comes before the reply, and must not let the former piece jump out of the stake.
  equipment.addEquip(former, false);
  try {
    await equipment.wearEquip(piece);
  } catch (failure) {
    // With only the reply lost, the former piece does lie on the field.
    if (equipment.FindEquipByType(former.equipType)?.id === former.id) equipment.removeEquip(former.id);
    throw failure;
  }
  const drop = dropNodeOf(piece.id);
  // Over a new connection it has jumped out all the same.
  if (dropNodeOf(former.id)) drop?.hide();
  else drop?.init(former);
  putOn(piece.equipType);
  mainScreen()?.showAddPower();
}

/** Wears a piece and breaks the former one down. */
export async function replaceAndBreakDown(piece: Piece): Promise<void> {
  const { itemList } = await withHold(() => EquipData.Instance.wearEquip(piece, true));
  decomposeSuc(piece, itemList, true);
  mainScreen()?.showAddPower();
}

export async function breakDown(piece: Piece): Promise<void> {
  const { itemList } = await withHold(() => EquipData.Instance.decompareEquip(piece.id));
  decomposeSuc(piece, itemList, false);
}

/** Keeps the counters from showing a gain before its coins have flown there. */
async function withHold<T>(request: () => Promise<T>): Promise<T> {
  RoleData.Instance.startDecompare();
  try {
    return await request();
  } catch (failure) {
    RoleData.Instance.stopDecompare();
    throw failure;
  }
}

/** The rewards fly from where the new piece lay; with `flyNew` that piece flies to its slot. */
function decomposeSuc(piece: Piece, rewards: readonly Reward[] | undefined, flyNew: boolean): void {
  playBreakdownSound();
  const coin = amountOf(rewards, EItemId.coin);
  const drop = dropNodeOf(piece.id);
  if (drop) {
    drop.dropRes(coin);
    if (flyNew) void drop.createFlyEquip(piece.equipType);
    drop.hide();
  } else {
    logger.warn('decompose warn');
    announceRewards(coin);
    if (flyNew) putOn(piece.equipType);
  }
  void item_LevelUp.Instance?.checkLevelUp();
}
