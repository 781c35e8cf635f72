import { EGlobalId } from '../../../src/core/Enums';
import { CMD, serverproto } from '../../../src/net/schema';
import { calendar, HOUR } from '../../game/calendar';
import { randomInt } from '../../game/chance';
import { type Request, refuse, request } from '../../game/requests';
import { numberGroups } from '../../game/Tables';
import type { Turn } from '../../game/Turn';
import type { World } from '../../game/World';
import { amounts, give, pay } from '../items';
import { roleToday } from './activity';
import { type Cut, type Guild, ownGuild, tellMembers, todayOf } from './records';

const { ErrorCode, GuildEvent } = serverproto;

/** The shop opens every day at five o'clock, with the next pack of the table, and closes at two at night. */
export const CLOSING_HOUR = 2;
const OPEN_FOR = (24 - 5 + CLOSING_HOUR) * HOUR;

interface Offer {
  goodsId: number;
  price: number;
  endTime: number;
  cutLog: Cut[];
}

/** The guild's offer, while the shop is open. */
export function offerOf(world: World, guild: Guild): Offer | undefined {
  const { day, cuts } = todayOf(world, guild);
  const endTime = calendar.dayStart(day) + OPEN_FOR;
  const packs = world.game.tables.rows('GuildDruidShopItemCfg');
  const pack = packs[day % packs.length];
  if (!pack || world.now >= endTime) return undefined;
  const price = cuts.reduce((left, { cutPrice }) => left - cutPrice, pack.Price);
  return { goodsId: pack.Id, price, endTime, cutLog: cuts };
}

/** The offer for a member. After a cut in another guild today, players may neither cut nor buy here before tomorrow. */
export function offerFor(turn: Turn, guild: Guild): Offer | undefined {
  const offer = offerOf(turn, guild);
  const takesPart = !roleToday(turn).hasCut || offer?.cutLog.some(({ uid }) => uid === turn.role.id);
  return takesPart ? offer : undefined;
}

/** Takes a random amount off the price: the lower the price, the less. */
export function cutPrice(world: World, guild: Guild, { price, cutLog }: Offer, uid: string): void {
  const bands = world.game.tables.rows('GuildDruidShopCfg');
  const band = bands.find(({ NowPrice }) => price >= numberGroups(NowPrice)[0]![0]!) ?? bands.at(-1)!;
  const [low = 1, high = low] = numberGroups(band.CutPrice)[0]!;
  cutLog.push({ uid, cutPrice: randomInt(world.game.random, low, high), buy: false });
  tellMembers(world, guild, GuildEvent.Guild_Event_Druid_Shop);
}

export const bargainRequests: Request[] = [
  request(CMD.CS_GUILD_DRUID_SHOP_CUT_REQ, CMD.SC_GUILD_DRUID_SHOP_CUT_ACK, turn => {
    const guild = ownGuild(turn);
    const offer = offerOf(turn, guild) ?? refuse();
    const today = roleToday(turn);
    if (today.hasCut) refuse(ErrorCode.ERROR_GUILD_DRUID_CUT_BUY_CD);
    today.hasCut = true;
    cutPrice(turn, guild, offer, turn.role.id);
    return undefined;
  }),

  request(CMD.CS_GUILD_DRUID_SHOP_BUY_REQ, CMD.SC_GUILD_DRUID_SHOP_BUY_ACK, turn => {
    const { tables } = turn.game;
    const guild = ownGuild(turn);
    const { goodsId, price, cutLog } = offerOf(turn, guild) ?? refuse();
    const cut = cutLog.find(({ uid }) => uid === turn.role.id) ?? refuse();
    if (cut.buy) refuse(ErrorCode.ERROR_GUILD_DRUID_CUT_BUY_CD);
    pay(turn, [{ key: tables.globalNumber(EGlobalId.bargainPriceItem), value: Math.max(0, price) }]);
    cut.buy = true;
    tellMembers(turn, guild, GuildEvent.Guild_Event_Druid_Shop);
    return { rewardList: give(turn, amounts(tables.row('GuildDruidShopItemCfg', goodsId)!.Item)) };
  }),
];
