import { COMMON_MSG, SMALL_PREFEB } from '../../core/Enums';
import type { RowOf } from '../../core/tables';
import { Label, RichText, register } from '../../engine';
import { fillNodeFromPool } from '../../ui/items/fillNodeFromPool';
import { UIbase } from '../../ui/window/UIbase';
import { HeroData } from './HeroData';
import { item_hero_skill } from './item_hero_skill';

type StageRow = RowOf<'HeroStageCfg'>;

/** The stage skills of a hero. A tap on one tells what it does and at which stage it grows. */
export class item_hero_skills extends UIbase {
  static {
    register(item_hero_skills, 'item_hero_skills');
  }

  /** The hero's stage; absent for one that is not owned. */
  row: StageRow | undefined;
  maxStage!: StageRow;

  override InitUI(): void {
    this.on(COMMON_MSG.CLICK, () => (this.part('item_skillInfo').active = false));
  }

  override async init(row: StageRow | undefined, maxStage: StageRow): Promise<void> {
    this.row = row;
    this.maxStage = maxStage;
    const list = this.part('list');
    if (!(await fillNodeFromPool(SMALL_PREFEB.item_hero_skill, list, maxStage.skills.length))) return;
    for (const [i, { val: top }] of maxStage.skills.entries()) {
      const cell = list.children[i]?.get(item_hero_skill);
      if (top) cell?.init(row?.skills[i]?.val, top, row ?? maxStage, tapped => this.select(tapped));
    }
  }

  select({ row: skill, maxRow, shownLevel }: item_hero_skill): void {
    const heroes = HeroData.Instance;
    const nextStage = skill
      ? this.row && heroes.skillNextLV(this.row, skill.config.Id)
      : heroes.skillMinStage(this.maxStage.config.HeroId, maxRow.config.Id);
    const next = nextStage?.skills.find(({ key }) => heroes.isSkillSameGroup(key, maxRow.config.Id))?.val?.config;
    this.part('skill_name').active = this.part('skill_desc').active = skill !== undefined;
    this.part('nextSkillTiTleRow').active = this.part('skill_desc_next').active = next !== undefined;
    this.part('line').active = skill !== undefined && next !== undefined;
    if (skill) {
      this.part('skill_name', Label).text = `${skill.config.Name} ${shownLevel}级`;
      this.part('skill_desc', RichText).text = skill.config.Desc;
    }
    if (nextStage && next) {
      this.part('skill_name_next', Label).text = `${next.Name} ${next.SkillLV}级`;
      this.part('skill_next_unlock', Label).text = `(${nextStage.config.StageLv}星解锁)`;
      this.part('skill_desc_next', RichText).text = next.Desc;
    }
    this.part('item_skillInfo').active = true;
  }
}
