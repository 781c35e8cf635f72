import { i18nLanguage } from '../../core/language';
import { TableHelper } from '../../core/TableHelper';
import { Label, register, Skeleton, Sprite, tween } from '../../engine';
import { CardsData } from '../../mount_card/card/CardsData';
import type { Reward } from '../../ui/GameMgr';
import { item_tools } from '../../ui/items/item_tools';
import { UIbase } from '../../ui/window/UIbase';
import { showFigure } from '../figure';
import { HeroData } from '../heroes/HeroData';
import { drawnHero } from './draws';

/** One draw: a hero, or an item. */
export class item_drawResult extends UIbase {
  static {
    register(item_drawResult, 'item_drawResult');
  }

  /** The quality of the hero on the card; 0 for an item. */
  private heroQuality = 0;

  bindData({ key, value }: Reward): void {
    const item = TableHelper.getConfig('ItemCfg', key);
    if (!item) return;
    const hero = drawnHero(key);
    const { Name, Quality } = hero ?? item;
    const color = HeroData.Instance.getNameColorByQuality(Quality);
    this.heroQuality = hero?.Quality ?? 0;
    this.part('img_quality_bg', Sprite).path = CardsData.Instance.getBgByQuality(item.Quality);
    this.part('halo', Sprite).color = color;
    Object.assign(this.part('lb_name', Label), { text: i18nLanguage(Name), color });
    this.part('role').active = hero !== undefined;
    this.part('prop').active = !hero;
    if (hero) void showFigure(this.part('role', Skeleton), hero.NPCID);
    else this.part('item_tools', item_tools).init(undefined, key, Number(value), true);
  }

  /** How much better it is than the others of its draw. */
  get rank(): number {
    return this.heroQuality;
  }

  /**
   * Turns from its back to its face after `delay` seconds, trembling during the last `trembling` of them. The better
   * the hero, the more light comes with it.
   */
  turnOver(delay: number, trembling = 0): void {
    const show = (face: boolean) => {
      this.part('back').active = !face;
      this.part('face').active = face;
      for (const [i, name] of ['halo', 'rays', 'sparks'].entries())
        this.part(name).active = face && this.heroQuality >= 3 + i;
    };
    show(false);
    const card = this.part('card');
    const swings = Math.round(trembling / 0.05);
    let turn = tween(card).delay(delay - trembling);
    for (let i = 1; i <= swings; i++) turn = turn.to(0.05, { angle: i === swings ? 0 : i % 2 ? 3 : -3 });
    turn
      .to(0.1, { scaleX: 0 }, 'quadIn')
      .call(() => show(true))
      .to(0.2, { scaleX: 1 }, 'backOut');
  }
}
