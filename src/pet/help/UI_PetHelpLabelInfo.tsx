import { strToKv } from '../../core/cellText';
import { i18nLanguage } from '../../core/language';
import { PetCFGUtils } from '../../data/access/PetCFGUtils';
import type { Cells } from '../../data/store/cells';
import { Label, prefab, register, Sprite } from '../../engine';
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

/** What a certain number of assisting pets with one trait give: a tier of that trait. */
export class PetHelpLabelAttributeItem extends UIbase {
  static {
    register(PetHelpLabelAttributeItem, 'PetHelpLabelAttributeItem');
  }

  override async Show(tier: Tier, active: boolean): Promise<void> {
    writeLine(this, { txt_attribute_add_value: gainOf(tier).value }, 'txt_attribute_add_value', active);
    this.part('txt_level', Label).text = levelText(tier.Num);
    this.part('sp_medal', Sprite).path = `ui/medal_${active ? 'reached' : 'later'}`;
  }
}

const tierLayout = prefab(() => (
  <column name="pet_help_label_attribute_item" w={104} h={96} gap={0} use={PetHelpLabelAttributeItem}>
    <sprite name="sp_medal" w={84} h={64}>
      <Text role="count" name="txt_level" y={2} />
    </sprite>
    <Text name="txt_attribute_add_value" />
  </column>
));

function gainOf({ Attribute }: Tier): { text: string; value: string } {
  const { key = 0, val = 0 } = strToKv(Attribute)[0] ?? {};
  const { name, valuestr } = G_PetData.describe({ type: key, value: G_PetData.convertValueByValueType(key, val) });
  return name ? { text: i18nLanguage('txt_attribute_add', { name }), value: valuestr } : { text: '', value: '' };
}

/** A trait with its tiers, and in words the one that the lineup has reached, or the first. */
export class PetHelpLabelInfoCell extends InfiniteCell {
  static {
    register(PetHelpLabelInfoCell, 'PetHelpLabelInfoCell');
  }

  override UpdateContent({ label, tiers, activeId }: LabelGroup): void {
    showSkillTags(this.part('root_skill_tag'), `${label}`);
    const told = tiers.find(({ Id }) => Id === activeId) ?? tiers[0]!;
    const gain = gainOf(told);
    writeLine(
      this,
      { txt_desc: told.Desc, txt_attribute_add: `${gain.text}${gain.value}` },
      'txt_attribute_add',
      activeId !== undefined,
    );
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
