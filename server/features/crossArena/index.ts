import { EGlobalId, EItemId, EUnlockId } from '../../../src/core/Enums';
import { CMD, type Properties, serverproto } from '../../../src/net/schema';
import { SECOND, WEEK } from '../../game/calendar';
import type { Feature } from '../../game/Feature';
import { fightTickets } from '../../game/fights';
import type { Period } from '../../game/periods';
import { part, zoneOf } from '../../game/Role';
import { alwaysOpen, refuse, request } from '../../game/requests';
import type { Turn } from '../../game/Turn';
import type { World } from '../../game/World';
import { FIRST_SCORE } from '../arena/ladder';
import { amounts, give, holding, pay } from '../items';
import { sendMail } from '../mail';
import { players } from '../players';
import { rankReward } from '../rankings';
import { refill } from '../refills';
import { isUnlocked } from '../unlocks';
import { attackIsDue, drawOpponents, duelRecord, duelsOf, recordDuel, rowAgainst } from './duels';
import { giftRecord, gifts } from './gifts';
import { ACTIVITY_ID, battleRound, eventOf, schedule, scores, skipTo, zoneName, zoneRecords, zonesOf } from './rounds';

const { ArenaBattleResult, CrossArenaState, ErrorCode, PayGoodsType } = serverproto;

const RANK_MAIL = 23;
const PAGE_SIZE = 20;

/** `joined`: the client has been told that the role takes part. `opponents` were drawn in `round`. */
const stateOf = part('crossArena', () => ({ joined: false, round: 0, opponents: [] as string[] }));
/** A fight begins with the request for an opponent's snapshot. */
const fights = fightTickets<string>('crossArena');

function entryOf(world: World, uid: string, fightScore: number): Properties<serverproto.CrossArenaUserInfo> {
  return { briefInfo: players.brief(world, uid), serviceName: zoneName(world, zoneOf(uid)), fightScore };
}

function opponentsOf(turn: Turn, anew = false, shown: readonly string[] = []): readonly string[] {
  const round = battleRound(turn);
  const state = stateOf(turn.role);
  if (anew || state.round !== round || !state.opponents.length) {
    Object.assign(state, { round, opponents: drawOpponents(turn, turn.role.id, shown) });
  }
  return state.opponents;
}

function opponentFields(turn: Turn, opponents: readonly string[]) {
  const round = battleRound(turn);
  const [strongPlayer, normalPlayer, weakPlayer] = opponents.map(uid =>
    entryOf(turn, uid, scores.of(turn, round, uid)),
  );
  return { strongPlayer, normalPlayer, weakPlayer };
}

/** Gives the attacks that time has brought, and the time from which the next one counts; 0 when all are there. */
function refillAttacks(turn: Turn): number {
  const { tables } = turn.game;
  const every = tables.globalNumber(EGlobalId.crossArenaAttackRecoverySeconds) * SECOND;
  const max = tables.globalNumber(EGlobalId.maxCrossArenaAttacks);
  const next = refill(turn, EItemId.crossArenaCost, { every, max });
  return next && next - every;
}

function pageOf<T>(list: readonly T[], page: number): [entries: T[], isEnd: boolean] {
  if (page < 1) refuse();
  return [list.slice((page - 1) * PAGE_SIZE, page * PAGE_SIZE), page * PAGE_SIZE >= list.length];
}

/** When a battle phase is over, each zone mails its own players the rewards of their ranks in the group. */
function stateChanged(world: World, before: Period | undefined): void {
  const record = zoneRecords.edit(world);
  const { round, state } = eventOf(world);
  const fought = state === CrossArenaState.CAS_Start ? round : undefined;
  const { unsettled } = record;
  if (unsettled !== undefined && unsettled !== fought) {
    const places = scores.all(world, unsettled);
    for (const { uid, rank } of places.filter(place => zoneOf(place.uid) === world.zone)) {
      const items = rankReward(world.game.tables.rows('PvpArenaRankCfg'), rank);
      if (items.length) sendMail(world, uid, { template: RANK_MAIL, args: [rank], items });
    }
    record.champion = places[0];
    scores.forget(world, unsettled - WEEK);
  }
  record.unsettled = fought;
  // The first run of a zone only finds the state that it is in.
  if (before) world.tellZone(CMD.SC_CROSS_ARENA_STATE_NTF, {});
}

