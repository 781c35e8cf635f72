import { checkBoxType, DATA_CHANGE } from '../../core/Enums';
import { Label, RichText, register } from '../../engine';
import { openUI } from '../../ui/page/opening';
import { UIFramework } from '../../ui/page/UIFramework';
import { MiddleWindow } from '../../ui/window/MiddleWindow';
import { showSlots } from './buffCells';
import { describeBuff } from './buffLooks';
import { item_towerChooseBuff } from './item_towerChooseBuff';
import { type Offer, TowerData } from './TowerData';
import { BuffChoice } from './towerRules';

/** The choice of one of three buffs. It shows one pending choice after the other, and closes with the last. */
export class UI_ChoseBuff extends MiddleWindow {
  static {
    register(UI_ChoseBuff, 'UI_ChoseBuff');
  }

  static override Instance: UI_ChoseBuff | undefined;

  /** What is on show, and with it what a tap may choose. */
  private offers: readonly Offer[] = [];
  private selectIndex = 0;

  private get cells(): item_towerChooseBuff[] {
    return this.part('chooseBuffList').children.map(node => node.get(item_towerChooseBuff)!);
  }

  override _onLoad(): void {
    // The record also changes through a replacement, and after a lost connection.
    this.onChangeOf(DATA_CHANGE.TOWER_ROLE, () => this.follow());
    for (const cell of this.cells) cell.CallBack = index => this.onChooseBuff(index as number);
  }

  override init(): void {
    const tower = TowerData.Instance;
    this.offers = tower.offers;
    showSlots(this.part('buffList'));
    for (const [i, cell] of this.cells.entries()) cell.init(this.offers[i], i);
    this.part('chanceNum', Label).text = String(tower.pendingChoices);
    this.onChooseBuff(0);
  }

  /** Moves on to the choice that is open now. */
  follow(): void {
    const tower = TowerData.Instance;
    if (this.isClose || this.offers === tower.offers) return;
    if (!tower.canSelectBuff()) {
      this.close();
      return;
    }
    this.init();
    UIFramework.renew();
  }

  onChooseBuff(index: number): void {
    this.selectIndex = index;
    for (const cell of this.cells) cell.onChoose(index);
    const { name, value } = describeBuff(this.offers[index]?.cfgId ?? 0);
    this.part('label', Label).text = name;
    this.part('desc', RichText).text = `<b><color=#8d562c>${name}</color></b> <color=#bb7736>${value}</color>`;
  }

  confirm(): void {
    const offer = this.offers[this.selectIndex];
    if (!offer || this.asking) return;
    if (TowerData.Instance.hasRoomFor(offer)) void this.chooseBuff(BuffChoice.take);
    else void openUI('UI_ConfirmBuff', offer);
  }

  cancel(): void {
    const giveUp = () => void this.chooseBuff(BuffChoice.giveUp);
    if (TowerData.Instance._giveUp) void openUI('UI_CheckboxTips', checkBoxType.tower_buff, giveUp);
    else giveUp();
  }

  async chooseBuff(op: BuffChoice): Promise<void> {
    const offer = this.offers[this.selectIndex];
    if (!offer || this.isClose) return;
    if (await this.ask(() => TowerData.Instance.towerBuffSelect(op, offer.index))) this.follow();
  }
}
