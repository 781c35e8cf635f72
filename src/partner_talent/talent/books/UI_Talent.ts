import { GUIDE_KEY, TALENT_MSG } from '../../../core/Enums';
import { Label, type Node, register, ScrollView } from '../../../engine';
import { showCells } from '../../../ui/items/cells';
import { setTone } from '../../../ui/kit';
import { guideOpenUI, openUI } from '../../../ui/page/opening';
import { showCornerHint } from '../../../ui/redpoint/showRedPoint';
import { Effect_Enum, playSound } from '../../../ui/sound/SoundMgr';
import { MiddleWindow } from '../../../ui/window/MiddleWindow';
import { TalentData } from '../TalentData';
import { TALENT_TYPE, TALENT_TYPES } from '../talentRules';
import { item_talent_listItem } from './item_talent_listItem';
import listCell from './item_talent_listItem.prefab';
import { item_talent_slot } from './item_talent_slot';

/** The battle books, and all books by type. */
export class UI_Talent extends MiddleWindow {
  static {
    register(UI_Talent, 'UI_Talent');
  }

  private type = TALENT_TYPE.TYPE_1;

  override InitUI(): void {
    this.on(TALENT_MSG.CHANGE, this.init);
    for (const slot of this.part('slots').all(item_talent_slot))
      slot.CallBack = type => this.B_nav(undefined, String(type));
  }

  override init(): void {
    for (const [index, type] of TALENT_TYPES.entries()) {
      this.part('slots').children[index]!.get(item_talent_slot)!.init(type);
      const tab = this.part('nav').children[index]!;
      tab.child('on')!.active = type === this.type;
      tab.child('off')!.active = type !== this.type;
      tab.child('title')!.get(Label)!.text = TalentData.typeLabel[type] ?? '';
      showCornerHint(tab, TalentData.canBookLvUp(type));
    }
    showCornerHint(this.part('btn_combination'), TalentData.canComboLvUp());
    const canSummon = TalentData.canSummon();
    showCornerHint(this.part('btnGet'), canSummon);
    setTone(this.part('btnGet'), canSummon ? 'gold' : 'blue');
    const books = TalentData.getTalentList(this.type);
    for (const [index, cell] of showCells(this.part('list'), books.length, listCell, item_talent_listItem).entries())
      cell.init(books[index]!, index);
  }

  getGuideTarget(key: GUIDE_KEY): Node | undefined {
    if (key !== GUIDE_KEY.choiceTalent) return undefined;
    // A main task asks for an upgrade, which the first book may have no pieces for.
    const ready = TalentData.getTalentList(this.type).findIndex(book => book.canLvUp);
    return this.part('list').children[Math.max(0, ready)];
  }

  B_nav(touch: unknown, type: string): void {
    if (Number(type) === this.type) return;
    if (touch) playSound(Effect_Enum.click);
    this.type = Number(type);
    this.init();
    this.part('view', ScrollView).scrollToTop();
  }

  B_get(): void {
    void guideOpenUI(GUIDE_KEY.talentSummon, 'UI_Talent_Get');
  }

  B_combination(): void {
    void openUI('UI_Talent_Combination');
  }
}