/** A weekly event in which the players of a group of zones fight each other's snapshots for a score. */
export const crossArena: Feature = {
  unlock: EUnlockId.crossArena,

  requests: [
    alwaysOpen(
      request(CMD.CS_CROSS_ARENA_INFO_REQ, CMD.SC_CROSS_ARENA_INFO_RES, turn => {
        const { state, stateEnd } = eventOf(turn);
        const { champion } = zoneRecords.read(turn) ?? {};
        return {
          curActivityId: ACTIVITY_ID,
          curState: state,
          lastTime: Math.ceil(stateEnd / SECOND),
          serviceName: zonesOf(turn).map(({ zone }) => zoneName(turn, zone)),
          isJoined: isUnlocked(turn.role, EUnlockId.crossArena),
          champions: champion && entryOf(turn, champion.uid, champion.score),
          gift: giftRecord(turn),
        };
      }),
    ),

    request(CMD.CS_CROSS_ARENA_FIGHT_INFO_REQ, CMD.SC_CROSS_ARENA_FIGHT_INFO_RES, turn => {
      const places = scores.all(turn, battleRound(turn));
      const own = places.find(({ uid }) => uid === turn.role.id);
      const opponents = opponentsOf(turn);
      const [strongCfg, normalCfg, weakCfg] = opponents.map(uid => rowAgainst(turn, uid).Id);
      return {
        myRank: own?.rank,
        fightScore: own?.score ?? FIRST_SCORE,
        attackCountTimer: Math.floor(refillAttacks(turn) / SECOND),
        attackCount: holding(turn, EItemId.crossArenaCost),
        topRankPlayers: places.slice(0, 3).map(({ uid, score }) => entryOf(turn, uid, score)),
        ...opponentFields(turn, opponents),
        strongCfg,
        normalCfg,
        weakCfg,
      };
    }),

    request(CMD.CS_CROSS_ARENA_MATCH_REQ, CMD.SC_CROSS_ARENA_MATCH_RES, turn => {
      const fightScore = scores.of(turn, battleRound(turn), turn.role.id);
      pay(turn, [{ key: EItemId.spar, value: turn.game.tables.globalNumber(EGlobalId.crossArenaRefreshPriceInSpar) }]);
      return { fightScore, ...opponentFields(turn, opponentsOf(turn, true, opponentsOf(turn))) };
    }),

    request(CMD.CS_CROSS_ARENA_GET_FIGHT_INFO_REQ, CMD.SC_CROSS_ARENA_GET_FIGHT_INFO_RES, (turn, { targetUid }) => {
      const uid = String(targetUid);
      // The detail popup of any player asks, too.
      const isFought = eventOf(turn).state === CrossArenaState.CAS_Start;
      if (isFought && stateOf(turn.role).opponents.includes(uid)) fights.begin(turn, uid);
      return { fightInfo: players.fight(turn, uid), detailInfo: players.detail(turn, uid) };
    }),

    request(CMD.CS_CROSS_ARENA_FIGHT_REQ, CMD.SC_CROSS_ARENA_FIGHT_RES, (turn, { opponentUid, fightResult }) => {
      const uid = String(opponentUid);
      const { round, opponents } = stateOf(turn.role);
      const seat = opponents.indexOf(uid);
      const event = eventOf(turn);
      const isOver = event.state !== CrossArenaState.CAS_Start || event.round !== round;
      const error = isOver ? ErrorCode.ERROR_ARENA_NOT_IN_SEASON : undefined;
      if (seat < 0 || !(fightResult in ArenaBattleResult)) refuse(error);
      // Not only against the last one asked for: a player may look at another opponent before the fight begins.
      fights.end(turn, { error });
      pay(turn, [{ key: EItemId.crossArenaCost, value: 1 }], ErrorCode.ERROR_ARENA_No_Challenge_Count);
      const won = fightResult === ArenaBattleResult.Win;
      const { WinReward, FailReward } = rowAgainst(turn, uid);
      const itemList = give(turn, amounts(won ? WinReward : FailReward));
      // A fight that outlasted the battle phase still pays, but the ranks have been settled.
      if (isOver) return { itemList };
      const addScore = recordDuel(turn, round, turn.role.id, uid, seat, won);
      opponentsOf(turn, true);
      return { addScore, itemList };
    }),

    request(CMD.CS_CROSS_ARENA_RANK_REQ, CMD.SC_CROSS_ARENA_RANK_RES, (turn, { page }) => {
      const [places, isEnd] = pageOf(scores.all(turn, eventOf(turn).round), page);
      return {
        rankData: places.map(({ uid, rank, score }) => ({
          uid,
          rank,
          fightScore: score,
          briefInfo: players.brief(turn, uid),
        })),
        isEnd,
      };
    }),

    request(CMD.CS_CROSS_ARENA_FIGHT_HISTORY_REQ, CMD.SC_CROSS_ARENA_FIGHT_HISTORY_RES, (turn, { page }) => {
      const [duels, isEnd] = pageOf(duelsOf(turn, eventOf(turn).round, turn.role.id), page);
      return { fightHistory: duels.map(duel => duelRecord(turn, duel)), isEnd };
    }),
  ],

  goods: { [PayGoodsType.EPayType_PVPArenaGift]: gifts },

  commands: {
    // "crossarena 2": on to the next beginning of a `CrossArenaState`.
    crossarena: (turn, [state = CrossArenaState.CAS_Start]) => skipTo(turn, state),
  },

  newDay(turn, daysPassed) {
    if (daysPassed && stateOf(turn.role).joined) turn.tell(CMD.SC_CROSS_GIFT_RESET_NTF, {});
  },

  settle(turn) {
    if (!isUnlocked(turn.role, EUnlockId.crossArena)) return;
    refillAttacks(turn);
    const state = stateOf(turn.role);
    if (!state.joined) turn.tell(CMD.SC_CROSS_ARENA_STATE_NTF, {});
    state.joined = true;
  },

  jobs: { ...schedule.jobs(stateChanged), crossArenaAttack: { run: attackIsDue } },
};
