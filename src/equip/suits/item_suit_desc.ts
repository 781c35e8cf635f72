import type { RowOf } from '../../core/tables';
import { Label, RichText, register } from '../../engine';
import { showTips } from '../../ui/feedback/tips';
import { showReady } from '../../ui/kit';
import { showRedPoint } from '../../ui/redpoint/showRedPoint';
import { Effect_Enum, playSound } from '../../ui/sound/SoundMgr';
import { UIbase } from '../../ui/window/UIbase';
import { EquipData } from '../EquipData';
import { effectTitles, skillText } from './effectText';

const off = '#707070';

/** One effect in the suit cabinet, with the button that activates it. */
export class item_suit_desc extends UIbase {
  static {
    register(item_suit_desc, 'item_suit_desc');
  }

  private row!: RowOf<'SuitCfg'>;

  override _onLoad(): void {
    this.bindTouchEnd('btnActive', this.activate);
  }

  override init(index: number, row: RowOf<'SuitCfg'>): void {
    this.row = row;
    const suit = EquipData.Instance.getSuit(row.config.SUitID);
    const active = suit?.suitActive.includes(row.config.SuitNum) ?? false;
    Object.assign(this.part('title', Label), { text: effectTitles[index], color: active ? '#00AB65' : off });
    Object.assign(this.part('attr', Label), { text: row.suitAttString, color: active ? '#DB7819' : off });
    Object.assign(this.part('desc', RichText), { text: skillText(row), color: active ? '#00AB65' : off });
    this.part('nodeActive').active = active;
    this.part('btnActive').active = suit !== undefined && !active;
    showReady(this.part('btnActive'), this.reached, row.config.Id);
    showRedPoint(this.part('btnActive'), !active && this.reached && 'hint');
  }

  private get reached(): boolean {
    return EquipData.Instance.getSuitAciveNum(this.row.config.SUitID) >= this.row.config.SuitNum;
  }

  private activate(): void {
    const { SUitID, SuitNum, SuitName } = this.row.config;
    const activate = () => EquipData.Instance.activeSuit(SUitID, SuitNum).then(() => playSound(Effect_Enum.levelup));
    if (this.reached) void this.ask(activate, { key: SUitID });
    else void showTips('txt_suit_tips_01', { 0: SuitNum, 1: SuitName });
  }
}
