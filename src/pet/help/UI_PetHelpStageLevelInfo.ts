import { i18nLanguage } from '../../core/language';
import { PetCFGUtils } from '../../data/access/PetCFGUtils';
import type { Cells } from '../../data/store/cells';
import { Label, RichText, register } from '../../engine';
import { InfiniteCell } from '../../ui/lists/InfiniteCell';
import { InfiniteList } from '../../ui/lists/InfiniteList';
import { levelState, showLevel } from '../../ui/widgets/LevelRow';
import { PopWindow } from '../../ui/window/PopWindow';
import { configsOf, G_PetData } from '../PetData';
import { levelText } from '../widgets/looks';
import { writeLine } from './tableLines';

/** One assist stage. */
export class PetHelpStageLevelItem extends InfiniteCell {
  static {
    register(PetHelpStageLevelItem, 'PetHelpStageLevelItem');
  }

  override UpdateContent(stage: Cells<'PetStageCfg'>): void {
    const current = G_PetData.getPetHelpStageLevel();
    const value = `${stage.Attribute}%${i18nLanguage('txt_attribute_plus')}`;
    writeLine(this, { txt_desc: stage.Desc, txt_value: value }, 'txt_value', stage.Id === current);
    this.part('txt_level', Label).text = levelText(stage.Id);
    showLevel(this, levelState(stage.Id, current), G_PetData.getPetHelpStageLevelCount() / stage.Num);
  }
}

/** All assist stages, with the current one in view. */
export class UI_PetHelpStageLevelInfo extends PopWindow {
  static {
    register(UI_PetHelpStageLevelInfo, 'UI_PetHelpStageLevelInfo');
  }

  override init(): void {
    const level = G_PetData.getPetHelpStageLevelCount();
    this.part('rtxt_stage_level', RichText).text = i18nLanguage('txt_total_stage_level_2', { level });
    const stages = configsOf(PetCFGUtils.getCFGPetStageInfo());
    const list = this.part('root_list', InfiniteList);
    list.setRows(stages);
    list.ShowRow(G_PetData.getPetHelpStageLevel() - 1);
  }
}
