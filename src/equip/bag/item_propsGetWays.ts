import { G_FunUnlockMgr } from '../../adventure/FunUnlockMgr';
import { GuideData } from '../../adventure/guide/GuideData';
import { EJumpType } from '../../core/Enums';
import { i18nLanguage } from '../../core/language';
import type { Row_ItemJump } from '../../data/rows/items';
import { Label, register } from '../../engine';
import { showTips } from '../../ui/feedback/tips';
import { setTone } from '../../ui/kit';
import { UIFramework } from '../../ui/page/UIFramework';
import { Effect_Enum, playSound } from '../../ui/sound/SoundMgr';
import { GuiWindow } from '../../ui/window/GuiWindow';
import { leadsSomewhere } from './openPath';
import type { UI_PropsGetWays } from './UI_PropsGetWays';

/** One source of an item, with the way there: green until the player has taken it. */
export class item_propsGetWays extends GuiWindow {
  static {
    register(item_propsGetWays, 'item_propsGetWays');
  }

  row: Row_ItemJump | undefined;
  private ways: UI_PropsGetWays | undefined;

  init(row: Row_ItemJump, ways: UI_PropsGetWays): void {
    this.row = row;
    this.ways = ways;
    this.part('lb_title', Label).text = row.config.Describe;
    setTone(this.part('btn_go'), 'green');
    // Some ways are no place to go to.
    this.part('txt_go', Label).text = i18nLanguage(
      row.config.JumpType === EJumpType.tip ? 'txt_message_hint' : 'txt_goto',
    );
  }

  onClickGoto(): void {
    if (!this.row) return;
    playSound(Effect_Enum.click);
    const { FunUnlock, JumpType, GoodsId, Path, Guide, HitKey } = this.row.config;
    setTone(this.part('btn_go'), 'blue');
    if (FunUnlock && !G_FunUnlockMgr.checkUnlockAndTip(FunUnlock)) return;
    switch (JumpType) {
      case EJumpType.goods:
        this.ways?.buy(GoodsId);
        break;
      case EJumpType.page:
        if (leadsSomewhere(Path)) this.ways?.gotoUI(Path);
        else void showTips(HitKey);
        break;
      case EJumpType.guide:
        UIFramework.instance.closeAllPop();
        if (Guide) void GuideData.Instance.run(Guide);
        break;
      case EJumpType.tip:
        void showTips(HitKey);
    }
  }
}
