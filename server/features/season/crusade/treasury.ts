import { EGlobalId } from '../../../../src/core/Enums';
import { CMD, serverproto } from '../../../../src/net/schema';
import { BATCH_SIZES, TREASURY_STYLE } from '../../../../src/season/pets/petYield';
import { drawBy } from '../../../game/chance';
import { type Request, refuse, request } from '../../../game/requests';
import type { Turn } from '../../../game/Turn';
import { type Amount, amounts, give, multiplied, pay } from '../../items';
import type { Season } from '../calendar';
import { crusadeOf, pointsOf, requireCrusade } from './state';

const drawCost = ({ game }: Turn) => amounts(game.tables.global(EGlobalId.treasuryDrawPrice));

/** Limited prizes that are gone drop out. The draw that completes the guarantee takes one of the others; each restarts it. */
function draw(turn: Turn, season: Season, count: number): Amount[] {
  const { tables, random } = turn.game;
  const { drawData } = crusadeOf(turn);
  const prizes = tables.rows('SeasonPetDrawCfg').filter(({ SeasonId }) => SeasonId === season.id);
  pay(turn, multiplied(drawCost(turn), count));
  return Array.from({ length: count }).flatMap(() => {
    drawData.totalCount++;
    drawData.pityCount++;
    const left = prizes.filter(({ Id, Limit }) => !Limit || (drawData.item[Id] ?? 0) < Limit);
    const guaranteed = left.filter(({ Num }) => Num && drawData.pityCount >= Num);
    const prize = drawBy(random, guaranteed.length ? guaranteed : left, ({ Weight }) => Weight) ?? refuse();
    if (prize.Limit) {
      drawData.item[prize.Id] = (drawData.item[prize.Id] ?? 0) + 1;
      drawData.pityCount = 0;
    }
    return amounts(prize.Reward);
  });
}

/** Spends the points that are left at the end of the season. The caller hands out the prizes. */
export function drawRest(turn: Turn, season: Season): Amount[] {
  return draw(turn, season, Math.floor(pointsOf(turn.role) / drawCost(turn)[0]!.value));
}

export const drawRequest: Request = request(
  CMD.CS_ROLE_LIMIT_DRAW_REQ,
  CMD.SC_ROLE_LIMIT_DRAW_ACK,
  (turn, { count, style }) => {
    const season = requireCrusade(turn);
    if (style !== TREASURY_STYLE || !BATCH_SIZES.includes(count)) refuse(serverproto.ErrorCode.ERROR_SEASON_PARAM_ERR);
    return { reward: give(turn, draw(turn, season, count)) };
  },
);
