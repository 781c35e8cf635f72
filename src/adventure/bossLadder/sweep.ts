import { BattleData } from '../../battle/BattleData';
import { BATTLE_MSG } from '../../core/Enums';
import { EventMgr } from '../../core/EventMgr';
import { TableHelper } from '../../core/TableHelper';
import { Refusal } from '../../net/Refusal';
import { serverproto } from '../../net/schema';
import { showFailure } from '../../ui/feedback/failure';
import { showTips } from '../../ui/feedback/tips';
import { openUINoTeam } from '../../ui/page/opening';

export interface SweepPrice {
  id: number;
  num: number;
}

/** What the next sweep of a boss costs, if one is left. The price rises with each of the day, and the last one repeats. */
export function getSwapCost(bossId: number): SweepPrice | undefined {
  const { totalSwapCount = 0, swapCount = 0 } = BattleData.Instance.bossChallengeInfo ?? {};
  if (!swapCount) return undefined;
  const prices = TableHelper.getTableRow('BossLvCfg', bossId)?.swapCosts ?? [];
  return prices[Math.max(0, totalSwapCount - swapCount)] ?? prices.at(-1);
}

let sweeping = false;

/** Sweeps the last beaten boss and shows the rewards. One at a time: a second tap must not pay the next price. */
export async function sendSwapMsg(style = serverproto.ReqStyle.StyleNone): Promise<void> {
  if (sweeping) return;
  sweeping = true;
  try {
    const { itemList } = await BattleData.Instance.reqBossChallengeSwap(style);
    void openUINoTeam('UI_GetItem', itemList);
  } catch (error) {
    if (error instanceof Refusal && error.code) void showTips(`首领扫荡 ErrorCode:${error.code}`);
    else showFailure(error);
  } finally {
    sweeping = false;
    EventMgr.Instance.GameEvent.Dispatch(BATTLE_MSG.BOSS_CHALLENGE_SWAP);
  }
}
