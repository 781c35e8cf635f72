import { strToKv } from '../../core/cellText';
import { i18nLanguage } from '../../core/language';
import { PetCFGUtils } from '../../data/access/PetCFGUtils';
import type { Cells } from '../../data/store/cells';
import { prefab, register } from '../../engine';
import { Text } from '../../ui/kit';
import { InfiniteCell } from '../../ui/lists/InfiniteCell';
import { InfiniteList } from '../../ui/lists/InfiniteList';
import { showSkillTags } from '../../ui/widgets/SkillTag';
import { PopWindow } from '../../ui/window/PopWindow';
import { UIbase } from '../../ui/window/UIbase';
import { configsOf, G_PetData } from '../PetData';
import { fill } from '../widgets/helpers';
import { levelText } from '../widgets/looks';
import { writeLine } from './tableLines';

type Tier = Cells<'PetLabelCfg'>;

/** The tiers of one trait, and the id of the one that the lineup reaches. */
interface LabelGroup {
  label: number;
  tiers: Tier[];
  activeId: number | undefined;
}

/** What so many assisting pets of one trait give. */
export class PetHelpLabelAttributeItem extends UIbase {
  static {
    register(PetHelpLabelAttributeItem, 'PetHelpLabelAttributeItem');
  }

  override async Show(tier: Tier, active: boolean): Promise<void> {
    const { key = 0, val = 0 } = strToKv(tier.Attribute)[0] ?? {};
    const { name, valuestr } = G_PetData.describe({ type: key, value: G_PetData.convertValueByValueType(key, val) });
    const texts = {
      txt_level: levelText(tier.Num),
      txt_desc: tier.Desc,
      txt_attribute_add: name && i18nLanguage('txt_attribute_add', { name }),
      txt_attribute_add_value: name && valuestr,
    };
    writeLine(this, texts, 'txt_attribute_add_value', active);
  }
}

const tierLayout = prefab(() => (
  <row name="pet_help_label_attribute_item" w={450} h={32} use={PetHelpLabelAttributeItem}>
    <Text name="txt_level" size={23} w={54} align="left" />
    <Text name="txt_desc" size={23} />
    <node grow h={10} />
    <Text name="txt_attribute_add" size={23} />
    <Text name="txt_attribute_add_value" size={23} w={58} align="right" />
  </row>
));

/** A trait with its tiers. */
export class PetHelpLabelInfoCell extends InfiniteCell {
  static {
    register(PetHelpLabelInfoCell, 'PetHelpLabelInfoCell');
  }

  override UpdateContent({ label, tiers, activeId }: LabelGroup): void {
    showSkillTags(this.part('root_skill_tag'), `${label}`);
    this.part('root_actived').active = activeId !== undefined;
    fill(this.part('root_label_attributes'), tierLayout, tiers, (node, tier) =>
      node.get(PetHelpLabelAttributeItem)!.Show(tier, tier.Id === activeId),
    );
  }
}

/** The bonuses of all traits; those that the lineup has come first. */
export class UI_PetHelpLabelInfo extends PopWindow {
  static {
    register(UI_PetHelpLabelInfo, 'UI_PetHelpLabelInfo');
  }

  override init(): void {
    const reached = G_PetData.getPetHelpLabel();
    const all = configsOf(PetCFGUtils.getCFGPetLabelInfo());
    const groups = [...new Set(all.map(tier => tier.Label))].map(
      (label): LabelGroup => ({
        label,
        tiers: all.filter(tier => tier.Label === label),
        activeId: reached.find(one => one.label === label)?.id,
      }),
    );
    groups.sort((a, b) => Number(!a.activeId) - Number(!b.activeId) || a.label - b.label);
    this.part('root_list', InfiniteList).setRows(groups);
  }
}
