import { i18nLanguage } from '../../core/language';
import { PetCFGUtils } from '../../data/access/PetCFGUtils';
import type { Cells } from '../../data/store/cells';
import { RichText, register } from '../../engine';
import { InfiniteCell } from '../../ui/lists/InfiniteCell';
import { InfiniteList } from '../../ui/lists/InfiniteList';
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
    const current = stage.Id === G_PetData.getPetHelpStageLevel();
    const value = `${stage.Attribute}%${i18nLanguage('txt_attribute_plus')}`;
    writeLine(this, { txt_level: levelText(stage.Id), txt_desc: stage.Desc, txt_value: value }, 'txt_value', current);
    this.part('sp_current').active = current;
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
