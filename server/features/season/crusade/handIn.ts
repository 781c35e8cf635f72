import { seededRandom } from '../../../../src/battle/sim/random';
import { EGlobalId, ESeasonType } from '../../../../src/core/Enums';
import { CMD, serverproto } from '../../../../src/net/schema';
import { HOUR } from '../../../game/calendar';
import { drawGroup, randomInt, seedOf } from '../../../game/chance';
import { alwaysOpen, type Request, refuse, request } from '../../../game/requests';
import { shared } from '../../../game/shared';
import { numberGroups } from '../../../game/Tables';
import type { Turn } from '../../../game/Turn';
import { guilds } from '../../guild';
import { amounts, pay } from '../../items';
import { players } from '../../players';
import { showSeason } from '../notice';
import { joinedSeason, progressOf } from '../progress';
import { addScore } from '../ranks';
import { crusadeOf, priceRefreshes, requireCrusade } from './state';

const { ERROR_SEASON_PARAM_ERR } = serverproto.ErrorCode;

/** Everybody's prices change this often. */
const PRICE_TIME = 4 * HOUR;

/** The seed of the prices that a role has drawn by hand, and the price period in which it did. */
const refreshed = shared('crusadePrices', () => ({ period: 0, seed: 0 }));

const periodOf = ({ now }: Turn) => Math.floor(now / PRICE_TIME);

/** Points for one piece, by supply. They follow from a seed, so that nothing is stored for those who only look. */
function pricesOf(turn: Turn, uid: string): Record<number, number> {
  const period = periodOf(turn);
  const own = refreshed.read(turn, uid);
  const random = seededRandom(own?.period === period ? own.seed : seedOf(`${period}/${uid}/prices`));
  return Object.fromEntries(
    turn.game.tables.rows('SeasonPetPriceCfg').map(({ Item, Num }) => {
      const [, low = 0, high = 0] = drawGroup(random, numberGroups(Num)) ?? [];
      return [Item, randomInt(random, low, high)];
    }),
  );
}

function guildMates(turn: Turn): string[] {
  const members = guilds.of(turn, turn.role.id)?.members ?? [];
  return members.map(({ uid }) => uid).filter(uid => uid !== turn.role.id);
}

/** Hands in all that is held at the role's own prices. */
export function handInAll(turn: Turn): void {
  const crusade = crusadeOf(turn);
  const prices = pricesOf(turn, turn.role.id);
  for (const [item, count] of Object.entries(crusade.supplies)) addScore(turn, count * (prices[Number(item)] ?? 0));
  crusade.supplies = {};
}

/** Prices, and the exchange of supplies for points. */
export const handInRequests: Request[] = [
  // Sent at every login, whatever the season.
  alwaysOpen(
    request(CMD.CS_RO_SEASON_PET_REWARD_INFO_REQ, CMD.SC_RO_SEASON_PET_REWARD_INFO_ACK, turn => {
      const priceRefreshTime = (periodOf(turn) + 1) * PRICE_TIME;
      if (!joinedSeason(turn, ESeasonType.PET_BATTLE)) return { priceRefreshTime };
      return {
        priceRefreshTime,
        item: crusadeOf(turn).supplies,
        score: progressOf(turn).score,
        self: { price: pricesOf(turn, turn.role.id) },
        other: guildMates(turn).map(uid => ({ uid, price: pricesOf(turn, uid), info: players.brief(turn, uid) })),
      };
    }),
  ),

  request(CMD.CS_RO_SEASON_PET_REWARD_SUBMIT_REQ, CMD.SC_RO_SEASON_PET_REWARD_SUBMIT_ACK, (turn, message) => {
    const { itemId, itemCount, curPrice } = message;
    const owner = String(message.priceUid);
    requireCrusade(turn);
    const mayUse = owner === turn.role.id || guildMates(turn).includes(owner);
    if (!mayUse || itemCount < 1 || pricesOf(turn, owner)[itemId] !== curPrice) refuse(ERROR_SEASON_PARAM_ERR);
    pay(turn, [{ key: itemId, value: itemCount }]);
    addScore(turn, itemCount * curPrice);
    return { reward: { [itemId]: crusadeOf(turn).supplies[itemId] ?? 0 }, score: progressOf(turn).score };
  }),

  request(CMD.CS_RO_SEASON_PET_PRICE_REFRESH_REQ, CMD.SC_RO_SEASON_PET_PRICE_REFRESH_ACK, turn => {
    const { tables, random } = turn.game;
    requireCrusade(turn);
    const made = priceRefreshes.made(turn);
    if (made >= tables.globalNumber(EGlobalId.seasonSuppliesRefreshesPerDay)) refuse();
    const costs = amounts(tables.global(EGlobalId.seasonSuppliesRefreshPrices));
    pay(turn, [costs[Math.min(made, costs.length - 1)]!]);
    priceRefreshes.count(turn);
    Object.assign(refreshed.edit(turn, turn.role.id), { period: periodOf(turn), seed: randomInt(random, 1, 2 ** 31) });
    return showSeason(turn);
  }),
];
