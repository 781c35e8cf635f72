import { GuideData } from '../../adventure/guide/GuideData';
import { num2StrWithUnits } from '../../core/common/numbers';
import { checkBoxType, EQUIP_MSG, GUIDE_KEY } from '../../core/Enums';
import { logger } from '../../core/Logger';
import { game, Label, register, Sprite, stopTweens, Toggle, tween } from '../../engine';
import { item_equip } from '../../ui/items/item_equip';
import { safeInsets, setTone } from '../../ui/kit';
import { openUI } from '../../ui/page/opening';
import { glance } from '../../ui/page/SecondTap';
import { UIFramework } from '../../ui/page/UIFramework';
import { MiddleWindow } from '../../ui/window/MiddleWindow';
import { EquipData } from '../EquipData';
import type { Piece } from '../worn/WornEquipment';
import { breakDown, replaceAndBreakDown, swap, wearNew } from './decisions';
import { PiecePanel } from './PiecePanel';

export const iconScale = 0.8;
/** From one icon of the waiting pieces to the next. */
export const iconStep = 96;

/**
 * The lower edge of the panel with the choice below its buttons. Without it the panel ends higher: the buttons stay
 * under the same thumb for every piece.
 */
const bottom = -520;
/** How far title and close button reach above the panel. */
const ribbon = 38;
/** What the choice takes, with the room above it. */
export const choice = { height: 36, gap: 20 };
/**
 * Milliseconds in which a tap beside the popup of the automatic mode may still have been meant for the main screen.
 * Closing it would end that mode.
 */
const surprise = 1000;
/** Seconds between two questions in a row. */
const questionGap = 0.1;

const gain = '#00AB65';
const loss = '#DA3A3A';

/** Offers the dropped pieces one by one, each beside the piece that is worn in its slot. */
export class UI_Equip_Wear extends MiddleWindow {
  static {
    register(UI_Equip_Wear, 'UI_Equip_Wear');
  }

  /** The pieces that waited when the popup opened, the one on show first. Nothing while it is closed. */
  nowDropArea: Piece[] | undefined;
  newEquipData: Piece | undefined;
  nowEquipData: Piece | undefined;
  /** What wearing the new piece would add to the fight power. */
  diffPower = 0;
  /** When it came. Only time in which the player could see it counts. */
  private cameAt = 0;
  /** The piece that was worn a moment ago is offered like a new one. */
  private takenOff: Piece['id'] | undefined;
  private pickupOverCb: (() => void) | undefined;
  private pickupBreakCb: (() => void) | undefined;

  override _onLoad(): void {
    const root = this.part('root');
    const place = () => {
      const missing = this.part('choice').active ? 0 : choice.height + choice.gap;
      // On short phones a platform's own buttons would lie over the close button of the highest panels.
      const top = game.visibleSize.height / 2 - safeInsets().top - ribbon;
      root.y = Math.min(bottom + missing, top - root.height) + root.height / 2;
    };
    root.on('size', place);
    place();
    this.part('autoCompare', Toggle).turned = () => this.changeAutoCompare();
    // A restored connection brings the drop area and the worn pieces anew.
    this.on(EQUIP_MSG.DEOPAREA_INIT, this.reload);
    this.on(EQUIP_MSG.START, this.reload);
  }

  /** `over` is called when no piece is left, `broke` when the popup closes in any other way. */
  override init(first?: Piece, over?: () => void, broke?: () => void): void {
    this.cameAt = game.watched;
    this.pickupOverCb = over ?? this.pickupOverCb;
    this.pickupBreakCb = broke ?? this.pickupBreakCb;
    this.nowDropArea = [...EquipData.Instance.dropArea];
    if (!this.nowDropArea.length) logger.error('UI_Equip_Wear异常关闭');
    this.setAutoCompare();
    this.showNext(first);
  }

