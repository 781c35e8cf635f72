import { G_FunUnlockMgr } from '../../adventure/FunUnlockMgr';
import { GuideData } from '../../adventure/guide/GuideData';
import type { KeyVal } from '../../core/cellText';
import { COMMON_MSG, EItemId, EUnlockId, GUIDE_KEY, HERO_MSG, SMALL_PREFEB } from '../../core/Enums';
import { TableHelper } from '../../core/TableHelper';
import type { RowOf } from '../../core/tables';
import { player } from '../../data/player';
import { Label, type Node, register, Skeleton } from '../../engine';
import type { serverproto } from '../../net/schema';
import { BundleMgr } from '../../ui/assets/BundleMgr';
import { playEffect } from '../../ui/effects/effects';
import { showTips } from '../../ui/feedback/tips';
import { GameMgr } from '../../ui/GameMgr';
import { fillNodeFromPool } from '../../ui/items/fillNodeFromPool';
import { resTips } from '../../ui/items/icons';
import { showAffordable } from '../../ui/items/showAffordable';
import { colors, showNamePlate, showReady } from '../../ui/kit';
import { openUI } from '../../ui/page/opening';
import { showCornerHint, showCornerPoint } from '../../ui/redpoint/showRedPoint';
import { Effect_Enum, playSound } from '../../ui/sound/SoundMgr';
import { largeFigure, showFigure } from '../figure';
import { HeroData } from './HeroData';
import { HeroSheet } from './HeroSheet';
import { showStars } from './heroLooks';
import { item_hero_chose } from './item_hero_chose';

type HeroRow = RowOf<'HeroCfg'>;

const heroes = HeroData.Instance;
const effectLayout = 'UI/mainPage/window/hero/item_hero_stageUpAni';

/** The hero collection: activates heroes, raises their renown, and chooses the one who fights. */
export class UI_Hero extends HeroSheet {
  static {
    register(UI_Hero, 'UI_Hero');
  }

  static override Instance: UI_Hero | undefined;

  /** The hero on display. */
  item: HeroRow | undefined;
  selectCfgId = 0;

  override InitUI(): void {
    this.bindTouchEnd('btn_active', this.B_active);
    this.bindTouchEnd('btn_renown', this.B_renown);
    this.bindTouchEnd('btn_stageUp', this.B_stageUp);
    this.bindTouchEnd('btn_use', this.B_use);
    this.bindTouchEnd('btn_pub', this.B_pub);
    this.bindTouchEnd('btn_score', this.B_score);
    this.bindTouchEnd('btn_heroInfo', this.B_heroInfo);
    this.bindTouchEnd('btn_attrInfo', this.B_attrInfo);
    this.on(HERO_MSG.CHANGE, this.reset);
    this.on(COMMON_MSG.RES_CHANGE, this.reset);
  }

  override init(): void {
    this.selectCfgId ||= heroes.nowHero.configId;
    this.pubGray(!player.isFunUnlock(EUnlockId.heroSummon));
    const hero = TableHelper.getTableRow('HeroCfg', this.selectCfgId);
    if (hero) this.showHeroInfo(hero);
  }

  override _beforeOpen(): Promise<void> {
    return this.showChose();
  }

  override _afterOpen(): void {
    GuideData.Instance.runDelay(GUIDE_KEY.mainHero);
    void BundleMgr.loadPrefeb(effectLayout);
  }

  reset(): void {
    this.init();
    void this.showChose();
  }

  getGuideTarget(key: string): Node | undefined {
    if (key === GUIDE_KEY.heroFirst) return this.part('heroList').children[0];
    return key === GUIDE_KEY.heroActive ? this.part('btn_active') : undefined;
  }

  /** The hero has joined or broken through. By then another one may be on display, or the window closed. */
  celebrate(heroId: number): void {
    if (heroId !== this.selectCfgId || !this.node.activeInHierarchy) return;
    playSound(Effect_Enum.levelup);
    void playEffect(this.part('effect'), effectLayout);
  }

  // The list

  async showChose(): Promise<void> {
    const rows = sortedHeroes();
    const list = this.part('heroList');
    if (!(await fillNodeFromPool(SMALL_PREFEB.item_hero_chose, list, rows.length))) return;
    for (const [i, row] of rows.entries()) {
      const cell = list.children[i]!.get(item_hero_chose)!;
      cell.init(row, chosen => this.select(chosen));
      if (row.config.Id === this.selectCfgId) this.select(cell);
    }
  }

  select({ row, selectNode }: item_hero_chose): void {
    const frame = this.part('selected');
    selectNode.addChild(frame);
    frame.setPosition(0, 0);
    frame.active = true;
    this.selectCfgId = row.config.Id;
    this.showHeroInfo(row);
  }

  // The hero on display

