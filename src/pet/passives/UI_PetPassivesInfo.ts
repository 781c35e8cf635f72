import { type PassiveAttribute, PetCFGUtils } from '../../data/access/PetCFGUtils';
import { register } from '../../engine';
import { InfiniteCell } from '../../ui/lists/InfiniteCell';
import { InfiniteList } from '../../ui/lists/InfiniteList';
import { inRows } from '../../ui/lists/inRows';
import { PopWindow } from '../../ui/window/PopWindow';
import { G_PetData } from '../PetData';
import { fill } from '../widgets/helpers';
import { PetPassiveItem, slotLayout } from './PetPassiveItem';
import { passiveTips } from './PetPassiveTips';

/** A row of the passives that a pet can learn. */
export class PetPassivesInfoCell extends InfiniteCell {
  static {
    register(PetPassivesInfoCell, 'PetPassivesInfoCell');
  }

  override UpdateContent(lines: PassiveAttribute[]): void {
    fill(this.part('root'), slotLayout, lines, (node, line) => {
      const slot = node.get(PetPassiveItem)!;
      slot.CallBack = (...args) => this.CallBack(...args);
      void slot.Show(line);
    });
  }
}

/** All passives that a pet can learn, at the first or the highest level. */
export class UI_PetPassivesInfo extends PopWindow {
  static {
    register(UI_PetPassivesInfo, 'UI_PetPassivesInfo');
  }

  private configId = 0;

  override InitUI(): void {
    super.InitUI();
    this.part('root_list', InfiniteList).CallBack = passiveTips(this);
    this.bindTouchEnd('btn_switch_level_1', () => this.showLevel(1));
    this.bindTouchEnd('btn_switch_level_10', () => this.showLevel(PetCFGUtils.getCFGPetPassiveLevelMax(this.configId)));
  }

  override init(petId: number, level = 1): void {
    this.configId = G_PetData.getPetDataByPetId(petId)?.configId ?? 0;
    this.showLevel(level);
  }

  private showLevel(level: number): void {
    const lines = PetCFGUtils.getCFGPetPassivePackAttributes(this.configId, level);
    this.part('root_list', InfiniteList).setRows(inRows(lines, 4), true);
    this.part('btn_switch_level_1').active = level !== 1;
    this.part('btn_switch_level_10').active = level === 1;
  }
}
