import { randmonNum } from '../../core/common/values';
import { COMMON_MSG, DATA_CHANGE, EGlobalId, EUnlockId } from '../../core/Enums';
import { i18nLanguage } from '../../core/language';
import { GlobalCFGUtils } from '../../data/access/GlobalCFGUtils';
import { player } from '../../data/player';
import { type Node, RichText, register } from '../../engine';
import { RoleData } from '../../hero/RoleData';
import { UIbase } from '../../ui/window/UIbase';

/** Language keys of what there is to say. */
enum Tip {
  locked = 'LootDropSummon_Tips10',
  keysFull = 'LootDropSummon_Tips11',
}

function currentTip(): Tip | undefined {
  if (!player.isFunUnlock(EUnlockId.bossSummon)) return Tip.locked;
  const { bossKey, bossKeyMax } = RoleData.Instance.roleChest;
  return bossKey >= bossKeyMax ? Tip.keysFull : undefined;
}

/**
 * A hint beside the button that summons bosses. It shows for a moment, rests, and comes back while its reason lasts.
 */
export class textBubble_lootdrop_boss extends UIbase {
  static {
    register(textBubble_lootdrop_boss, 'textBubble_lootdrop_boss');
  }

  private m_target: Node | undefined;
  /** Gives way while the bubble shows, which would cover half of it. */
  private behind: Node | undefined;
  /** Seconds that it still shows, and that it still rests. */
  private m_timer: number | undefined;
  private m_cd = 0;
  private m_showTipsType: Tip | undefined;

  override _onLoad(): void {
    this.on(COMMON_MSG.FUN_UNLOCK, () => {
      if (this.m_showTipsType === Tip.locked && currentTip() !== Tip.locked) this.hide();
      this.showNews();
    });
    this.onChangeOf(DATA_CHANGE.ROLE_CHEST, () => this.showNews());
  }

  override async Show(target: Node, behind?: Node): Promise<void> {
    this.m_target = target;
    this.behind = behind;
    const tip = currentTip();
    if (tip) this.showTip(tip);
    else this.hide();
  }

  override update(seconds: number): void {
    if (this.m_timer !== undefined) {
      this.m_timer -= seconds;
      if (this.m_timer <= 0) this.hide();
      else this.follow();
      return;
    }
    this.m_cd -= seconds;
    const tip = this.m_cd <= 0 && currentTip();
    if (tip) this.showTip(tip);
  }

  /** Another tip than the last does not wait for the rest to end. */
  private showNews(): void {
    const tip = currentTip();
    if (tip && tip !== this.m_showTipsType) this.showTip(tip);
  }

  private showTip(tip: Tip): void {
    this.part('txt', RichText).text = i18nLanguage(tip);
    this.m_timer = GlobalCFGUtils.get(EGlobalId.bossHintSeconds);
    this.m_showTipsType = tip;
    this.follow();
  }

  /** The button moves with the size of the screen, and review mode has none. */
  private follow(): void {
    const target = this.m_target;
    this.setShown(target?.activeInHierarchy === true);
    if (target) this.node.setWorldPosition(target.worldPosition.x, target.worldPosition.y);
  }

  private setShown(shown: boolean): void {
    this.part('root').active = shown;
    if (this.behind) this.behind.opacity = shown ? 0 : 255;
  }

  private hide(): void {
    const { min, max } = GlobalCFGUtils.get(EGlobalId.bossHintPauseSeconds);
    this.setShown(false);
    this.m_timer = undefined;
    this.m_cd = randmonNum(min, max);
  }
}
