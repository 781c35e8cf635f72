import { HERO_MSG } from '../../core/Enums';
import type { RowOf } from '../../core/tables';
import { Label, register, Skeleton } from '../../engine';
import type { serverproto } from '../../net/schema';
import { showTips } from '../../ui/feedback/tips';
import { GameMgr } from '../../ui/GameMgr';
import { resTips } from '../../ui/items/icons';
import { showAffordable } from '../../ui/items/showAffordable';
import { colors, showNamePlate } from '../../ui/kit';
import { showCornerHint } from '../../ui/redpoint/showRedPoint';
import { MiddleWindow } from '../../ui/window/MiddleWindow';
import { showFigure } from '../figure';
import { HeroData } from './HeroData';
import { item_hero_stage_skill } from './item_hero_stage_skill';
import { UI_Hero } from './UI_Hero';

type StageRow = RowOf<'HeroStageCfg'>;

const heroes = HeroData.Instance;

/** Shows what the next breakthrough changes, and pays for it with the hero's pieces. */
export class UI_Hero_BreakThrough extends MiddleWindow {
  static {
    register(UI_Hero_BreakThrough, 'UI_Hero_BreakThrough');
  }

  row!: RowOf<'HeroCfg'>;
  nowInfo!: serverproto.HeroData;

  override InitUI(): void {
    this.bindTouchEnd('btn', this.B_stageUp);
    this.on(HERO_MSG.CHANGE, this.reset);
  }

  override init(row: RowOf<'HeroCfg'>, record: serverproto.HeroData): void {
    this.row = row;
    this.nowInfo = record;
    const now = heroes.stageRow(row.config.Id, record.stage);
    const next = heroes.stageRow(row.config.Id, record.stage + 1);
    if (!now || !next) {
      this.close();
      void showTips('txt_manji');
      return;
    }
    showNamePlate(this.part('root_name'), row.config.Name, row.config.Quality);
    void showFigure(this.part('role', Skeleton), row.config.NPCID);
    this.showChange(now, next);
    const owned = heroes.pieceNum(now.cost.key);
    const enough = owned >= now.cost.val;
    Object.assign(this.part('resNum', Label), {
      text: `${owned}/${now.cost.val}`,
      color: enough ? colors.ink : colors.red,
    });
    showCornerHint(this.part('btn'), enough);
    showAffordable(this.part('btn'), now.cost.key, now.cost.val);
    resTips(this.part('res_icon'), now.cost.key);
  }

  reset(): void {
    if (!this.isClose) this.init(this.row, heroes.getHeroInfo(this.row.config.Id) ?? this.nowInfo);
  }

  /** The first skill that is raised or, when none is, the one that is new. */
  private showChange(now: StageRow, next: StageRow): void {
    const raised = now.skills.findIndex(({ key }, i) => (next.skills[i]?.key ?? 0) > key);
    const place = raised < 0 ? next.skills.length - 1 : raised;
    const before = now.skills[place]?.val;
    const after = next.skills[place]?.val;
    if (!after) return;
    this.part('skill_0', item_hero_stage_skill).init(before ?? after, now, !before);
    this.part('skill_1', item_hero_stage_skill).init(after, next);
  }

  async B_stageUp(): Promise<void> {
    const { Id } = this.row.config;
    const cost = heroes.stageRow(Id, this.nowInfo.stage)?.cost;
    if (!cost || !GameMgr.Instance.checkItemEnough(cost.key, cost.val, true)) return;
    // Success is shown within the request: the notice of the last breakthrough closes this window before the reply.
    const stageUp = async () => {
      await heroes.heroStageUp(Id);
      void showTips('突破成功！');
      UI_Hero.Instance?.celebrate(Id);
      heroes.showChipResolve();
    };
    await this.ask(stageUp, { key: Id, refused: () => void showTips('突破失败') });
  }
}
