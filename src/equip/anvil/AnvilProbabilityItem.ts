import { TableHelper } from '../../core/TableHelper';
import { Label, register, Sprite } from '../../engine';
import { UIbase } from '../../ui/window/UIbase';
import { chanceText, type ProbabilityChange } from './odds';

/** The chance of one quality at a new anvil level, marked when it is new or has risen. */
export class AnvilProbabilityItem extends UIbase {
  static {
    register(AnvilProbabilityItem, 'AnvilProbabilityItem');
  }

  override async Show({ key, pre, now, nowTotal }: ProbabilityChange): Promise<void> {
    const quality = TableHelper.getConfig('EquipQualityCfg', key);
    if (!quality) return;
    Object.assign(this.part('txt_des', Label), { text: quality.Des, color: quality.StrColor });
    this.part('sp_frame', Sprite).color = quality.UIColor1;
    this.part('txt_now', Label).text = chanceText(now, nowTotal);
    this.part('sp_new').active = !pre && now > 0;
    this.part('sp_up').active = pre > 0 && now > pre;
  }
}
