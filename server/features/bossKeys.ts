import { EUnlockId } from '../../src/core/Enums';
import { serverproto } from '../../src/net/schema';
import type { Feature } from '../game/Feature';
import { daily } from '../game/renewing';
import { chestOf, showChest } from './chest';
import { privilege } from './privileges';
import { isUnlocked } from './unlocks';

/** The privilege of month cards that brings keys for summoned bosses: its value is the keys a day. */
export const DAILY_BOSS_KEYS = 101;

const today = daily('bossKeysToday', () => ({ given: 0 }));

/** Keys of month cards and partners come every day, also on the day of the purchase, and may pass the cap. */
export const bossKeys: Feature = {
  settle(turn) {
    const keys = privilege(turn, DAILY_BOSS_KEYS) + privilege(turn, serverproto.Privilege.Card_Key);
    if (!keys || today(turn).given >= keys) return;
    chestOf(turn.role).bossKey += keys - today(turn).given;
    today(turn).given = keys;
    showChest(turn);
  },

  /** The guide that follows the opening of the summon leads to a boss, so a role without a key gets one then. */
  conclude(turn) {
    const chest = chestOf(turn.role);
    if (chest.summonOpen || !isUnlocked(turn.role, EUnlockId.bossSummon)) return;
    chest.summonOpen = true;
    chest.bossKey ||= 1;
    showChest(turn);
  },
};
