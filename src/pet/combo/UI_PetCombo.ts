import { strToKv } from '../../core/cellText';
import { PetCFGUtils } from '../../data/access/PetCFGUtils';
import type { Cells } from '../../data/store/cells';
import { Label, register } from '../../engine';
import { InfiniteCell } from '../../ui/lists/InfiniteCell';
import { InfiniteList } from '../../ui/lists/InfiniteList';
import { openUI } from '../../ui/page/opening';
import { PopWindow } from '../../ui/window/PopWindow';
import { configsOf, G_PetData } from '../PetData';
import { lineLayouts, PetSkillAttributeChangeItem } from '../widgets/attributeLines';
import { fill } from '../widgets/helpers';
import { showHeads } from '../widgets/PetHeadItem';

/** A combo: its kinds, grey where the player never had one, and its bonus, green once the set is complete. */
export class PetComboListCell extends InfiniteCell {
  static {
    register(PetComboListCell, 'PetComboListCell');
  }

  override UpdateContent(combo: Cells<'PetComboCfg'>): void {
    const kinds = String(combo.ComboPet).split(';').map(Number);
    const heads = kinds.map(configId => ({ configId, scale: 0.9, isOwn: G_PetData.isPetOwned(configId) }));
    showHeads(this.part('root_list'), heads, head => openUI('UI_PetComboInfo', head));
    this.part('txt_title', Label).text = combo.Name;
    const active = heads.every(({ isOwn }) => isOwn);
    this.part('root_actived').active = active;
    fill(this.part('root_attributes'), lineLayouts.combo, strToKv(combo.Attribute), (node, { key, val }) => {
      const line = node.get(PetSkillAttributeChangeItem)!;
      void line.Show({ type: key, value: G_PetData.convertValueByValueType(key, val) });
      line.SetColor(active ? '#00ab65' : '#a2734a');
    });
  }
}

/** The sets of kinds that give a bonus together. */
export class UI_PetCombo extends PopWindow {
  static {
    register(UI_PetCombo, 'UI_PetCombo');
  }

  override init(): void {
    this.part('root_list', InfiniteList).setRows(configsOf(PetCFGUtils.getCFGPetComboList()));
  }
}
