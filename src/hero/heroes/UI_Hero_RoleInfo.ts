import { TableHelper } from '../../core/TableHelper';
import { Label, register, Skeleton } from '../../engine';
import { showNamePlate } from '../../ui/kit';
import { showFigure } from '../figure';
import { HeroData } from './HeroData';
import { HeroSheet } from './HeroSheet';
import { showStars } from './heroLooks';

/** A hero as it is at its top stage and renown. */
export class UI_Hero_RoleInfo extends HeroSheet {
  static {
    register(UI_Hero_RoleInfo, 'UI_Hero_RoleInfo');
  }

  override init(heroId: number): void {
    const hero = TableHelper.getTableRow('HeroCfg', heroId);
    if (!hero) return;
    const stage = HeroData.Instance.getMaxStage(heroId);
    const level = HeroData.Instance.getMaxLevel(heroId, stage);
    showNamePlate(this.part('root_name'), hero.config.Name, hero.config.Quality);
    this.part('mwNum', Label).text = `${level}/${level}`;
    showStars(this.part('stars'), stage);
    void showFigure(this.part('role', Skeleton), hero.config.NPCID);
    void this.showAbilities(hero, stage, level);
  }
}
