import { EffectMgr } from '../../battle/view/EffectMgr';
import { between } from '../../core/common/values';
import { COMMON_MSG, EItemId, EUnlockId, SMALL_EFFECT } from '../../core/Enums';
import { player } from '../../data/player';
import { Clips, Label, type Node, register, Skeleton, Toggle, tween } from '../../engine';
import { showTips } from '../../ui/feedback/tips';
import { GameMgr } from '../../ui/GameMgr';
import { fillNodeFromPool } from '../../ui/items/fillNodeFromPool';
import { ECostShow, item_cost } from '../../ui/items/item_cost';
import { showReady } from '../../ui/kit';
import { openUI } from '../../ui/page/opening';
import { UIFramework } from '../../ui/page/UIFramework';
import { CountdownText } from '../../ui/widgets/Countdown';
import { RewardIcons } from '../../ui/widgets/RewardRow';
import { UIbase } from '../../ui/window/UIbase';
import { ESeasonSkipAnimation } from '../core/skipAnimation';
import { openIfUnlocked, showBackground } from '../window/pageParts';
import { G_Season6Data } from './Season6Data';

const { ON, OFF } = ESeasonSkipAnimation;

/** Seconds between two balls, and of a ball's flight. */
const ballInterval = 0.2;
const flightTime = 0.5;

/** The training dummy. An attack fires a ball for each talent that the server has used. */
export class item_season6_talentBattle extends UIbase {
  static {
    register(item_season6_talentBattle, 'item_season6_talentBattle');
  }

  override InitUI(): void {
    this.bindTouchEnd('B_attack', this.B_attack);
    this.bindTouchEnd('B_preview', () => openUI('UI_Season_Talent_Preview'));
    this.bindTouchEnd('B_getTalent', () => openIfUnlocked('UI_Talent_Get', EUnlockId.talents));
    const skip = this.part('B_Jump', Toggle);
    skip.turned = () => G_Season6Data.setSettingSkipAnimation(skip.checked ? ON : OFF);
    this.part('juqi').active = false;
    this.on(COMMON_MSG.DATA_CHANGE, this.showScore);
  }

  override async Show(seasonId: number): Promise<void> {
    showBackground(this.node, seasonId);
    this.showScore();
    void this.part('prize', RewardIcons).show(G_Season6Data.__prize__, { showCount: false });
    void this.part('item_cost', item_cost).Show({ Id: EItemId.seasonTalentBattle }, ECostShow.own);
    this.part('B_Jump', Toggle).setSilently(G_Season6Data.getSettingSkipAnimation() === ON);
    const nextTicket = Number(G_Season6Data.getData()?.nextRecoverTime ?? 0);
    this.part('root_time').active = nextTicket > 0;
    this.part('time', CountdownText).until(nextTicket);
  }

  private showScore(): void {
    this.part('score', Label).text = String(G_Season6Data.getScore());
    const ready = player.ownNum(EItemId.seasonTalentBattle) > 0 && G_Season6Data.canUseTalentNum() > 0;
    showReady(this.part('B_attack'), ready, 0);
  }

  private async B_attack(): Promise<void> {
    if (this.asking) return;
    if (player.ownNum(EItemId.seasonTalentBattle) < 1) return showTips('txt_season_talent_tab_05');
    const before = G_Season6Data.canUseTalentNum();
    if (!before) return showTips('txt_season_talent_tab_03');
    const attack = async () => {
      const { fightReward } = await G_Season6Data.attack();
      const animated = this.valid && G_Season6Data.getSettingSkipAnimation() === OFF;
      if (animated) await this.strike(Math.max(0, before - G_Season6Data.canUseTalentNum()));
      // The tap that closes the reward does not mean the next fight.
      GameMgr.Instance.showReward(fightReward, () => this.valid && UIFramework.renew());
    };
    await this.ask(attack, { refused: code => void showTips('txt_season_talent_tab_04', { 0: code }) });
  }

  private async strike(count: number): Promise<void> {
    const [balls, booms] = [this.part('balls'), this.part('boomPos')];
    this.part('juqi').active = true;
    this.part('juqi', Clips).play();
    const filled = await Promise.all([
      fillNodeFromPool(SMALL_EFFECT.item_ball_effect, balls, count),
      fillNodeFromPool(SMALL_EFFECT.item_boom_effect, booms, count),
    ]);
    if (!this.valid || filled.includes(false)) return;
    for (const effect of [...balls.children, ...booms.children]) effect.active = false;
    await Promise.all(balls.children.map((ball, i) => this.fire(ball, booms.children[i]!, i)));
  }

  /** The balls curve to the left and to the right in turn. */
  private async fire(ball: Node, boom: Node, index: number): Promise<void> {
    if (!(await tween(this.node).delay(ballInterval * index).done)) return;
    const side = index % 2 ? -1 : 1;
    const { x, y } = boom.parent!.toWorld(0, 0);
    const target = ball.parent!.toLocal(x, y);
    ball.setPosition(0, 0);
    ball.active = true;
    EffectMgr.Instance.bezierTo(ball, target, flightTime, undefined, side * between(100, 200), side * between(50, 100));
    // The flight's own callback would never come if the page were closed meanwhile.
    if (!(await tween(this.node).delay(flightTime).done)) return;
    ball.active = false;
    boom.active = true;
    const dummy = this.part('underAttack', Skeleton);
    void dummy.playOnce('hurt').then(ended => ended && dummy.play('idle', true));
  }
}
