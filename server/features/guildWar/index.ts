import { EGlobalId, EGuildJob, EUnlockId } from '../../../src/core/Enums';
import { CMD, serverproto } from '../../../src/net/schema';
import { WEEK } from '../../game/calendar';
import type { Feature } from '../../game/Feature';
import { alwaysOpen, refuse, request } from '../../game/requests';
import type { Turn } from '../../game/Turn';
import type { World } from '../../game/World';
import { announce } from '../activity/marquee';
import { guilds } from '../guild';
import { amounts, give } from '../items';
import { players } from '../players';
import { planAttack, recordAttack, residentAttacks } from './attacks';
import { giftRecord, gifts, showGifts } from './gifts';
import { entrants, isLargeEnough, match, settle } from './matching';
import { currentWar, fighterOf, guildData, living, type Room, roomOf, rooms, wars } from './rooms';
import { eventOf, requireState, schedule, skipTo, stateRecord } from './schedule';

const { ErrorCode, PayGoodsType } = serverproto;
const { CGBS_Prepare, CGBS_PreFight, CGBS_Fight } = serverproto.CrossGuildBattleState;

/** The row of `MarqueeCfg` that calls the guilds. */
const CALL = 6;

function stateChanged(world: World): void {
  const { round, state } = eventOf(world);
  const inRooms = state === CGBS_PreFight || state === CGBS_Fight;
  if (!inRooms || wars.read(world)?.round !== round) settle(world);
  if (inRooms && !currentWar(world).matched) match(world);
  if (state === CGBS_Fight) for (const room of rooms.list(world)) planAttack(world, room);
  world.tellZone(CMD.SC_CROSS_GUILD_BATTLE_STATE_NTF, stateRecord(world));
  if (state === CGBS_Prepare) announce(world, { typ: CALL });
}

function ownRoom(turn: Turn, roomId?: number): Room {
  const room = roomOf(turn, turn.role.id);
  return room && (roomId ?? room.id) === room.id ? room : refuse(ErrorCode.ERROR_CROSSBATTLE_PARAM_ERROR);
}

/** A weekly event of three days in which two guilds fight for flags. */
export const guildWar: Feature = {
  unlock: EUnlockId.guildWar,

  requests: [
    alwaysOpen(
      request(CMD.CS_CROSS_GUILD_BATTLE_INFO_REQ, CMD.SC_CROSS_GUILD_BATTLE_INFO_ACK, turn => {
        const room = roomOf(turn, turn.role.id);
        const own = room ? [{ roomId: room.id, guildData: guildData(turn, room, true) }] : [];
        return { data: { ...stateRecord(turn), rooms: own } };
      }),
    ),

    request(CMD.CS_CROSS_GUILD_BATTLE_SIGNUP_REQ, CMD.SC_CROSS_GUILD_BATTLE_SIGNUP_ACK, (turn, { guildId }) => {
      requireState(turn, CGBS_Prepare);
      const guild = guilds.own(turn, EGuildJob.VICE_LEADER);
      if (guild.id !== String(guildId)) refuse(ErrorCode.ERROR_CROSSBATTLE_UNKNOW_GUILD);
      if (!isLargeEnough(turn, guild)) refuse(ErrorCode.ERROR_CROSSBATTLE_PARAM_ERROR);
      // Two officers may both sign up.
      const { signedUp } = currentWar(turn);
      if (!signedUp.includes(guild.id)) signedUp.push(guild.id);
      const members = guild.members.map(({ uid }) => uid).filter(uid => uid !== turn.role.id);
      turn.tellAll(members, CMD.SC_CROSS_GUILD_BATTLE_STATE_NTF, stateRecord(turn));
      return {};
    }),

    request(
      CMD.CS_CROSS_GUILD_BATTLE_GUILD_REGISTRATION_REQ,
      CMD.SC_CROSS_GUILD_BATTLE_GUILD_REGISTRATION_ACK,
      turn => ({
        guilds: eventOf(turn).round ? entrants(turn).map(({ id }) => id) : [],
      }),
    ),

    request(
      CMD.CS_CROSS_GUILD_BATTLE_GUILD_GET_MEMBER_INFO_REQ,
      CMD.SC_CROSS_GUILD_BATTLE_GUILD_GET_MEMBER_INFO_ACK,
      (turn, { guildId, getUid }) => {
        const side = ownRoom(turn).sides.find(one => one.guildId === String(guildId));
        if (!side) refuse(ErrorCode.ERROR_CROSSBATTLE_UNKNOW_GUILD);
        const { uid } = fighterOf(side, String(getUid)) ?? refuse(ErrorCode.ERROR_CROSSBATTLE_UNKNOW_PLAYER);
        return { data: { uid, fightInfo: players.fight(turn, uid), detailInfo: players.detail(turn, uid) } };
      },
    ),

    request(CMD.CS_CROSS_GUILD_BATTLE_FIGHT_REQ, CMD.SC_CROSS_GUILD_BATTLE_FIGHT_ACK, (turn, report) => {
      requireState(turn, CGBS_Fight);
      const room = ownRoom(turn, report.roomId);
      const own = room.sides.find(side => fighterOf(side, turn.role.id))!;
      const enemy = room.sides.find(side => side !== own);
      const attacker = fighterOf(own, turn.role.id)!;
      const defender = fighterOf(enemy, String(report.defender?.uid));
      const hp = Number(report.defender?.hp);
      if (!enemy || !defender) refuse(ErrorCode.ERROR_CROSSBATTLE_UNKNOW_PLAYER);
      if (defender.area !== report.slotId || hp < 0) refuse(ErrorCode.ERROR_CROSSBATTLE_PARAM_ERROR);
      if (defender.lives <= 0) refuse(ErrorCode.ERROR_CROSSBATTLE_NOT_LIVES);
      if (attacker.challenges <= 0 || attacker.challenges < report.battlesNumber) {
        refuse(ErrorCode.ERROR_CROSSBATTLE_NOT_Battles);
      }
      if (!living(own).length) refuse(ErrorCode.ERROR_CANYON_ALREADY_END);
      const won = recordAttack(turn, room, { own, enemy, attacker, defender }, hp);
      const reward = won ? EGlobalId.guildWarAttackWonReward : EGlobalId.guildWarAttackLostReward;
      return { itemList: give(turn, amounts(turn.game.tables.global(reward))) };
    }),

    request(
      CMD.CS_CROSS_GUILD_BATTLE_ROOM_BATTLE_HISTORY_REQ,
      CMD.CS_CROSS_GUILD_BATTLE_ROOM_BATTLE_HISTORY_RES,
      (turn, { roomId }) => ({ attackHistory: ownRoom(turn, roomId).history }),
    ),
  ],

  startup: turn => ({ rolePay: { guildBattleShop: giftRecord(turn) } }),
  newDay(turn, daysPassed) {
    if (daysPassed) showGifts(turn);
  },
  goods: { [PayGoodsType.EPayType_GuildBattleShop]: gifts },

  commands: {
    // "guildwar 4": on to the next beginning of a `CrossGuildBattleState`.
    guildwar: (turn, [state = CGBS_Fight]) => skipTo(turn, state),
  },

  // Older wars would only bring mails that have expired, and take half a minute for each year away.
  jobs: { ...schedule.jobs(stateChanged, 3 * WEEK), guildWarAttack: { run: residentAttacks } },
};
