import { SEASON_MSG } from '../../../core/Enums';
import { trackRequest } from '../../../core/pendingRequests';
import { game, Label, register, Sprite, stopTweens, tween } from '../../../engine';
import { showTips } from '../../../ui/feedback/tips';
import { GameMgr, type Reward } from '../../../ui/GameMgr';
import { showItemIcon } from '../../../ui/items/icons';
import { showAffordable } from '../../../ui/items/showAffordable';
import { openUI } from '../../../ui/page/opening';
import { showRedPoint } from '../../../ui/redpoint/showRedPoint';
import { UIbase } from '../../../ui/window/UIbase';
import { canAfford } from '../CrusadeState';
import { SeasonPetData as data } from '../SeasonPetData';
import { item_season_boxBubble } from './item_season_boxBubble';

/** Seconds for which the box works on what it has swallowed. */
const BOX_TIME = 2.3;

/** The treasury: draws for expedition points. */
export class item_season_page_2 extends UIbase {
  static {
    register(item_season_page_2, 'item_season_page_2');
  }

  private playing = false;

  private get bubbles(): item_season_boxBubble[] {
    return this.part('list').children.map(node => node.get(item_season_boxBubble)!);
  }

  private get skipsAnimation(): boolean {
    return data.jumpPetLotteryAni && data.drawsUntilSkip === 0;
  }

  override InitUI(): void {
    this.bindTouchEnd('btn_lottery', this.B_lottery);
    this.bindTouchEnd('B_toggleTen', this.B_toggleTen);
    this.bindTouchEnd('B_toggleAni', this.B_toggleAni);
    this.bindTouchEnd('B_weight', () => openUI('UI_Season_Box_Probability'));
    this.openBox();
  }

  /** A player who leaves during the animation sees at once what was drawn; later it might come to the next player. */
  override onDisable(): void {
    stopTweens(this);
  }

  override async Show(): Promise<void> {
    const { key, val } = data.lotteryNeed;
    showItemIcon(key, this.part('sp_cost', Sprite));
    Object.assign(this.part('own', Label), {
      text: String(data.score),
      color: canAfford({ key, val }) ? '#0FE263' : '#FF0000',
    });
    this.part('need', Label).text = `/${val}`;
    this.part('tenOn').active = data.petLotteryTen;
    this.part('aniJumpOn').active = this.skipsAnimation;
    this.part('lotteryLb', Label).text = data.petLotteryTen ? '抽十次' : '抽一次';
    showRedPoint(this.part('btn_lottery'), data.canLottery() && 'hint', 5, 5);
    showAffordable(this.part('btn_lottery'), key, val);
    // The counts would give the result of a running draw away.
    if (!this.playing) this.showPrizes();
  }

  private showPrizes(): void {
    const { prizes } = data;
    this.part('root_guarantee').active = data.limitPrizeNum > 0;
    this.part('limitNum', Label).text = String(data.drawsUntilGuarantee);
    for (const [i, bubble] of this.bubbles.entries()) {
      bubble.comeBack();
      bubble.node.active = i < prizes.length;
      if (prizes[i]) bubble.init(prizes[i]);
    }
  }

  private B_toggleTen(): void {
    data.petLotteryTen = !data.petLotteryTen;
    this.emit(SEASON_MSG.PET_REWARDINFO_CHANGE);
  }

  private B_toggleAni(): void {
    if (data.drawsUntilSkip) void showTips(`再抽${data.drawsUntilSkip}次可跳过`);
    else data.jumpPetLotteryAni = !data.jumpPetLotteryAni;
    void this.Show();
  }

  private async B_lottery(): Promise<void> {
    const { key, val } = data.lotteryNeed;
    if (this.playing || !GameMgr.Instance.checkItemEnough(key, val, true)) return;
    const limitKeys = data.prizes.flatMap(({ config, reward }) => (config.Limit && reward) || []);
    const isLimited = ({ key, value }: Reward) =>
      Number(limitKeys.some(prize => prize.key === key && prize.val === value));
    const draw = async () => {
      const shown = this.skipsAnimation || this.swallowBubbles();
      const [reward] = await trackRequest(Promise.all([data.lottery(data.lotteryCount), shown]));
      GameMgr.Instance.showBought([...reward].sort((a, b) => isLimited(b) - isLimited(a)));
      await game.wait(500);
    };
    this.playing = true;
    await this.ask(draw, { refused: () => void showTips('出错啦~') });
    if (!this.valid) return;
    this.playing = false;
    this.openBox();
    this.showPrizes();
  }

  private openBox(): void {
    const box = this.part('box', Sprite);
    stopTweens(box.node);
    box.path = 'UIMainWin/UI_Season/treasury_open';
    tween(box.node).set({ angle: 0, scale: 0.85 }).to(0.3, { scale: 1 }, 'backOut');
  }

  /** The bubbles fly in; the box shuts, rattles and bursts open. It ends early when the player leaves the page. */
  private swallowBubbles(): Promise<boolean> {
    const box = this.part('box', Sprite);
    const arrivals = this.bubbles.filter(({ node }) => node.active).map(bubble => bubble.gotoBox(box.node));
    const flight = Math.max(0, ...arrivals);
    tween(box.node)
      .delay(flight)
      .call(() => {
        box.path = 'UIMainWin/UI_Season/treasury_closed';
      })
      .repeat(7, rattle => rattle.to(0.1, { angle: 7 }).to(0.1, { angle: -7 }))
      .to(0.4, { angle: 0, scale: 1.2 })
      .call(() => this.openBox());
    return tween(this).delay(flight + BOX_TIME).done;
  }
}
