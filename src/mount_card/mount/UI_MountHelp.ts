import { strToKv } from '../../core/cellText';
import { TableHelper } from '../../core/TableHelper';
import { register } from '../../engine';
import { UIbase } from '../../ui/window/UIbase';
import { MountData } from './MountData';
import { percentText } from './mountTexts';
import { showRidingLines } from './parts';

/** What the current riding stage gives, beside what the next one will. */
export class UI_MountHelp extends UIbase {
  static {
    register(UI_MountHelp, 'UI_MountHelp');
  }

  override init(): void {
    const { stage, curNormalMount } = MountData.Instance;
    const resistances = (of: number) =>
      strToKv(TableHelper.getTable('RidingCfg')?.getStage(of)?.config.StageUpAttr ?? '');
    const next = resistances(stage + 1);
    this.part('next_heading').active = next.length > 0;
    showRidingLines(
      this.part('ridingStageAttributes'),
      resistances(stage).map(({ key, val }, i) => ({
        attr: key,
        now: percentText(val),
        next: next[i] && percentText(next[i].val),
      })),
    );

    const mount = TableHelper.getTableRow('MountCfg', curNormalMount);
    const special = mount?.getStageUpAttr(stage);
    // Mounts list values for more stages than riding has.
    const later = next.length ? mount?.getStageUpAttr(stage + 1) : undefined;
    this.part('mountAttributes').active = Boolean(special);
    this.part('no_mount').active = !special;
    if (!special) return;
    showRidingLines(this.part('mountAttributes'), [
      { attr: special.attr, now: percentText(special.value), next: later ? percentText(later.value) : undefined },
    ]);
  }
}
