import { GuideData } from '../../../adventure/guide/GuideData';
import { setSpineTimeScale } from '../../../core/common/nodes';
import { ELocalStorage } from '../../../core/ELocalStorage';
import { checkBoxType, EFreeUse, EItemId, GUIDE_KEY, SHARE_MSG, TALENT_MSG } from '../../../core/Enums';
import { LocalStorage } from '../../../core/LocalStorage';
import { i18nLanguage } from '../../../core/language';
import { hasNavigatedAway } from '../../../core/pendingRequests';
import { Label, type Node, ProgressBar, register, Skeleton, stopTweens, Toggle, tween } from '../../../engine';
import { withoutTellingPower } from '../../../ui/feedback/tips';
import { GameMgr } from '../../../ui/GameMgr';
import { ECostShow, item_cost } from '../../../ui/items/item_cost';
import { openUI } from '../../../ui/page/opening';
import { showCornerHint } from '../../../ui/redpoint/showRedPoint';
import { MiddleWindow } from '../../../ui/window/MiddleWindow';
import { TalentData } from '../TalentData';
import { showDrawPrice } from './DrawPrice';

const ANIMATION_SECONDS = 2;

/** Draws talent books for ink, crystals or a video. */
export class UI_Talent_Get extends MiddleWindow {
  static {
    register(UI_Talent_Get, 'UI_Talent_Get');
  }

  override InitUI(): void {
    this.on(TALENT_MSG.CHANGE, this.init);
    this.on(SHARE_MSG.ON_SHARE, this.onShare);
    this.part('ten', Toggle).turned = () => this.changeTen();
    this.part('jump', Toggle).turned = () => this.changeNoAnim();
    setSpineTimeScale(this.part('boxsp', Skeleton), 0.5);
    this.showSummoning(false);
  }

  override init(): void {
    const { summonItemId, drawSize, minTime } = TalentData;
    void this.part('cost_ink', item_cost).Show({ Id: summonItemId }, ECostShow.own, true);
    void this.part('cost_spar', item_cost).Show({ Id: EItemId.spar }, ECostShow.own, true);
    showDrawPrice(this);
    this.part('ten', Toggle).setSilently(drawSize > 1);
    this.part('jump', Toggle).setSilently(Boolean(LocalStorage.get(ELocalStorage.talentNoAnim)));
    this.part('minTime', Label).text = String(minTime);
    showCornerHint(this.part('btnGet'), TalentData.canSummon());
  }

  override _beforeClose(): void {
    GuideData.Instance.doGuide(GUIDE_KEY.summonOut);
  }

  /** Players who close the window during the animation see at once what the draw has brought. */
  override OnDisable(): void {
    stopTweens(this.part('progressBar', ProgressBar));
  }

  getGuideTarget(key: GUIDE_KEY): Node | undefined {
    return key === GUIDE_KEY.summonOut ? this.part('btn_close') : undefined;
  }

  B_get(): void {
    GuideData.Instance.setDelay(GUIDE_KEY.talentAward);
    this.summon(false, TalentData._buySummon);
  }

  /** The size of a draw decides red points in other windows too. */
  private changeTen(): void {
    LocalStorage.set(ELocalStorage.talentSummonTen, TalentData.drawSize === 1);
    this.emit(TALENT_MSG.CHANGE);
  }

  private changeNoAnim(): void {
    LocalStorage.set(ELocalStorage.talentNoAnim, !LocalStorage.get(ELocalStorage.talentNoAnim));
  }

  private onShare(functionId: number, _way: number, success: boolean): void {
    if (functionId === EFreeUse.talentSummon && success) this.summon(true, false);
  }

  /** The server pays missing ink with crystals; with `ask` the player agrees to that first. */
  private summon(free: boolean, ask: boolean): void {
    if (this.asking || !this.valid) return;
    const count = free ? 1 : TalentData.drawSize;
    const price = free ? 0 : TalentData.sparPrice();
    if (price && ask) {
      const question = i18nLanguage('txt_glyph_summon', { 0: price, 1: count });
      const agreed = () => this.summon(false, false);
      const cost = { Id: EItemId.spar, num: price };
      void openUI('UI_CheckboxTips', checkBoxType.buyTalentSummon, agreed, question, () => [cost]);
    } else if (GameMgr.Instance.checkItemEnough(EItemId.spar, price, true)) {
      void this.ask(() => withoutTellingPower(() => this.draw(count, free)));
    }
  }

  /** What was paid for is shown even when the window has closed meanwhile. */
  private async draw(count: number, free: boolean): Promise<void> {
    const { reward, convertReward } = await TalentData.summon(count, free);
    if (hasNavigatedAway()) return GameMgr.Instance.showBought(reward);
    if (this.valid && !LocalStorage.get(ELocalStorage.talentNoAnim)) await this.makeGlyph();
    // Without a record the player has signed out during the animation.
    if (!reward.length || !TalentData.roleTalent) return;
    const ink = convertReward[EItemId.starInk];
    await openUI(reward.length > 1 ? 'UI_Talent_Summon' : 'UI_GetItem_Glyph', reward, ink);
  }

  private async makeGlyph(): Promise<void> {
    this.showSummoning(true);
    const bar = this.part('progressBar', ProgressBar);
    bar.progress = 0;
    const filled = tween(bar).to(ANIMATION_SECONDS, { progress: 1 }).done;
    const muse = this.part('npc_musi');
    muse.opacity = 0;
    muse.x = -260;
    tween(muse).to(0.4, { opacity: 255, x: -170 }, 'cubicOut');
    await filled;
    if (this.valid) this.showSummoning(false);
  }

  private showSummoning(on: boolean): void {
    for (const name of ['mask', 'musi', 'progressBar']) this.part(name).active = on;
    this.part('effect').active = !on;
  }
}
