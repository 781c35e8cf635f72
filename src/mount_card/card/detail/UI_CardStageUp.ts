import { CARD_MSG, SMALL_EFFECT } from '../../../core/Enums';
import { attrName, gainText } from '../../../data/access/attributes';
import { player } from '../../../data/player';
import type { Row_CardCfg } from '../../../data/rows/cards';
import { Label, type Node, RichText, register } from '../../../engine';
import { showStarRow } from '../../../hero/detail/cardLooks';
import { playEffect } from '../../../ui/effects/effects';
import { showTips } from '../../../ui/feedback/tips';
import { GameMgr } from '../../../ui/GameMgr';
import { resTips } from '../../../ui/items/icons';
import { showAffordable } from '../../../ui/items/showAffordable';
import { colors } from '../../../ui/kit';
import { showCornerHint } from '../../../ui/redpoint/showRedPoint';
import { Effect_Enum, playSound } from '../../../ui/sound/SoundMgr';
import { onItemChange } from '../../../ui/window/itemChanges';
import { MiddleWindow } from '../../../ui/window/MiddleWindow';
import { CardsData } from '../CardsData';
import { showPicture, showRank } from '../cardFace';

/** Nodes that are shown only below the highest stage. */
const maxLevelHide = ['arrow', 'column_next', 'material', 'levelUpBtn'];

/** Raises the stage of a card: its skill and attributes now, beside those that it would have. */
export class UI_CardStageUp extends MiddleWindow {
  static {
    register(UI_CardStageUp, 'UI_CardStageUp');
  }

  row!: Row_CardCfg;
  /** The lights of the attribute lines that are shown. */
  private showeffects: Node[] = [];

  override init(row: Row_CardCfg): void {
    this.row = row;
    this.on(CARD_MSG.CHANGE, this.reset);
    onItemChange(this, () => this.reset());
    // Those of the last breakthrough.
    for (const effect of this.showeffects) effect.active = false;
    this.reset();
  }

  reset(): void {
    const { row } = this;
    const stage = row.stage || 1;
    const goesOn = row.getStage(stage + 1) !== undefined;
    this.showeffects = [];
    showPicture(this, row);
    showRank(this, row);
    this.showStage('now', stage);
    for (const name of maxLevelHide) this.part(name).active = goesOn;
    this.part('maxStage').active = !goesOn;
    if (!goesOn) return;
    this.showStage('next', stage + 1);
    const { key, val } = row.stageItems;
    const owned = player.ownNum(key);
    const enough = owned > 0 && owned >= val;
    resTips(this.part('itemSp'), key);
    Object.assign(this.part('itemNum', Label), { text: `${owned}/${val}`, color: enough ? colors.green : '#E61C1C' });
    showCornerHint(this.part('levelUpBtn'), enough);
    showAffordable(this.part('levelUpBtn'), key, val);
  }

  private showStage(side: 'now' | 'next', stage: number): void {
    const { row } = this;
    const { name = '', lv = 0, desc = '', attrs } = row.getSkill(stage);
    const current = row.skill.attrs;
    showStarRow(this.part(`stars_${side}`), stage % 5 || 5, row.getStarColorByStage(stage));
    this.part(`skills_${side}`, Label).text = name;
    this.part(`skills_lv_${side}`, Label).text = String(lv);
    this.part(`skills_desc_${side}`, RichText).text = desc;
    for (const [i, line] of this.part(`attr_${side}`).children.entries()) {
      const attribute = attrs[i];
      line.active = attribute !== undefined;
      if (!attribute) continue;
      const before = current.find(({ key }) => key === attribute.key);
      const color = !before || attribute.val > before.val ? colors.green : colors.ink;
      line.find('Label')!.get(Label)!.text = attrName(attribute.key);
      Object.assign(line.find('num')!.get(Label)!, { text: gainText(attribute), color });
      if (side === 'next') line.child('new')!.active = !before;
      this.showeffects.push(line.child('effect')!);
    }
  }

  async stageUp(): Promise<void> {
    const { key, val } = this.row.stageItems;
    const { Id } = this.row.config;
    if (!val) return;
    const stageUp = async () => GameMgr.Instance.checkItemEnough(key, val, true) && CardsData.Instance.stageUp(Id);
    const refused = () => void showTips('突破失败');
    if (await this.ask(stageUp, { refused, key: Id })) this.playEffect();
  }

  private playEffect(): void {
    playSound(Effect_Enum.levelup);
    void playEffect(this.part('bg_window'), SMALL_EFFECT.item_UIeffect_levelUp);
    for (const effect of this.showeffects) {
      // An effect plays whenever its node appears, and ends unseen.
      effect.active = false;
      effect.active = true;
    }
  }
}
