import { type KeyVal, strToKv, strToObj } from '../../core/cellText';
import { E_FundType } from '../../core/Enums';
import { TableHelper } from '../../core/TableHelper';
import type { CellsOf } from '../../core/tables';
import { player } from '../../data/player';
import { Label, type Node, register } from '../../engine';
import type { serverproto } from '../../net/schema';
import { GameMgr } from '../../ui/GameMgr';
import { item_tools } from '../../ui/items/item_tools';
import { InfiniteCell } from '../../ui/lists/InfiniteCell';
import { openUI } from '../../ui/page/opening';
import { PayData } from '../pay/PayData';

type Step = CellsOf<'FundCfg'>;

export const STEP_HEIGHT = 132;

interface Marks {
  claimed: boolean;
  waits: boolean;
  locked?: boolean;
}

/** Whether a step is reached, and the state of its free and paid rewards. */
export function stepState({ Type, Level, Condition }: Step, fund: serverproto.FundData) {
  const reached =
    Type === E_FundType.fund_adventure ? player.currentLevel() > strToObj(Condition).num : fund.fundLevel >= Level;
  const marks = (highest: number, open: boolean): Marks => ({
    claimed: highest >= Level,
    waits: highest < Level && reached && open,
    locked: !open,
  });
  const free = marks(fund.rewardBase, true);
  const paid = marks(fund.rewardSpecial, fund.active);
  return { reached, free, paid, waits: free.waits || paid.waits };
}

function showReward(cell: Node, reward: KeyVal | undefined, { claimed, waits, locked = false }: Marks): void {
  cell.active = reward !== undefined;
  if (!reward) return;
  const icon = cell.first(item_tools)!;
  icon.init(undefined, reward.key, reward.val, true, 0.8);
  icon.setGeted(claimed);
  icon.setEffectLight(waits);
  cell.child('lock')!.active = locked;
}

/** One step of a fund. While something of it waits, a tap anywhere on it claims all that waits on the fund. */
export class item_FundItem extends InfiniteCell {
  static {
    register(item_FundItem, 'item_FundItem');
  }

  private step: Step | undefined;

  override UpdateContent(step: Step): void {
    const fund = PayData.Instance.getFundByType(step.Type);
    if (!fund) return;
    this.step = step;
    const { reached, free, paid, waits } = stepState(step, fund);
    const value = strToObj(step.Condition).num;
    const stage = step.Type === E_FundType.fund_adventure && TableHelper.getConfig('LevelCfg', value);
    this.part('num', Label).text = stage ? `${stage.Chapter}-${stage.Order}` : String(value);
    this.part('img_light').active = reached;
    this.part('btn_receive').active = this.part('root_waits').active = waits;
    showReward(this.part('cell'), strToKv(step.Free)[0], free);
    const rewards = strToKv(step.Reward);
    for (const [i, cell] of this.part('rewards').children.entries()) showReward(cell, rewards[i], paid);
  }

  onClickReceive(): void {
    const { step } = this;
    if (step) void this.ask(() => claim(step.Type), { refused: 'quiet' });
  }
}

/** Players who have not bought the fund also see what it would have given. */
async function claim(type: E_FundType): Promise<void> {
  const bought = PayData.Instance.getFundByType(type)?.active;
  const reply = await PayData.Instance.sendFundRewardGetReq(type);
  if (bought) GameMgr.Instance.showReward(reply.rewardList);
  else void openUI('UI_GetItemAndPreview', reply);
}
