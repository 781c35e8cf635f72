import { Label, register } from '../../engine';
import { UIbase } from '../../ui/window/UIbase';
import { describeBuff, showBuffTile, showSlotLock } from './buffLooks';
import type { HeldBuff } from './TowerData';

/** A slot for a buff: held, free or locked. `CallBack` hears a tap with the cell. */
export class item_towerBuff extends UIbase {
  static {
    register(item_towerBuff, 'item_towerBuff');
  }

  buffInfo: HeldBuff | undefined;
  index = 0;

  /** Open and empty. */
  get isFree(): boolean {
    return this.part('add').active;
  }

  /** Name, level and what the buff gives at that level. */
  get tipText(): string {
    const { buffCfgId = 0, buffLv } = this.buffInfo ?? {};
    const { name, value } = describeBuff(buffCfgId, buffLv);
    return `${name}${buffLv}级\n${name}+${value}`;
  }

  override InitUI(): void {
    this.bindTouchEnd('btn_click', () => this.CallBack(this));
  }

  override init(buff: HeldBuff | undefined, index = 0): void {
    this.buffInfo = buff;
    this.index = index;
    this.part('add').active = !showSlotLock(this, index) && !buff;
    this.part('buff').active = buff !== undefined;
    this.part('select').active = false;
    if (!buff) return;
    showBuffTile(this, buff.buffCfgId, buff.buffQuality);
    this.part('LV', Label).text = `${buff.buffLv}级`;
  }

  onChoose(selected: number): void {
    this.part('select').active = selected === this.index;
  }
}
