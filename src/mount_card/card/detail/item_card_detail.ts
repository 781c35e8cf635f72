import { GuideData } from '../../../adventure/guide/GuideData';
import { CARD_MSG, GUIDE_KEY, SMALL_EFFECT } from '../../../core/Enums';
import { hasNavigatedAway } from '../../../core/pendingRequests';
import { attrName, gainText } from '../../../data/access/attributes';
import { player } from '../../../data/player';
import type { Row_CardCfg } from '../../../data/rows/cards';
import { Label, ProgressBar, register } from '../../../engine';
import { playEffect } from '../../../ui/effects/effects';
import { showErrorTip } from '../../../ui/feedback/failure';
import { GameMgr } from '../../../ui/GameMgr';
import { showAttributeLines } from '../../../ui/items/attributeLines';
import { showAffordable } from '../../../ui/items/showAffordable';
import { setTone, showNamePlate } from '../../../ui/kit';
import { openUI } from '../../../ui/page/opening';
import { showCornerHint } from '../../../ui/redpoint/showRedPoint';
import { Effect_Enum, playSound } from '../../../ui/sound/SoundMgr';
import { onItemChange } from '../../../ui/window/itemChanges';
import { UIbase } from '../../../ui/window/UIbase';
import { CardsData } from '../CardsData';
import { showPicture, showRank, showSkillPanel } from '../cardFace';
import { pieceProgress } from '../pieces';

/** The error code whose text tells of a failed change of the lineup. */
const BAD_PARAMETER = 525;
/** From the middle of one of the three buttons to the next. */
const BUTTON_STEP = 210;

/** What the next level adds: "攻强+9、生命+60". */
function nextLevelText({ attrs, nextAttrs }: Row_CardCfg): string {
  return nextAttrs
    .map(({ key, val }) => ({ key, val: val - (attrs.find(now => now.key === key)?.val ?? 0) }))
    .filter(({ val }) => val)
    .sort((a, b) => a.key - b.key)
    .map(rise => attrName(rise.key) + gainText(rise))
    .join('、');
}

/** One card of the detail window, with all that can be done with it. */
export class item_card_detail extends UIbase {
  static {
    register(item_card_detail, 'item_card_detail');
  }

  row!: Row_CardCfg;
  /** Requests go through the window, so that no guard stays set on a view in the pool. */
  private owner!: UIbase;

  override InitUI(): void {
    const redraw = () => this.node.activeInHierarchy && this.refresh();
    this.on(CARD_MSG.CHANGE, redraw);
    onItemChange(this, redraw);
  }

  override init(row: Row_CardCfg, owner: UIbase): void {
    this.row = row;
    this.owner = owner;
    this.refresh();
  }

  /** An effect that was cut short would play again on the next card. */
  beforeBackToPool(): void {
    for (const effect of [...this.part('effect').children]) effect.destroy();
  }

  private refresh(): void {
    this.showBaseInfo();
    showSkillPanel(this, this.row.skill);
    showAttributeLines(this.part('attrs'), this.row.attrs);
  }

  private showBaseInfo(): void {
    const { row } = this;
    const owned = row.pb2 !== undefined;
    const { pieces, cost } = pieceProgress(row);
    showPicture(this, row);
    showRank(this, row);
    showNamePlate(this.part('root_name'), row.config.Name, row.config.Quality);
    this.part('cardActive').active = !owned;
    this.part('cardLevelUp').active = this.part('stageBtn').active = owned;
    this.part('btn_enter').active = owned && !row.isBattle;
    // With a full lineup it opens the choice of the card that leaves.
    const { nowLineUp } = CardsData.Instance;
    setTone(this.part('btn_enter'), nowLineUp.length < CardsData.Instance.unlockNum() ? 'green' : 'blue');
    this.part('btn_leave').active = owned && row.isBattle;
    this.part('canLevelUpNode').active = cost > 0;
    this.part('maxLevelNode').active = !cost;
    // Without the level-up button the other two move to the middle.
    const shift = cost ? 0 : BUTTON_STEP / 2;
    this.part('stageBtn').x = shift;
    this.part('btn_enter').x = this.part('btn_leave').x = shift - BUTTON_STEP;

    const bar = this.part(owned ? 'levelProgressBar' : 'activeProgressBar', ProgressBar);
    bar.progress = pieces / cost;
    bar.node.child('numLbl')!.get(Label)!.text = `${pieces}/${cost}`;
    this.part('nextlv', Label).text = String(row.level + 1);
    this.part('nextlvDesc', Label).text = nextLevelText(row);
    const button = this.part(owned ? 'upBtn' : 'activeBtn');
    showCornerHint(button, row.canLevelUp);
    showAffordable(button, row.config.CardPiece, cost);
    const { key, val } = row.stageItems;
    showCornerHint(this.part('stageBtn'), val > 0 && player.ownNum(key) >= val);
  }

  /** Whether the player is still looking at this card when an answer comes, and has not gone on to the next one. */
  private stillShows(row: Row_CardCfg): boolean {
    return !hasNavigatedAway() && this.row === row && this.node.activeInHierarchy;
  }

  // Buttons

  /** Activates the card or raises its level. */
  async levelUp(): Promise<void> {
    const { row, owner } = this;
    const { Id, CardPiece } = row.config;
    const activates = !row.pb2;
    GuideData.Instance.doGuide(GUIDE_KEY.cardActive);
    const raise = async () => {
      if (!GameMgr.Instance.checkItemEnough(CardPiece, pieceProgress(row).cost, true)) return;
      const { itemList } = await CardsData.Instance.levelUp(Id);
      const stays = this.stillShows(row);
      if (activates) {
        if (stays) owner.close();
        void openUI('UI_CardActive', CardPiece, () => stays && void openUI('UI_CardDetail', row));
        return;
      }
      if (itemList.length) GameMgr.Instance.showReward(itemList);
      if (!stays) return;
      playSound(Effect_Enum.levelup);
      void playEffect(this.part('effect'), SMALL_EFFECT.item_UIeffect_levelUp);
    };
    await owner.ask(raise, { refused: 'quiet', key: Id });
  }

  async battleToggle(): Promise<void> {
    const { row, owner } = this;
    const cards = CardsData.Instance;
    const others = cards.nowLineUp.filter(id => id !== row.config.Id);
    const lineup = row.isBattle ? others : [...others, row.config.Id];
    if (lineup.length > cards.unlockNum()) {
      void openUI('UI_CardReplace', row);
      return;
    }
    const refused = () => showErrorTip(BAD_PARAMETER);
    const changed = await owner.ask(() => cards.battleToggle(lineup), {
      refused,
      key: 'lineup',
      choice: String(lineup),
    });
    if (changed && this.stillShows(row)) owner.close();
  }

  stageUp(): void {
    void openUI('UI_CardStageUp', this.row);
  }
}
