import { EConfirmType } from '../../core/Enums';
import { i18nLanguage } from '../../core/language';
import type { PassiveAttribute } from '../../data/access/PetCFGUtils';
import { register } from '../../engine';
import { showTips } from '../../ui/feedback/tips';
import { ECostShow, item_cost } from '../../ui/items/item_cost';
import { showPayable } from '../../ui/items/showAffordable';
import { openUI } from '../../ui/page/opening';
import { Effect_Enum, playSound } from '../../ui/sound/SoundMgr';
import { PopWindow } from '../../ui/window/PopWindow';
import { UIbase } from '../../ui/window/UIbase';
import { PetInfo } from '../collection/PetInfo';
import { G_PetData } from '../PetData';
import { BASE_PASSIVES, MAX_PASSIVES, WashChoice } from '../petRules';
import { answerOf, canPay, fill, followPets } from '../widgets/helpers';
import { PetPassiveItem, slotLayout } from './PetPassiveItem';
import { passiveTips } from './PetPassiveTips';

/** A passive slot with the buttons that keep it out of a wash. `CallBack` hears whether it is to be locked. */
export class PetPassiveSkillWashItem extends UIbase {
  static {
    register(PetPassiveSkillWashItem, 'PetPassiveSkillWashItem');
  }

  get slot(): PetPassiveItem {
    return this.part('pet_passive_item', PetPassiveItem);
  }

  override InitUI(): void {
    this.bindTouchEnd('btn_lock', () => this.CallBack(true));
    this.bindTouchEnd('btn_unlock', () => this.CallBack(false));
  }

  override async Show(line: PassiveAttribute | undefined, open: boolean, marked: boolean): Promise<void> {
    void this.slot.Show(line, open);
    this.part('btn_lock').active = line !== undefined && !marked;
    this.part('btn_unlock').active = marked;
    this.part('sp_locked').active = marked;
  }
}

/** Rerolls the passives that the player has not locked; then the result is kept or dropped. */
export class UI_PetPassiveWash extends PopWindow {
  static {
    register(UI_PetPassiveWash, 'UI_PetPassiveWash');
  }

  private petId = 0;
  /** Positions that the player has locked. */
  private readonly marks = new Set<number>();
  private tipOfSlot: UIbase['CallBack'] = () => {};

  override InitUI(): void {
    super.InitUI();
    this.tipOfSlot = passiveTips(this);
    this.bindTouchEnd('btn_wash', this.wash);
    this.bindTouchEnd('btn_passive_confirm', () => this.decide(WashChoice.keep));
    this.bindTouchEnd('btn_passive_cancel', () => this.decide(WashChoice.drop));
    followPets(this, () => this.redraw());
  }

  override init(petId: number): void {
    this.petId = petId;
    this.marks.clear();
    const info = this.part('pet_info', PetInfo);
    info.EnableUIPetWash();
    void info.Show(petId);
    this.redraw();
  }

  private get items(): PetPassiveSkillWashItem[] {
    return this.part('root_passive_skills').all(PetPassiveSkillWashItem);
  }

  /** The record decides what is shown: a result waits on the server until the player decides. */
  private redraw(): void {
    const current = G_PetData.getPetPassiveAttributes(this.petId);
    const result = G_PetData.getPetPassiveWashAttributes(this.petId);
    const count = G_PetData.getPetAwakenBtnEnable(this.petId) ? MAX_PASSIVES : BASE_PASSIVES;
    const open = G_PetData.getPetPassiveUnlockCount(this.petId);
    this.part('root_skills').active = !result.length;
    this.part('root_result_choose').active = result.length > 0;

    for (const [pos, item] of this.items.entries()) {
      item.node.active = pos < count;
      item.CallBack = lock => this.mark(pos, Boolean(lock), current.length);
      item.slot.CallBack = this.tipOfSlot;
      void item.Show(current[pos], pos < open, this.marks.has(pos));
    }
    const costs = G_PetData.getPetPassiveWashCost(this.marks.size);
    showPayable(this.part('btn_wash'), () => costs);
    for (const [i, node] of this.part('root_wash_cost').children.entries()) {
      node.active = i < costs.length;
      if (node.active) void node.get(item_cost)!.Show(costs[i]!, ECostShow.both);
    }

    const isNew = (line: PassiveAttribute) =>
      !current.some(old => old.type === line.type && old.quality === line.quality);
    const columns = { root_wash_result_skills_current: current, root_wash_result_skills_result: result };
    for (const [name, lines] of Object.entries(columns)) {
      const slots = Array.from({ length: count }, (_, pos) => lines[pos]);
      fill(this.part(name), slotLayout, slots, (node, line, pos) => {
        const slot = node.get(PetPassiveItem)!;
        slot.CallBack = this.tipOfSlot;
        void slot.Show(line, pos < open);
        slot.PlayAnimationWashChange(line !== undefined && isNew(line));
      });
    }
  }

  private mark(pos: number, lock: boolean, passives: number): void {
    const change = async () => {
      if (!lock) this.marks.delete(pos);
      else if (this.marks.size < passives - 1) this.marks.add(pos);
      else void showTips('Pet_Tips26');
      this.redraw();
    };
    // Not while this pet is being washed.
    void this.ask(change, { key: this.petId });
  }

  private async wash(): Promise<void> {
    const { petId } = this;
    const locked = [...this.marks].sort((a, b) => a - b);
    const wash = async () => {
      if (!canPay(G_PetData.getPetPassiveWashCost(locked.length))) return;
      const washed = this.items.filter((item, pos) => item.node.active && !this.marks.has(pos));
      playSound(Effect_Enum.resolve);
      await Promise.all(washed.map(item => item.slot.PlayAnimationWashBoom()));
      // The window may show another pet by now.
      if (this.valid) await G_PetData.requestPetPassiveWashReq(petId, locked);
    };
    await this.ask(wash, { key: petId });
    if (this.valid) this.redraw();
  }

  private async decide(choice: WashChoice): Promise<void> {
    const { petId } = this;
    const keep = choice === WashChoice.keep;
    if (keep ? G_PetData.washResultConfirmTips : G_PetData.washResultCancelTips) {
      const question = i18nLanguage(keep ? 'Pet_Tips25' : 'Pet_Tips24');
      const trigger = keep ? 'confirm' : 'cancel';
      const dialog = await openUI('UI_PetPassiveWashConfirm', EConfirmType.cancel_and_confirm, question, trigger);
      if (!(await answerOf(dialog))) return;
    }
    await this.ask(() => G_PetData.requestPetPassiveWashConfirm(petId, choice), { key: petId });
    if (this.valid) this.redraw();
  }
}