  /** The guide's steps at the stake wait for this popup when they go on with one of its buttons. */
  override _afterOpen(): void {
    void GuideData.Instance.runDelay(GUIDE_KEY.mainBtnStake);
    void GuideData.Instance.runDelay(GUIDE_KEY.mainBtnStakequick);
  }

  override OnDisable(): void {
    const broke = this.pickupBreakCb;
    this.nowDropArea = this.pickupOverCb = this.pickupBreakCb = undefined;
    broke?.();
  }

  /** Closes the popup as finished. */
  autoCloseCb(): void {
    const done = this.pickupOverCb ?? this.pickupBreakCb;
    this.pickupOverCb = this.pickupBreakCb = undefined;
    this.close();
    done?.();
  }

  // What is shown

  private reload(): void {
    if (!this.nowDropArea) return;
    this.nowDropArea = [...EquipData.Instance.dropArea];
    this.showNext(this.newEquipData);
  }

  /** Shows the given piece if it still waits, else the lowest. */
  private showNext(first?: Piece): void {
    const equipment = EquipData.Instance;
    const isFirst = ({ id }: Piece) => Number(id === first?.id);
    const waiting = this.nowDropArea ?? [];
    waiting.sort((a, b) => isFirst(b) - isFirst(a) || a.quality - b.quality || a.configId - b.configId);
    const [piece] = waiting;
    this.newEquipData = piece;
    if (!piece) {
      this.autoCloseCb();
      return;
    }
    const worn = equipment.FindEquipByType(piece.equipType);
    this.nowEquipData = worn;
    for (const name of ['nowEquip', 'choice', 'Btn_cancel', 'Btn_confirm']) this.part(name).active = Boolean(worn);
    this.part('Btn_wear').active = !worn;
    this.part('title', Label).text = equipment.getEquipType(piece.equipType);
    if (worn) this.showNowEquip(worn);
    this.part('newEquip', PiecePanel).compare(piece, worn);
    this.showNewEquipList(waiting);
    this.showPower(equipment.powerGain(piece));
  }

  private showNowEquip(worn: Piece): void {
    const panel = this.part('nowEquip', PiecePanel);
    panel.show(worn);
    void panel.part('list').first(item_equip)!.init(worn, undefined, false, iconScale);
  }

  /** The layout has as many icons as can be in view. */
  private showNewEquipList(waiting: readonly Piece[]): void {
    const panel = this.part('newEquip', PiecePanel);
    panel.part('list').children.forEach((icon, i) => {
      const piece = waiting[i];
      icon.active = piece !== undefined;
      if (piece) void icon.get(item_equip)!.init(piece, undefined, false, iconScale, false, true, true, i > 0);
    });
    const count = waiting.length > 1 ? ` ×${waiting.length}` : '';
    panel.part('tag', Label).text = waiting[0]?.id === this.takenOff ? '刚换下' : `新获得${count}`;
  }

  /** The first piece was dealt with: the others move up. */
  private deleteFirst(): void {
    const list = this.part('newEquip', PiecePanel).part('list');
    stopTweens(list);
    list.y = -iconStep;
    tween(list).to(0.1, { y: 0 });
  }

  private showPower(diff: number): void {
    this.diffPower = diff;
    const figure = this.part('powerNum', Label);
    figure.text = `${diff < 0 ? '-' : '+'}${num2StrWithUnits(diff)}`;
    figure.color = diff < 0 ? loss : gain;
    this.part('powerArrow', Sprite).path = diff < 0 ? 'ui/arrow_loss' : 'ui/arrow_gain';
    figure.node.active = this.part('powerArrow').active = diff !== 0;
    this.part('powerSame').active = diff === 0;
    // What was worn is offered in turn, so the golden button would swap the two for ever if it were not for a gain.
    setTone(this.part('Btn_confirm'), diff > 0 ? 'gold' : 'blue');
    setTone(this.part('Btn_cancel'), diff > 0 ? 'red' : 'gold');
  }

  private setAutoCompare(): void {
    this.part('autoCompare', Toggle).setSilently(EquipData.Instance.autoCompare);
  }

  // Buttons

