import { FunUnlockCFGUtils } from '../../adventure/FunUnlockCFGUtils';
import { G_FunUnlockMgr } from '../../adventure/FunUnlockMgr';
import { Label, register, Sprite } from '../../engine';
import { InfiniteCell } from '../../ui/lists/InfiniteCell';
import { showRedPoint } from '../../ui/redpoint/showRedPoint';
import { RewardIcons } from '../../ui/widgets/RewardRow';
import { G_HeraldData, type HeraldRow } from './HeraldData';

/** A function without a picture shows none. */
export function showFunctionIcon(icon: Sprite, { FunUnloeckID }: HeraldRow): void {
  const path = FunUnlockCFGUtils.getCFGFunUnlockById(FunUnloeckID)?.FunIcon;
  icon.node.active = Boolean(path);
  if (path) icon.path = path;
}

/** An announced function with its reward. `CallBack` gets the row at a claim. */
export class item_funUnlockReward extends InfiniteCell {
  static {
    register(item_funUnlockReward, 'item_funUnlockReward');
  }

  private row: HeraldRow | undefined;

  override InitUI(): void {
    this.bindTouchEnd('btn_receive', () => this.CallBack(this.row));
  }

  override UpdateContent(row: HeraldRow): void {
    this.row = row;
    const claimed = G_HeraldData.isReceived(row.Id);
    const claimable = G_HeraldData.canClaim(row);
    showFunctionIcon(this.part('icon', Sprite), row);
    this.part('lb_title', Label).text = row.FunName;
    this.part('lb_desc', Label).text = row.FunDec;
    void this.part('list', RewardIcons).show(row.Reward, { got: claimed });
    this.part('received').active = claimed;
    this.part('btn_receive').active = claimable;
    showRedPoint(this.part('btn_receive'), claimable, -7, -7);
    this.part('lb_tips', Label).text = claimed ? '' : G_FunUnlockMgr.getUnlockTip(row.FunUnloeckID);
  }
}
