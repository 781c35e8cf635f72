import { Label, ProgressBar, register } from '../../engine';
import { showTips } from '../../ui/feedback/tips';
import { GameMgr } from '../../ui/GameMgr';
import { showReady } from '../../ui/kit';
import { MiddleWindow } from '../../ui/window/MiddleWindow';
import { HeroData } from '../heroes/HeroData';
import { item_heroBox } from './item_heroBox';

const heroes = HeroData.Instance;

/** The red hero that many summons earn. */
export class UI_ExtraReward extends MiddleWindow {
  static {
    register(UI_ExtraReward, 'UI_ExtraReward');
  }

  get isCanReceive(): boolean {
    return heroes.isHaveExtraReward();
  }

  override InitUI(): void {
    this.bindTouchEnd('btn_receive', this.receive);
  }

  override init(): void {
    if (!heroes.pool) return;
    const count = heroes.roleSummonhero?.baseCount ?? 0;
    this.part('progressBar', ProgressBar).progress = Math.min(1, count / heroes.pool.Total);
    this.part('lb_progress', Label).text = `${count}/${heroes.pool.Total}`;
    this.part('hero_box', item_heroBox).setFull(this.isCanReceive);
    showReady(this.part('btn_receive'), this.isCanReceive, 0);
  }

  async receive(): Promise<void> {
    if (!this.isCanReceive) return showTips('txt_herosummon_poptips01');
    const claim = async () => {
      GameMgr.Instance.showReward((await heroes.sendReceiveExtraReward()).rewardList);
      return true;
    };
    if (await this.ask(claim, { refused: 'quiet' })) this.init();
  }

  override _afterClose(): void {
    heroes.showChipResolve();
  }
}
