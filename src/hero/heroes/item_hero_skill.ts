import type { RowOf } from '../../core/tables';
import { Button, Label, register, Sprite } from '../../engine';
import { UIbase } from '../../ui/window/UIbase';
import { HeroData } from './HeroData';

type Skill = RowOf<'SkillCfg'>;

/** The picture of a skill. */
export const skillIcon = (skill: Skill): string => `Skill/${skill.config.Icon}`;

/** One stage skill in the strip. A locked one already shows the picture of what it will become. */
export class item_hero_skill extends UIbase {
  static {
    register(item_hero_skill, 'item_hero_skill');
  }

  /** The skill at the hero's stage; absent while it is locked. */
  row: Skill | undefined;
  /** The skill at the top stage. */
  maxRow!: Skill;
  maxLevel = 0;
  private clickFun: ((cell: item_hero_skill) => void) | undefined;

  /** The level on the cell; 0 while it is locked. */
  get shownLevel(): number {
    return Math.min(this.row?.config.SkillLV ?? 0, this.maxLevel);
  }

  override InitUI(): void {
    this.bindTouchEndByBtn(this.node.get(Button)!, this.B_click);
  }

  override init(
    row: Skill | undefined,
    maxRow: Skill,
    stage: RowOf<'HeroStageCfg'>,
    clickFun: (cell: item_hero_skill) => void,
  ): void {
    Object.assign(this, { row, maxRow, clickFun });
    this.maxLevel = HeroData.Instance.skillMaxLV(stage, maxRow.config.Id);
    const level = this.shownLevel;
    this.part('level', Label).text = level ? String(level) : '';
    this.part('lock').active = !level;
    Object.assign(this.part('icon', Sprite), { path: skillIcon(maxRow), grey: !level });
  }

  B_click(): void {
    this.clickFun?.(this);
  }
}
