import { COMMON_MSG } from '../../core/Enums';
import type { RowOf } from '../../core/tables';
import { Label, register, Sprite } from '../../engine';
import { GameMgr } from '../../ui/GameMgr';
import { UIbase } from '../../ui/window/UIbase';
import { HeroData } from './HeroData';

/** One passive of a hero. A tap tells what it gives now and next. */
export class item_hero_buff extends UIbase {
  static {
    register(item_hero_buff, 'item_hero_buff');
  }

  override InitUI(): void {
    this.bindTouchEnd('btn_tips', this.B_Tips);
    this.on(COMMON_MSG.CLICK, () => (this.part('tips').active = false));
  }

  /** Without a level row the hero is not owned. */
  override init(hero: RowOf<'HeroCfg'>, index: number, levelRow?: RowOf<'HeroLvCfg'>): void {
    const heroes = HeroData.Instance;
    const { Id } = hero.config;
    const level = levelRow?.passiveLvUp[index]?.val ?? 0;
    const { key, val } = hero.passive[index]!;
    const bonus = (times: number) => GameMgr.Instance.attrsToStr([{ key, val: val * times }]);
    Object.assign(this.part('icon', Sprite), { path: hero.passiveIcon[index] ?? '', grey: !level });
    this.part('num', Label).text = level ? String(level) : '';
    this.part('lock').active = !level;
    if (!level) {
      this.showRow('row_1', '解锁等级', `${heroes.buffUnlockLv(Id, index)?.config.Level ?? ''}级`);
      this.showRow('row_2', '解锁加成', bonus(1));
      return;
    }
    const next = heroes.buffNextLv(Id, index, level);
    this.showRow('row_1', '当前', bonus(level));
    if (next > level) this.showRow('row_2', '下一级', bonus(next));
    else this.showRow('row_2', '最高级');
  }

  private showRow(name: string, caption: string, value = ''): void {
    const [left, right] = this.part(name).children;
    left!.get(Label)!.text = caption;
    right!.get(Label)!.text = value;
    right!.active = value !== '';
  }

  B_Tips(): void {
    this.part('tips').active = true;
  }
}
