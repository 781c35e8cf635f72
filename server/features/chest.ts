import { EFreeUse, EItemId } from '../../src/core/Enums';
import { CMD, type Properties, type serverproto } from '../../src/net/schema';
import { part } from '../game/Role';
import type { Turn } from '../game/Turn';
import { counts } from './items';
import { piecesOf } from './pieces';
import { videosLeft } from './share';

/** Keys for summoned bosses that a role can hold. */
export const MAX_BOSS_KEYS = 3;

/** What the hero fights on the field. */
export interface Monster {
  id: number;
  /** Its row in `NpcCfg`. */
  configId: number;
  /** Stamina stones that its defeat takes. */
  cost: number;
}

export interface Chest {
  /** Level of the anvil. */
  level: number;
  /** Server seconds at which the anvil's upgrade ends; 0 while none runs. */
  upEndTime: number;
  bossKey: number;
  bossKeyExp: number;
  /** The summon has opened and brought its first key. */
  summonOpen?: boolean;
  npc?: Monster;
  /** A summoned boss stands before the monster. `summon` is its row in `ChallengebossCfg`. */
  boss?: Monster & { summon: number };
  /** Summoned bosses that were beaten. */
  beaten: number[];
  lastMonster: number;
  /** Server seconds from which the next video may shorten the anvil's wait. */
  nextVideo: number;
}

export const chestOf = part<Chest>('chest', () => ({
  level: 1,
  upEndTime: 0,
  bossKey: 0,
  bossKeyExp: 0,
  beaten: [],
  lastMonster: 0,
  nextVideo: 0,
}));

/** Stones, monsters, anvil and fallen equipment as the client sees them. */
export function chestRecord(turn: Turn): Properties<serverproto.RoleChest> {
  const { role } = turn;
  const { level, upEndTime, bossKey, bossKeyExp, npc, boss, beaten, nextVideo } = chestOf(role);
  const { [EItemId.stamina]: chestKey = 0, [EItemId.luckyCoin]: bossExchangeMoney = 0 } = counts(role);
  return {
    level,
    upEndTime,
    chestKey,
    bossKey,
    bossKeyMax: MAX_BOSS_KEYS,
    bossKeyExp,
    npc,
    boss: boss && { id: boss.id, configId: boss.configId, cost: boss.cost },
    bossChallengeList: beaten,
    bossExchangeMoney,
    freeReduceTime: videosLeft(turn, EFreeUse.anvilTime),
    freeCdTime: nextVideo,
    dropArea: piecesOf(role).fallen,
  };
}

export function showChest(turn: Turn): void {
  turn.changed(CMD.SC_ROLE_CHEST_NTF, () => ({ chest: chestRecord(turn) }));
}
