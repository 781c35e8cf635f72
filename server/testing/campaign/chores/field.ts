import { EGlobalId, EItemId, ERechargeMonthId, EUnlockId, PayGoodsType } from '../../../../src/core/Enums';
import { CMD, serverproto } from '../../../../src/net/schema';
import { numberGroups } from '../../../game/Tables';
import type { Chore, Player } from '../Player';
import { Seconds } from '../pace';
import { powerGain } from '../power';

const Style = { monster: 1, boss: 2 } as const;
/** The stamina that a summoned boss takes. */
const BOSS_STAMINA = 10;

/** A piece is worn for its power, or because the main task asks for its quality. */
function isBetter(player: Player, piece: serverproto.EquipData, worn: serverproto.EquipData): boolean {
  const quality = player.isAsked(serverproto.TaskEvent.Equip_Quality_Count) ? player.mainTask!.condition[1]! : 0;
  if (piece.quality >= quality !== worn.quality >= quality) return piece.quality >= quality;
  return powerGain(player, piece, worn) > 0;
}

/** Breaks a piece down, which the automatic mode does within the kill's time. */
function breakDown(player: Player, { id: equipId }: serverproto.EquipData): Promise<unknown> {
  return player.ask('EQUIP_DECOMPOSE', { equipId }, player.isOpen(EUnlockId.automaticFight) ? 0 : Seconds.compare);
}

/** Wears or breaks down all that lies on the field. */
async function clearField(player: Player): Promise<void> {
  for (const piece of player.records.roleChest.dropArea) {
    const equipId = piece.id;
    const worn = player.has.worn.find(({ equipType }) => equipType === piece.equipType);
    if (!worn) await player.ask('EQUIP_UP', { equipId }, Seconds.compare);
    else if (!isBetter(player, piece, worn)) await breakDown(player, piece);
    else if (player.habits.careless && player.random() < 0.5) {
      await player.ask('EQUIP_DECOMPOSE', { equipId }, Seconds.compare);
    } else {
      await player.ask('EQUIP_UP', { equipId, autoDecompo: true }, Seconds.compare, CMD.SC_EQUIP_DECOMPOSE_ACK);
    }
  }
}

async function summonBoss(player: Player): Promise<void> {
  const { boss, bossKey, bossChallengeList } = player.records.roleChest;
  if (boss || !bossKey || !player.isOpen(EUnlockId.bossSummon) || player.owned(EItemId.stamina) < BOSS_STAMINA) return;
  const strongest = player.tables
    .rows('ChallengebossCfg')
    .filter(({ PreBossID }) => !PreBossID || bossChallengeList.includes(PreBossID))
    .findLast(({ UnlockCond }) => player.level >= (numberGroups(UnlockCond)[0]?.[1] ?? 0))!;
  await player.ask('CHEST_SUM_MONSTER', { style: Style.boss, configId: strongest.Id }, Seconds.visit);
}

/** By this day one of the pets has told the player that a kill can bring several pieces. */
const PETS_TELL = 10;

/** How many pieces the player wants from a kill. */
function piecesOfKill({ habits, diary, tables, records }: Player): number {
  const rates = tables.rows('ChestLvCfg').map(({ Id, AutoRate }) => (Id <= records.roleChest.level ? AutoRate : 0));
  const most = Math.max(1, ...rates);
  const hasHeard = diary.knowsPieces || diary.days.length >= PETS_TELL;
  return habits.pieces === 'most' || (habits.pieces === 'told' && hasHeard) ? most : 1;
}

/** Seconds until the monster has fallen and the next one is there. */
function killSeconds(player: Player): number {
  const { boss } = player.records.roleChest;
  const hasMonthCard = player.diary.bought.has(`${PayGoodsType.EPayType_MonthCard}/${ERechargeMonthId.MONTH}`);
  const speed = hasMonthCard ? player.tables.globalNumber(EGlobalId.monthCardFightSpeed) : 1;
  return (boss ? (Seconds.kill * boss.cost) / 2 : Seconds.kill) / speed;
}

/** Defeats one monster, for as many chests as the player wants and the stamina allows. False when it is not enough. */
async function strike(player: Player, seconds: number): Promise<boolean> {
  const { boss, npc } = player.records.roleChest;
  const count = Math.min(
    boss ? 1 : piecesOfKill(player),
    Math.floor(player.owned(EItemId.stamina) / (boss ?? npc)!.cost),
  );
  if (count) await player.ask('OPEN_CHEST', { style: boss ? Style.boss : Style.monster, count }, seconds);
  return count > 0;
}

/** Plays on the field for the time of one kill. False when there is not enough stamina. */
export async function kill(player: Player): Promise<boolean> {
  await clearField(player);
  await summonBoss(player);
  const hasStruck = await strike(player, killSeconds(player));
  await clearField(player);
  player.away = 0;
  return hasStruck;
}

/**
 * Looks at the field on the way from one window to the next. The automatic mode has gone on meanwhile, until it had a
 * piece to show.
 */
export async function passField(player: Player): Promise<void> {
  const isKept = (piece: serverproto.EquipData) => {
    const worn = player.has.worn.find(({ equipType }) => equipType === piece.equipType);
    return !worn || isBetter(player, piece, worn);
  };
  if (!player.isOpen(EUnlockId.automaticFight)) return;
  await clearField(player);
  while (player.away >= killSeconds(player)) {
    player.away -= killSeconds(player);
    if (!(await strike(player, 0))) break;
    const { dropArea } = player.records.roleChest;
    for (const piece of dropArea) if (!isKept(piece)) await breakDown(player, piece);
    if (!player.records.roleChest.dropArea.length) continue;
    player.away = 0;
    await clearField(player);
  }
}

/** Activates collected pieces and their effects, and wears the suit that has the most of them. */
export const suits: Chore = async player => {
  if (!player.isOpen(EUnlockId.suits)) return;
  for (const { suitId, suitList, suitActive } of [...player.has.suits.values()]) {
    for (const { equipType: suitType, active } of suitList) {
      if (!active) await player.ask('EQUIP_SUIT_ACTIVE', { suitId, suitType });
    }
    for (const { SUitID, SuitNum: suitCount } of player.tables.rows('SuitCfg')) {
      if (SUitID !== suitId || suitCount > suitList.length || suitActive.includes(suitCount)) continue;
      await player.ask('EQUIP_SUIT_COUNT_ACTIVE', { suitId, suitCount });
      const effects = (id: number) => player.has.suits.get(id)?.suitActive.length ?? 0;
      if (effects(suitId) >= effects(player.has.usedSuit)) await player.ask('EQUIP_SUIT_USE', { suitId });
    }
  }
};
