import { filterNumberZero } from '../../core/common/numbers';
import { Common_Quality_Frame_Color } from '../../core/Enums';
import { i18nLanguage } from '../../core/language';
import { PetCFGUtils } from '../../data/access/PetCFGUtils';
import { Label, prefab, register, Shape } from '../../engine';
import { colors, Text } from '../../ui/kit';
import { PopWindow } from '../../ui/window/PopWindow';
import { UIbase } from '../../ui/window/UIbase';
import { fill } from '../widgets/helpers';

/** The odds of one quality. */
export class PetSummonProbabilityCell extends UIbase {
  static {
    register(PetSummonProbabilityCell, 'PetSummonProbabilityCell');
  }

  UpdateContent({ quality, value }: { quality: number; value: number }): void {
    const color = Common_Quality_Frame_Color[quality] ?? colors.ink;
    this.part('sp_frame', Shape).color = color;
    Object.assign(this.part('txt_quality', Label), { text: i18nLanguage(`txt_probability_quality_${quality}`), color });
    this.part('txt_value', Label).text = `${filterNumberZero(100 * value, 2)}%`;
  }
}

const cellLayout = prefab(() => (
  <row
    name="pet_summon_probability_cell"
    src="ui/card"
    w={480}
    h={64}
    gap={16}
    padding={{ left: 24, right: 28 }}
    use={PetSummonProbabilityCell}
  >
    <shape name="sp_frame" radius={8} w={28} h={28} />
    <Text role="heading" name="txt_quality" />
    <node grow h={10} />
    <Text role="heading" name="txt_value" />
  </row>
));

/** How often each quality is met. */
export class UI_PetSummonProbability extends PopWindow {
  static {
    register(UI_PetSummonProbability, 'UI_PetSummonProbability');
  }

  override init(): void {
    const odds = PetCFGUtils.getCFGPetSummonRefreshProbability() ?? [];
    fill(this.part('root_list'), cellLayout, odds, (node, row) =>
      node.get(PetSummonProbabilityCell)!.UpdateContent(row),
    );
  }
}
