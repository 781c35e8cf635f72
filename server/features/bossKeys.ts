import { serverproto } from '../../src/net/schema';
import type { Feature } from '../game/Feature';
import { daily } from '../game/renewing';
import { chestOf, showChest } from './chest';
import { privilege } from './privileges';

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
};
