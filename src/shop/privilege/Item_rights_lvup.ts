import { strToKv } from '../../core/cellText';
import { En_PRIVILEGESTATE } from '../../core/Enums';
import { i18nLanguage } from '../../core/language';
import { Label, RichText, register, Shape, Sprite } from '../../engine';
import { showTips } from '../../ui/feedback/tips';
import { InfiniteCell } from '../../ui/lists/InfiniteCell';
import { PrivilegeData } from './PrivilegeData';
import type { CardLevel } from './privilegeLevels';

const { UnActive, ActiveCurApply, ActiveWaite, ActiveApplyed } = En_PRIVILEGESTATE;

export interface LevelEntry {
  Info: CardLevel;
  IsLaste: boolean;
  state: En_PRIVILEGESTATE;
}

const frames: Record<En_PRIVILEGESTATE, string> = {
  [UnActive]: 'ui/card_off',
  [ActiveApplyed]: 'ui/card',
  [ActiveCurApply]: 'ui/card_on',
  [ActiveWaite]: 'ui/card',
};

const lineColors = { passed: '#FAAC3D', ahead: '#B3A58A' };

/** A level of a privilege card, beside the line that joins the levels. A tap on one that is earned raises the card. */
export class Item_rights_lvup extends InfiniteCell {
  static {
    register(Item_rights_lvup, 'Item_rights_lvup');
  }

  private entry: LevelEntry | undefined;

  override UpdateContent(entry: LevelEntry): void {
    this.entry = entry;
    const { Info, IsLaste, state } = entry;
    const lines = strToKv(Info.Privilege)
      .filter(({ val }) => val)
      .map(({ key, val }) => i18nLanguage(`PrivilegeCard_Privilege_${key}`, { 0: val }));
    if (Info.Limit) lines.push(i18nLanguage('PrivilegeCard_Limit', { 0: Info.Limit }));
    this.part('Des', RichText).text = lines.join('\n');
    this.part('lv', Label).text = i18nLanguage('PrivilegeCard_Tips03', { 0: Info.Level });
    this.part('framebg', Sprite).path = frames[state];
    this.part('activeflag').active = state === ActiveCurApply;
    this.part('lockflag').active = state === UnActive;
    this.part('unlockflag').active = state === ActiveWaite;

    // Each cell draws the halves of the line above and below its marker.
    const applied = state === ActiveApplyed || state === ActiveCurApply;
    this.part('progress_top').active = Info.Level > 1;
    this.part('progress_top', Shape).color = applied ? lineColors.passed : lineColors.ahead;
    this.part('item_progress_bottom').active = !IsLaste;
    this.part('item_progress_bottom', Shape).color = state === ActiveApplyed ? lineColors.passed : lineColors.ahead;
    const needs = strToKv(Info.Unlock).map(({ key, val }) => i18nLanguage(`PrivilegeCard_Unlock_${key}`, { 0: val }));
    this.part('item_rights_progress', Sprite).path = state === UnActive ? 'ui/small_grey' : 'ui/small_gold';
    this.part('needs', Label).text = needs.join('') || i18nLanguage('PrivilegeCard_Tips02');
  }

  onClickLevel(): void {
    const { entry } = this;
    if (entry?.state === ActiveWaite) PrivilegeData.Instance.RequstPrivilegeReq(entry.Info.Type);
    else if (entry?.state === UnActive) void showTips('PrivilegeCard_Lock');
  }
}
