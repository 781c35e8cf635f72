import { EGlobalId } from '../../core/Enums';
import { TableHelper } from '../../core/TableHelper';
import { Button, Label, register, Sprite } from '../../engine';
import { openUI } from '../../ui/page/opening';
import { UIbase } from '../../ui/window/UIbase';
import { HeroData } from '../heroes/HeroData';

/** A hero in the carousel. Its picture is fetched when the card comes near the middle; a tap shows the hero at its top. */
export class item_drawHero extends UIbase {
  static {
    register(item_drawHero, 'item_drawHero');
  }

  heroId = 0;
  isLoad = false;

  override InitUI(): void {
    this.bindTouchEndByBtn(this.node.get(Button)!, () => {
      // Cards beyond the neighbours are only made transparent.
      if (this.node.opacity) void openUI('UI_Hero_RoleInfo', this.heroId);
    });
  }

  setHeroId(heroId: number): void {
    this.heroId = heroId;
  }

  load(): void {
    if (this.heroId) this.bindData(this.heroId);
  }

  bindData(heroId: number): void {
    if (this.isLoad) return;
    this.isLoad = true;
    this.heroId = heroId;
    const hero = TableHelper.getConfig('HeroCfg', heroId);
    if (!hero) return;
    const heroes = HeroData.Instance;
    Object.assign(this.part('lb_name', Label), { text: hero.Name, color: heroes.getNameColorByQuality(hero.Quality) });
    this.part('img_quality_bg', Sprite).color = heroes.getBgColorByQuality(hero.Quality);
    this.part('img_hero', Sprite).path = `HeroDrawIcon/${hero.HeroDraw}`;
    const npc = TableHelper.getConfig('NpcCfg', hero.NPCID);
    const scale = Number(TableHelper.getGlobalValue(EGlobalId.heroShowcaseScale)) || 1;
    if (npc) this.part('img_hero').setScale((npc.UIScale || 1) * scale);
  }
}
