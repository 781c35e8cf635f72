import { EItemId, EUnlockId } from '../../../../src/core/Enums';
import {
  E_FISH_HANDLETYPE,
  E_FISH_ORDER_STATE,
  E_FISH_TYPE,
  E_FISH_UPGRADE_TYPE,
  hasSeat,
  replaceable,
} from '../../../../src/fish/fishRules';
import { serverproto } from '../../../../src/net/schema';
import { amounts } from '../../../features/items';
import type { Chore, Player } from '../Player';
import { Seconds } from '../pace';
import { best, powerGain } from '../power';

const { Fish_Handle_Type_Abandon, Fish_Handle_Type_Keep, Fish_Handle_Type_Replace } = E_FISH_HANDLETYPE;
const CASTS_A_DAY = 30;
/** Seconds after which a tireless player fishes again. */
const REST = 1200;

async function handleCatch(player: Player): Promise<void> {
  const { base, fishShow } = player.records.roleFishing;
  const [fish] = base!.curFishInfo;
  if (!fish) return;
  const kindOf = ({ cfgId }: serverproto.FishBaseInfo) => player.tables.row('FishItemCfg', cfgId)!;
  const kind = kindOf(fish);
  const tank = fishShow!.areaList.flatMap(({ fishList }) => fishList);
  const seats = amounts(player.tables.row('FishBoxCfg', fishShow!.level)!.SeatNum).find(({ key }) => key === kind.Type);
  const old = best(replaceable(tank, kind, kindOf), kept => powerGain(player, fish, kept));
  const decide = (handleType: E_FISH_HANDLETYPE, seconds: number, more = {}) =>
    player.ask('FISHING_RESULT_HANDLE', { id: fish.id, handleType, ...more }, seconds);
  if (kind.Type !== E_FISH_TYPE.type_5 && hasSeat(tank.map(kindOf), kind, seats?.value ?? 0)) {
    await decide(Fish_Handle_Type_Keep, Seconds.claim);
  } else if (old && powerGain(player, fish, old) > 0) {
    await decide(Fish_Handle_Type_Replace, Seconds.compare, { targetId: old.id, decompose: true });
  } else await decide(Fish_Handle_Type_Abandon, Seconds.claim);
}

async function upgrade(player: Player): Promise<void> {
  const { tables } = player;
  const state = () => player.records.roleFishing;
  const priced = (item: number, count = 0) => (count ? `${item}:${count}` : '');
  const prices: [E_FISH_UPGRADE_TYPE, () => string][] = [
    [E_FISH_UPGRADE_TYPE.SCENE, () => tables.row('FishPondLvCfg', state().base!.pondLevel)!.Exp],
    [E_FISH_UPGRADE_TYPE.ROD, () => priced(EItemId.iron, tables.row('FishRodCfg', state().base!.rodLevel)!.Cost)],
    [
      E_FISH_UPGRADE_TYPE.BOX,
      () => priced(EItemId.fishingcoin, tables.row('FishBoxCfg', state().fishShow!.level)!.Cost),
    ],
  ];
  for (const [upgradeType, price] of prices) {
    while (player.canPay(price())) await player.ask('FISHING_UPGRADE', { upgradeType }, Seconds.claim);
  }
}

/** The day's casts, and more for the main task. Keeps what raises the power. */
export const fishing: Chore = async player => {
  if (!player.isOpen(EUnlockId.fishing)) return;
  const state = () => player.records.roleFishing;
  await handleCatch(player);
  let casts = player.isDue('fishing', player.habits.tireless ? REST : undefined) ? CASTS_A_DAY : 0;
  while (casts-- > 0 || player.isAsked(serverproto.TaskEvent.Fishing_Count)) {
    const bait = state().base!.baitList[0];
    if (!bait) break;
    await player.ask('FISHING', { baitId: bait.key }, Seconds.cast);
    await handleCatch(player);
  }
  for (const { id, state: progress } of state().fishTask!.taskList) {
    if (progress !== E_FISH_ORDER_STATE.TASK_STATE_COMPLETED) continue;
    await player.ask('FISHING_TASK_REWARD', { taskIdx: id }, Seconds.claim);
  }
  await upgrade(player);
};
