import { CMD, type Properties, type serverproto } from '../../src/net/schema';
import { message, type Request, request } from '../game/requests';
import type { Turn } from '../game/Turn';
import { counts } from './items';

/** Currencies that the record of a feature carries. */
const Held = { arenaTicket: 5 } as const;

/** What clients ask for when they enter the game, for features that have nothing yet: a success without content. */
export const stubRequests: Request[] = [
  request(CMD.CS_W_BOSS_INFO_REQ, CMD.SC_W_BOSS_INFO_ACK, () => undefined),
  request(CMD.CS_CROSS_GUILD_BATTLE_INFO_REQ, CMD.SC_CROSS_GUILD_BATTLE_INFO_ACK, () => undefined),
  request(CMD.CS_CROSS_ARENA_INFO_REQ, CMD.SC_CROSS_ARENA_INFO_RES, () => undefined),
  request(CMD.CS_ROLE_HOME_INFO_REQ, CMD.SC_ROLE_HOME_INFO_ACK, () => undefined),
  message(CMD.CS_ARENA_REQ, turn => turn.tell(CMD.SC_ARENA_NTF, {})),
];

/** The start-up records of features that nobody can play yet. A field that a feature fills is not taken from here. */
export function stubStartup({ role, game }: Turn): Properties<serverproto.SCStartupInfoNtf> {
  const held = counts(role);
  return {
    roleTower: { curTowerLevel: 1 },
    roleArena: { challengeCount: held[Held.arenaTicket] ?? 0, challengeMax: game.tables.globalNumber(15, 3) },
    roleBattleStorm: {},
    rolePay: { guildBattleShop: {} },
    roleHome: {},
    roleFishing: {},
    roleWelfare: {},
    roleInvitation: {},
    roleOnlineReward: {},
  };
}
