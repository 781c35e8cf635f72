import { EGlobalId, EItemId, EUnlockId } from '../../../../src/core/Enums';
import { serverproto } from '../../../../src/net/schema';
import { NO_RACE, workerPrice } from '../../../../src/territory/raceRules';
import { amounts } from '../../../features/items';
import type { Chore, Player } from '../Player';
import { Seconds } from '../pace';
import { best } from '../power';

const { TaskEvent } = serverproto;

/** Seconds between two visits, and between two while the main task waits for a cart. */
const VISIT_EVERY = 600;
const HURRY = 120;

/** Sends workers to a cart at which nobody pulls: the quickest for the main task, else the richest. */
async function pull(
  player: Player,
  target: serverproto.HomeExploreInfo['homeId'],
  carts: serverproto.HomeRes[],
  idle: number,
) {
  const rowOf = ({ itemId }: serverproto.HomeRes) => player.tables.row('HomeGatherCfg', itemId)!;
  const free = carts.filter(({ win, onlyOwner }) => win === NO_RACE && !onlyOwner);
  const cart = best(free, one => (isWaitedFor(player) ? -rowOf(one).Time : rowOf(one).ResLv - rowOf(one).Time / 1e4));
  if (!cart) return 0;
  const gatherCount = Math.min(idle, rowOf(cart).PeonNum);
  // A resident may have been quicker.
  await player.attempt('ROLE_HOME_GATHER_RES', { target, resId: cart.resId, gatherCount }, Seconds.compare);
  return gatherCount;
}

const isWaitedFor = (player: Player) =>
  player.isAsked(TaskEvent.Home_Gather_Res_Count, TaskEvent.Home_Gather_Count, TaskEvent.Home_Get_Other_Res);

/** Collects the harvest, builds and hires, and keeps the workers busy: abroad only for the main task. */
export const territory: Chore = async player => {
  if (!player.isOpen(EUnlockId.territory) || !player.isDue('territory', isWaitedFor(player) ? HURRY : VISIT_EVERY))
    return;
  const { tables } = player;
  const uid = player.records.roleBase.id;
  const { homeBase, homeRes } = await player.ask('ROLE_HOME_INFO', { uid });
  const { gatherItem, level, gatherCount: workers } = homeBase!;
  let idle = homeBase!.idleGatherCount;
  if (Object.keys(gatherItem).length) await player.ask('ROLE_HOME_GATHER_ITEM', {}, Seconds.claim);
  if (player.canPay(tables.row('HomeLvCfg', level)!.Cost)) await player.ask('ROLE_HOME_LEVEL_UP', {}, Seconds.claim);
  const wage = workerPrice(amounts(tables.global(EGlobalId.workerPrices)), workers);
  if (
    workers < Number(tables.global(EGlobalId.workerCounts).split(';')[1]) &&
    player.owned(EItemId.beastbones) >= wage.value
  ) {
    await player.ask('ROLE_HOME_BUY_GATHER', {}, Seconds.claim);
    idle++;
  }
  if (idle && player.isAsked(TaskEvent.Home_Get_Other_Res)) {
    const [neighbour] = (await player.ask('ROLE_HOME_EXPLORE', {}, Seconds.visit)).nearby;
    if (neighbour) idle -= await pull(player, neighbour.homeId, neighbour.homeRes, idle);
  }
  if (idle) await pull(player, uid, homeRes, idle);
};
