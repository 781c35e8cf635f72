import { i18nLanguage } from '../../core/language';
import { PetCFGUtils } from '../../data/access/PetCFGUtils';
import { type Element, Label, register, Sprite, whole } from '../../engine';
import { colors, SkillIcon, Text } from '../../ui/kit';
import { InfiniteCell } from '../../ui/lists/InfiniteCell';
import { openUI } from '../../ui/page/opening';
import { G_PetData } from '../PetData';
import { type RankRow, rankGains } from './rankTexts';

const HEIGHT = 130;
/** How far the ranks lie to the left and right of the middle. */
const SWING = 64;

/** One rank of the zigzag road, with the way up to the next. */
export class PetAwakenLevelICell extends InfiniteCell {
  static {
    register(PetAwakenLevelICell, 'PetAwakenLevelICell');
  }

  override UpdateContent({ Id, petId }: RankRow): void {
    const { Rank, Skill, Passive, Group } = PetCFGUtils.getCFGAwakeById(Id)!;
    const reached = G_PetData.getAwakeIdActive(petId, Id);
    const nextReached = G_PetData.getPetAwakeLevel(petId) > Rank;
    const side = Id % 2 ? 1 : -1;
    this.part('root_rank').x = side * SWING;
    this.part('desc').x = side * 196;

    const icon = this.part('sp_icon', Sprite);
    icon.path = Skill ? 'Skill/star-swirl' : Passive ? 'Skill/upgrade' : 'Skill/broadsword';
    icon.grey = !reached;
    this.part('btn_auto').active = Skill > 0 || Passive > 0;
    this.part('txt_rank', Label).text = String(Rank);
    const label = this.part('txt_desc', Label);
    label.text =
      Skill || Passive ? i18nLanguage(Skill ? 'txt_pet_09' : 'txt_pet_16') : (rankGains(petId, Rank)[0] ?? '');
    label.color = reached ? '#8CF5B0' : '#ffffff';

    const way = this.part('root_way');
    way.active = Rank < PetCFGUtils.getCFGAwakeMaxRank(Group);
    way.scaleX = -side;
    this.part('root_line').active = nextReached;
    this.part('root_line_dot').active = reached && !nextReached;
    this.part('root_line_dot_gray').active = !reached;
    for (const name of ['btn_level_info_1', 'btn_level_info_2']) {
      this.bindTouchEnd(name, () => openUI('UI_PetAwakenLevelInfo', petId, Id));
    }
  }
}

function Dots({ name, color }: { name: string; color: string }): Element {
  return (
    <node name={name}>
      {[-22, 0, 22].map(x => (
        <shape color={color} radius={6} w={12} h={12} x={x} />
      ))}
    </node>
  );
}

export function RankCell(): Element {
  return (
    <node name="pet_awaken_level_cell" w={600} h={HEIGHT} use={PetAwakenLevelICell}>
      <node margins={{ x: 0, y: 0 }}>
        <node name="root_way" y={HEIGHT / 2}>
          <node angle={(Math.atan2(HEIGHT, 2 * SWING) * 180) / Math.PI}>
            <shape name="root_line" color={colors.shine} radius={5} w={70} h={10} />
            <Dots name="root_line_dot" color={colors.shine} />
            <Dots name="root_line_dot_gray" color="#8F8BC9" />
          </node>
        </node>
        <node name="root_rank">
          <sprite name="btn_auto" src="ui/rays_small" w={150} h={150} color={colors.shine} />
          <SkillIcon name="btn_level_info_1" iconName="sp_icon" levelName="txt_rank" w={80} />
        </node>
        <node name="desc">
          <button name="btn_level_info_2" w={176} h={46}>
            <sprite src="ui/pill_night" margins={whole} />
            <Text role="pill" size={23} name="txt_desc" />
          </button>
        </node>
      </node>
    </node>
  );
}
