import { G_WelfareData } from '../../activity/welfare/WelfareData';
import { DATA_CHANGE } from '../../core/Enums';
import { logger } from '../../core/Logger';
import { TableHelper } from '../../core/TableHelper';
import type { serverproto } from '../../net/schema';
import { GameMgr } from '../../ui/GameMgr';
import { RewardIcons } from '../../ui/widgets/RewardRow';
import { PopWindow } from '../../ui/window/PopWindow';
import type { UIbase } from '../../ui/window/UIbase';

/** Sends a claim and shows its reward. A refusal is only logged. */
export function claimReward(
  owner: UIbase,
  send: () => Promise<{ reward: serverproto.KeyValueType[] }>,
): Promise<boolean | undefined> {
  const work = async () => {
    GameMgr.Instance.showReward((await send()).reward);
    return true;
  };
  return owner.ask(work, { refused: code => logger.log('领取奖励失败', code) });
}

/** A popup with the reward of one welfare kind and its claim button. It closes after the claim. */
export abstract class WelfarePopup extends PopWindow {
  protected abstract readonly kind: serverproto.WelfareType;
  /** The global value with the reward. */
  protected abstract readonly reward: number;

  override _onLoad(): void {
    this.bindTouchEnd('btn_claim', () => this.claim());
    this.on(DATA_CHANGE.WELFARE_CHANGE, () => this.showButtons());
  }

  override init(): void {
    void this.part('root_rewards', RewardIcons).show(String(TableHelper.getGlobalValue(this.reward)));
    this.showButtons();
  }

  protected showButtons(): void {
    const claimed = G_WelfareData.isReceivedReward(this.kind);
    this.part('btn_claim').active = !claimed;
    this.part('btn_claimed').active = claimed;
  }

  protected async claim(): Promise<void> {
    if (await claimReward(this, () => G_WelfareData.reqWelfareReward(this.kind))) this.Close();
  }
}
