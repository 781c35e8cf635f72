import { ERechargeMonthId, EUnlockId } from '../../src/core/Enums';
import { CMD, serverproto } from '../../src/net/schema';
import { drawBy, pick } from '../game/chance';
import type { Feature } from '../game/Feature';
import { part, type Role } from '../game/Role';
import { refuse, request } from '../game/requests';
import { numberGroups, type Tables } from '../game/Tables';
import type { Turn } from '../game/Turn';
import { type Amount, amounts, give } from './items';
import { holdsCard } from './shop/cards';
import { type Pool, summonRequest } from './summon';

const { TaskEvent, ResType } = serverproto;

const POOL = 2;
/** The pieces that a drawn hero brings, and the count of any other item. */
const PIECES = 10;
const ITEMS = 30;
/** Hero coins that come with every draw. */
const COINS = 5;
/** The quality of a player's first draw, that of the guarantee, and that of the extra reward. */
const PURPLE = 3;
const ORANGE = 4;
const RED = 5;

/** Draws since the last extra reward, since the last orange hero, and in all. */
export const drawsOf = part('heroSummon', () => ({ sinceExtra: 0, sinceSure: 0, total: 0 }));

const poolRow = (tables: Tables) => tables.rows('SummonCfg').find(({ PoolId }) => PoolId === POOL) ?? refuse();

function record(role: Role) {
  const { sinceExtra, sinceSure, total } = drawsOf(role);
  return { baseCount: sinceExtra, exCount: sinceSure, totalCount: total };
}

function show(turn: Turn): void {
  turn.changed(CMD.SC_ROLE_SUMMON_HERO_CHANGE_NTF, () => ({ roleSummonhero: record(turn.role) }));
}

/** Any one of the heroes or items that a row of the odds lists for the role. */
function drawFrom({ game, role }: Turn, odds: { HeroShow: string; LifeCard: string } | undefined): Amount {
  const ids = numberGroups(odds?.HeroShow ?? '').flat();
  if (odds?.LifeCard && holdsCard({ role }, ERechargeMonthId.LIFE)) ids.push(Number(odds.LifeCard));
  const id = pick(game.random, ids) ?? refuse();
  const hero = game.tables.row('HeroCfg', id);
  return hero ? { key: amounts(hero.CardPiece)[0]!.key, value: PIECES } : { key: id, value: ITEMS };
}

function drawHero(turn: Turn, quality: number): Amount {
  return drawFrom(
    turn,
    turn.game.tables.rows('HeroProCfg').find(({ Quality }) => Quality === quality),
  );
}

function heroPool(turn: Turn): Pool {
  const { tables, random } = turn.game;
  const row = poolRow(tables);
  const draws = drawsOf(turn.role);
  let isFirst = draws.total === 0;
  return {
    row,
    draw: () => {
      // A player who is led to the tavern meets a hero there.
      if (isFirst) {
        isFirst = false;
        return drawHero(turn, PURPLE);
      }
      return drawFrom(
        turn,
        drawBy(random, tables.rows('HeroProCfg'), odds => odds.Probability),
      );
    },
    guarantee: {
      every: amounts(row.Guaranteed)[0]!.key,
      counter: draws,
      comes: 'instead',
      draw: () => drawHero(turn, ORANGE),
      metBy: ({ key }) => tables.row('HeroCfg', tables.row('ItemCfg', key)?.Objective ?? 0)?.Quality === ORANGE,
    },
    events: [TaskEvent.Summon_Hero, TaskEvent.Hero_Summon_No_Acc_Activity],
    finish(count) {
      draws.sinceExtra += count;
      draws.total += count;
      show(turn);
      return { exReward: give(turn, [{ key: ResType.Res_Hero_base, value: COINS * count }]) };
    },
  };
}

/** The tavern: heroes for tickets, by the odds that the client shows. */
export const heroSummon: Feature = {
  unlock: EUnlockId.heroSummon,

  requests: [
    summonRequest(POOL, EUnlockId.heroSummon, heroPool),

    request(CMD.CS_ROLE_SUMMON_REWARD_REQ, CMD.SC_ROLE_SUMMON_REWARD_ACK, turn => {
      const draws = drawsOf(turn.role);
      const { Total } = poolRow(turn.game.tables);
      if (draws.sinceExtra < Total) refuse();
      draws.sinceExtra -= Total;
      show(turn);
      return { rewardList: give(turn, [drawHero(turn, RED)]) };
    }),
  ],

  startup: ({ role }) => ({ roleSummonhero: record(role) }),
};
