import { COMMON_MSG } from '../../core/Enums';
import type { RowOf } from '../../core/tables';
import { Label, RichText, register, Sprite } from '../../engine';
import { UIbase } from '../../ui/window/UIbase';
import { showStars } from './heroLooks';
import { skillIcon } from './item_hero_skill';

/** A stage with the skill that a breakthrough changes, before or after. */
export class item_hero_stage_skill extends UIbase {
  static {
    register(item_hero_stage_skill, 'item_hero_stage_skill');
  }

  islock = false;

  override InitUI(): void {
    this.bindTouchEnd('btn_tips', this.B_tips);
    this.on(COMMON_MSG.CLICK, () => (this.part('item_skillInfo').active = false));
  }

  override init(skill: RowOf<'SkillCfg'>, stage: RowOf<'HeroStageCfg'>, locked = false): void {
    const { Name, SkillLV, Desc } = skill.config;
    this.islock = locked;
    this.part('num', Label).text = locked ? '' : String(SkillLV);
    this.part('title', Label).text = Name;
    this.part('maxLv', Label).text = String(stage.config.MaxLv);
    Object.assign(this.part('icon', Sprite), { path: skillIcon(skill), grey: locked });
    this.part('lock').active = locked;
    this.part('skill_name', Label).text = locked ? `${Name} 未解锁` : `${Name}${SkillLV}级`;
    this.part('skill_desc', RichText).text = Desc;
    showStars(this.part('stars'), stage.config.StageLv);
  }

  B_tips(): void {
    if (!this.islock) this.part('item_skillInfo').active = true;
  }
}
