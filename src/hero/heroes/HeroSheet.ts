import { SMALL_PREFEB } from '../../core/Enums';
import type { RowOf } from '../../core/tables';
import { fillNodeFromPool } from '../../ui/items/fillNodeFromPool';
import { MiddleWindow } from '../../ui/window/MiddleWindow';
import { HeroData } from './HeroData';
import { item_hero_buff } from './item_hero_buff';
import { item_hero_skills } from './item_hero_skills';

/** The base of windows that show one hero with its skills ("item_hero_skills") and passives ("buffList"). */
export class HeroSheet extends MiddleWindow {
  /** Stage and level are absent for a hero that is not owned. */
  protected async showAbilities(hero: RowOf<'HeroCfg'>, stage?: number, level?: number): Promise<void> {
    const heroes = HeroData.Instance;
    const { Id } = hero.config;
    const top = heroes.stageRow(Id, heroes.getMaxStage(Id));
    if (top) void this.part('item_hero_skills', item_hero_skills).init(heroes.stageRow(Id, stage ?? 0), top);
    const list = this.part('buffList');
    if (!(await fillNodeFromPool(SMALL_PREFEB.item_hero_buff, list, hero.passive.length))) return;
    const levelRow = heroes.levelRow(hero, level ?? 0);
    for (const i of hero.passive.keys()) list.children[i]?.get(item_hero_buff)?.init(hero, i, levelRow);
  }
}