  override _onClickBtn(event: unknown, name: string): void {
    const surprised = EquipData.Instance.autoModeStart && game.watched - this.cameAt < surprise;
    if (name !== 'close' || !surprised) super._onClickBtn(event, name);
  }

  changeAutoCompare(): void {
    EquipData.Instance.autoCompare = !EquipData.Instance.autoCompare;
    this.setAutoCompare();
  }

  B_wear(): void {
    void GuideData.Instance.runDelay(GUIDE_KEY.equipWear);
    this.decide(wearNew);
  }

  B_confirm(): void {
    void GuideData.Instance.runDelay(GUIDE_KEY.equipReplace);
    this.replace();
  }

  B_cancel(): void {
    void GuideData.Instance.runDelay(GUIDE_KEY.equipResolve);
    this.compare();
  }

  B_nowEquipSuit(): void {
    void openUI('UI_Equip_SuitTips', this.nowEquipData);
  }

  B_newEquipSuit(): void {
    void openUI('UI_Equip_SuitTips', this.newEquipData);
  }

  // Decisions

  /** Wears the new piece in place of the worn one, after the questions that are still to be asked. */
  private replace(askPower = true, askSpecial = true): void {
    const equipment = EquipData.Instance;
    const worn = this.nowEquipData;
    if (!worn || this.asking) return;
    if (!equipment.autoCompare) this.decide(piece => swap(piece, worn), worn);
    else if (askPower && this.diffPower < 0 && equipment._powerLowTips_auto) {
      this.question(checkBoxType.decompose_auto, () => this.replace(false));
    } else if (askSpecial && equipment.getConfig(worn)?.IsSpecial) {
      this.question(checkBoxType.equip_special, () => this.replace(false, false), questionGap);
    } else this.decide(replaceAndBreakDown);
  }

  /** Breaks the new piece down, likewise. */
  private compare(askPower = true, askSpecial = true): void {
    const equipment = EquipData.Instance;
    const piece = this.newEquipData;
    if (!piece || this.asking) return;
    if (askPower && this.diffPower > 0 && equipment._powerLowTips) {
      this.question(checkBoxType.decompose, () => this.compare(false));
    } else if (askSpecial && equipment.getConfig(piece)?.IsSpecial) {
      this.question(checkBoxType.equip_special, () => this.compare(false, false), questionGap);
    } else this.decide(breakDown);
  }

  /** The answer counts only for the piece that it was about. */
  private question(type: checkBoxType, confirmed: () => void, delay = 0): void {
    const id = this.newEquipData?.id;
    const open = () => void openUI('UI_CheckboxTips', type, () => this.newEquipData?.id === id && confirmed());
    if (delay) this.scheduleOnce(open, delay);
    else open();
  }

  /** Carries out a decision about the piece on show and goes on to the next, which is `returned` if one comes back. */
  private decide(action: (piece: Piece) => Promise<void>, returned?: Piece): void {
    const piece = this.newEquipData;
    if (!piece || !this.nowDropArea) return;
    void this.ask(async () => {
      await action(piece).catch(failure => {
        // The piece may have been dealt with while the popup showed it.
        if (this.valid && !EquipData.Instance.dropArea.some(({ id }) => id === piece.id)) this.reload();
        throw failure;
      });
      if (!this.valid || !this.nowDropArea) return;
      this.nowDropArea = this.nowDropArea.filter(({ id }) => id !== piece.id && id !== returned?.id);
      if (returned) {
        this.nowDropArea.push(returned);
        this.takenOff = returned.id;
      }
      // The player may have closed the popup meanwhile and opened it with another piece, which stays.
      const next = this.newEquipData?.id === piece.id ? returned : this.newEquipData;
      if (!next) this.deleteFirst();
      this.showNext(next);
      // A tap too many would swap them back.
      if (returned) UIFramework.renew();
      // The second tap of a double tap is not about the next piece, however late the answer was.
      if (this.newEquipData) await game.wait(glance);
    });
  }
}
