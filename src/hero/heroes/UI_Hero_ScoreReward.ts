import { HERO_MSG } from '../../core/Enums';
import { Label, ProgressBar, register } from '../../engine';
import { showTips } from '../../ui/feedback/tips';
import { GameMgr } from '../../ui/GameMgr';
import { item_tools } from '../../ui/items/item_tools';
import { showReady } from '../../ui/kit';
import { showCornerPoint } from '../../ui/redpoint/showRedPoint';
import { MiddleWindow } from '../../ui/window/MiddleWindow';
import { HeroData } from './HeroData';

const heroes = HeroData.Instance;

/** The next reward for the points that activations and breakthroughs earn. */
export class UI_Hero_ScoreReward extends MiddleWindow {
  static {
    register(UI_Hero_ScoreReward, 'UI_Hero_ScoreReward');
  }

  override InitUI(): void {
    this.bindTouchEnd('btn_reward', this.B_reward);
    this.on(HERO_MSG.CHANGE, this.init);
  }

  override init(): void {
    const next = heroes.nextScoreReward();
    const points = heroes.hero?.point ?? 0;
    this.part('reward').active = next !== undefined;
    this.part('progress', ProgressBar).progress = next ? Math.min(1, points / next.config.PointNum) : 1;
    this.part('lb_progress', Label).text = next ? `${points}/${next.config.PointNum}` : String(points);
    const ready = heroes.canGetScoreReward();
    showReady(this.part('btn_reward'), ready, next?.config.Id);
    showCornerPoint(this.part('btn_reward'), ready);
    if (next?.rewards) this.part('item_tools', item_tools).init(undefined, next.rewards.key, next.rewards.val, true);
  }

  async B_reward(): Promise<void> {
    const next = heroes.nextScoreReward();
    if (!next) return void showTips('没有奖励可以领取了');
    if (!heroes.canGetScoreReward()) return void showTips('积分不足');
    const claim = async () => GameMgr.Instance.showReward((await heroes.getScoreReward(next.config.Id)).reward);
    await this.ask(claim, { refused: () => void showTips('领取失败') });
  }
}
