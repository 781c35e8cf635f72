import { EItemId, EUnlockId } from '../../../../src/core/Enums';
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

/** Wears or breaks down all that lies on the field. The automatic mode breaks down within the kill's time. */
async function clearField(player: Player): Promise<void> {
  for (const piece of player.records.roleChest.dropArea) {
    const equipId = piece.id;
    const worn = player.has.worn.find(({ equipType }) => equipType === piece.equipType);
    const isWatched = !player.isOpen(EUnlockId.automaticFight);
    if (!worn) await player.ask('EQUIP_UP', { equipId }, Seconds.compare);
    else if (isBetter(player, piece, worn)) {
      await player.ask('EQUIP_UP', { equipId, autoDecompo: true }, Seconds.compare, CMD.SC_EQUIP_DECOMPOSE_ACK);
    } else await player.ask('EQUIP_DECOMPOSE', { equipId }, isWatched ? Seconds.compare : 0);
  }
}

async function summonBoss(player: Player): Promise<void> {
  const { boss, bossKey, bossChallengeList } = player.records.roleChest;
  if (boss || !bossKey || !player.isOpen(EUnlockId.bossSummon) || player.owned(EItemId.stone) < BOSS_STAMINA) return;
  const strongest = player.tables
    .rows('ChallengebossCfg')
    .filter(({ PreBossID }) => !PreBossID || bossChallengeList.includes(PreBossID))
    .findLast(({ UnlockCond }) => player.level >= (numberGroups(UnlockCond)[0]?.[1] ?? 0))!;
  await player.ask('CHEST_SUM_MONSTER', { style: Style.boss, configId: strongest.Id }, Seconds.visit);
}

/** Defeats one monster, for as many chests as anvil and stamina allow. False when the stamina is not enough. */
export async function kill(player: Player): Promise<boolean> {
  await clearField(player);
  await summonBoss(player);
  const { boss, npc, level } = player.records.roleChest;
  const { cost } = (boss ?? npc)!;
  const rates = player.tables.rows('ChestLvCfg').map(({ Id, AutoRate }) => (Id <= level && !boss ? AutoRate : 0));
  const count = Math.min(Math.max(1, ...rates), Math.floor(player.owned(EItemId.stone) / cost));
  if (!count) return false;
  const seconds = boss ? (Seconds.kill * cost) / 2 : Seconds.kill;
  await player.ask('OPEN_CHEST', { style: boss ? Style.boss : Style.monster, count }, seconds);
  await clearField(player);
  return true;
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