  showHeroInfo(hero: HeroRow): void {
    const { Id, Name, NPCID, Quality } = hero.config;
    const changed = this.item !== hero;
    this.item = hero;
    const figure = this.part('role', Skeleton);
    if (!TableHelper.getConfig('NpcCfg', NPCID)) {
      figure.data = null;
      void showTips('角色不存在');
      return;
    }
    if (changed) {
      void showFigure(figure, NPCID, largeFigure);
      for (const effect of this.part('effect').children) effect.active = false;
    }
    showNamePlate(this.part('root_name'), Name, Quality);
    showCornerPoint(this.part('btn_score'), heroes.canGetScoreReward());
    resTips(this.part('res_1_icon'), hero.activeCost.key);

    const owned = heroes.getHeroInfo(Id);
    for (const name of ['btn_right', 'btn_stageUp', 'info_row_2', 'rank']) this.part(name).active = owned !== undefined;
    this.part('btn_active').active = !owned;
    this.part('lb_using').active = owned !== undefined && heroes.nowHero.configId === Id;
    this.part('btn_use').active = owned !== undefined && heroes.nowHero.configId !== Id;
    showCornerHint(this.part('btn_active'), !owned && heroes.canActive(hero));
    showCornerHint(this.part('btn_stageUp'), heroes.canStageUp(hero));
    showCornerHint(this.part('btn_renown'), heroes.canLvUp(hero));
    if (owned) this.showProgress(hero, owned);
    else this.showCost('res_1', hero.activeCost);
    showAffordable(this.part('btn_active'), hero.activeCost.key, hero.activeCost.val);
    void this.showAbilities(hero, owned?.stage, owned?.level);
  }

  private showProgress(hero: HeroRow, { configId, level, stage }: serverproto.HeroData): void {
    const stageRow = heroes.stageRow(configId, stage);
    const pieces = stageRow?.config.Cost ? stageRow.cost : null;
    const renown = heroes.levelRow(hero, level)?.cost;
    this.showCost('res_1', pieces);
    this.showCost('res_2', renown);
    showReady(this.part('btn_stageUp'), Boolean(pieces), configId);
    showReady(this.part('btn_renown'), heroes.canLvUp(hero), configId);
    resTips(this.part('res_2_icon'), EItemId.fame);
    this.part('mwNum', Label).text = `${level}/${heroes.getMaxLevel(configId, stage)}`;
    showStars(this.part('stars'), stage);
  }

  private showCost(name: string, cost: KeyVal | null | undefined): void {
    const label = this.part(name, Label);
    const owned = cost ? player.ownNum(cost.key) : 0;
    label.text = cost ? `${owned}/${cost.val}` : '已满级';
    label.color = cost && owned < cost.val ? colors.red : colors.ink;
  }

  /** The button still answers: it tells how the tavern is unlocked. */
  pubGray(gray: boolean): void {
    showReady(this.part('btn_pub'), !gray, 0);
  }

  // Buttons. The window follows the hero notice, not the replies. The next hero does not wait for the answer to the last.

  async B_active(): Promise<void> {
    GuideData.Instance.doGuide(GUIDE_KEY.heroActive);
    const { config, activeCost } = this.item!;
    if (heroes.isActive(config.Id) || !GameMgr.Instance.checkItemEnough(activeCost.key, activeCost.val, true)) return;
    const activate = async () => {
      await heroes.heroLevelUp(config.Id);
      void showTips('激活成功！');
      return true;
    };
    if (await this.ask(activate, { key: config.Id, refused: () => void showTips('激活失败') }))
      this.celebrate(config.Id);
  }

  async B_renown(): Promise<void> {
    const hero = this.item!;
    const owned = heroes.getHeroInfo(hero.config.Id);
    if (!owned) return void showTips('英雄未激活');
    if (owned.level >= heroes.getMaxLevel(owned.configId, owned.stage)) return void showTips('等级已满,请先突破');
    const cost = heroes.levelRow(hero, owned.level)?.cost?.val ?? 0;
    if (!GameMgr.Instance.checkItemEnough(EItemId.fame, cost, true)) return;
    const raise = () => heroes.heroLevelUp(owned.configId);
    const refused = () => void showTips('提升失败');
    if (await this.ask(raise, { key: owned.configId, refused })) void showTips('提升成功！');
  }

  B_stageUp(): void {
    const owned = heroes.getHeroInfo(this.item!.config.Id);
    if (!owned) return;
    if (owned.stage >= heroes.getMaxStage(owned.configId)) void showTips('txt_manji');
    else void openUI('UI_Hero_BreakThrough', this.item, owned);
  }

  async B_use(): Promise<void> {
    const { Id } = this.item!.config;
    if (heroes.isActive(Id)) await this.ask(() => heroes.useHero(Id), { key: 'use', choice: Id, refused: 'quiet' });
  }

  B_pub(): void {
    if (G_FunUnlockMgr.checkUnlockAndTip(EUnlockId.heroSummon)) void openUI('UI_DrawHero');
  }

  B_score(): void {
    void openUI('UI_Hero_ScoreReward');
  }

  B_heroInfo(): void {
    void openUI('UI_Hero_RoleInfo', this.item!.config.Id);
  }

  B_attrInfo(): void {
    void openUI('UI_AttributePackage', heroes.attrs());
  }
}

/** Heroes that can be activated, then the owned ones with the best first, then the rest with the nearest first. */
function sortedHeroes(): HeroRow[] {
  const owned = ({ config }: HeroRow) => heroes.isActive(config.Id);
  const group = (row: HeroRow) => (owned(row) ? 1 : heroes.canActive(row) ? 0 : 2);
  const quality = (row: HeroRow) => (owned(row) ? -row.config.Quality : row.config.Quality);
  return TableHelper.getAllRows('HeroCfg').sort(
    (a, b) => group(a) - group(b) || quality(a) - quality(b) || a.config.Id - b.config.Id,
  );
}
