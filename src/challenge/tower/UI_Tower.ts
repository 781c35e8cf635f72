import { GuideData } from '../../adventure/guide/GuideData';
import { BattleData } from '../../battle/BattleData';
import { EBattleMode } from '../../battle/BattleMode';
import { BattleMgr } from '../../battle/modes/BattleMgr';
import { MAX_ROUNDS } from '../../battle/sim';
import { firstSkippableRound, nextBattleSpeed, showBattleSpeed } from '../../battle/ui/battleSpeed';
import { item_war_card_list } from '../../battle/ui/item_war_card_list';
import { SkillNames } from '../../battle/ui/SkillNames';
import { showChance } from '../../battle/ui/showChance';
import { App } from '../../core/App';
import { BATTLE_REPLAY_MSG, COMMON_MSG, DATA_CHANGE, GUIDE_KEY, HERO_MSG } from '../../core/Enums';
import { logger } from '../../core/Logger';
import { TableHelper } from '../../core/TableHelper';
import { game, Label, type Node, RichText, register, stopTweens, tween } from '../../engine';
import { serverproto } from '../../net/schema';
import { showTips } from '../../ui/feedback/tips';
import { UI_Wait } from '../../ui/feedback/UI_Wait';
import { GameMgr } from '../../ui/GameMgr';
import { openUI } from '../../ui/page/opening';
import { UIFramework } from '../../ui/page/UIFramework';
import { GetHeroBuffDes } from '../../ui/playerRules';
import { RewardIcons } from '../../ui/widgets/RewardRow';
import { showSkillTags } from '../../ui/widgets/SkillTag';
import { UIbase } from '../../ui/window/UIbase';
import { AUTO_FIGHT_CHANGE, AutoTowerMgr } from './AutoTowerMgr';
import { showSlots } from './buffCells';
import { item_buffTips } from './item_buffTips';
import type { item_towerBuff } from './item_towerBuff';
import { Scene_Tower } from './Scene_Tower';
import { TowerData } from './TowerData';

/** How far each panel lies below its place while it is hidden. */
const hidden = { readyUI: -740, battleUI: -300 } as const;
const slideTime = 0.3;
/** Milliseconds between two looks whether the fighters are there, and after which the wait is given up. */
const Wait = { look: 100, most: 15_000 } as const;
const actions = ['battle', 'openbox', 'clean', 'chooseBuff'] as const;

function resetText(seconds: number): string {
  const minutes = Math.floor(seconds / 60);
  if (seconds <= 0) return '重置中...';
  return minutes >= 60
    ? `${Math.floor(minutes / 60)}小时${minutes % 60}分后重置`
    : `${minutes}分钟${seconds % 60}秒后重置`;
}

/** Lies over the tower's scene: the ready panel between fights, and the controls of a replay during them. */
export class UI_Tower extends UIbase {
  static {
    register(UI_Tower, 'UI_Tower');
  }

  private readonly canJumpRound = firstSkippableRound();
  /** The day is over, and the new record is not there yet. */
  private reseting = false;
  private waiting = false;

  override _onLoad(): void {
    this.on(BATTLE_REPLAY_MSG.ROUND_START, this.showRound);
    this.on(BATTLE_REPLAY_MSG.REPLAY_END, () => this.slide('battleUI', false));
    this.on(HERO_MSG.CHANGEHERO, this.showDayBuff);
    this.on(AUTO_FIGHT_CHANGE, this.showButtons);
    this.on(COMMON_MSG.PRIVILEGE_CHANGE, this.showSpeed);
    this.onChangeOf(DATA_CHANGE.TOWER_ROLE, () => this.onRecord());
    this.schedule(this.clock, 1);
  }

  override init(): void {
    BattleMgr.UI = this.part('skillNames', SkillNames);
    this.part('changeSpeed').active = !App.instance.isAudit;
    for (const [name, y] of Object.entries(hidden)) this.part(name).y = y;
    this.part('resetTime', Label).text = resetText(TowerData.Instance.secondsLeft);
    void Scene_Tower.Instance?.UILoaded();
  }

  override OnDisable(): void {
    this.endWait();
  }

  getGuideBtn(): Node {
    return this.part(this.action ?? 'battle');
  }

  // The ready panel

  initUI(): void {
    const { currentCfg: floor, prevCfg, best } = TowerData.Instance;
    const enemy = TableHelper.getConfig('NpcCfg', floor?.EnemyID)?.name;
    const { FirstReward, LevelReward } = floor ?? prevCfg ?? {};
    this.part('cards', item_war_card_list)
      .init()
      .catch(error => logger.error('The cards of the floor cannot be shown', error));
    this.part('enemyName', Label).text = floor ? (enemy ?? '宝箱') : '最高层';
    this.part('enemyAttr').active = Boolean(floor?.EnemyID);
    showSkillTags(this.part('enemySkill'), String(floor?.label ?? ''));
    void this.part('firstPrize', RewardIcons).show(FirstReward, { got: !floor || floor.Id <= best });
    void this.part('passPrize', RewardIcons).show(LevelReward, { got: !floor });
    BattleData.Instance.recallSpeed();
    this.showSpeed();
    this.showDayBuff();
    this.showNowBuff();
    this.showButtons();
  }

  showNowBuff(): void {
    for (const slot of showSlots(this.part('buffList'))) slot.CallBack = () => this.onSlot(slot);
  }

  private showDayBuff(): void {
    const text = GetHeroBuffDes(TowerData.Instance.DayBuff);
    this.part('dayBuffRoot').active = Boolean(text);
    this.part('dayBuffDes', RichText).text = text ?? '';
  }

  /** The one thing to do on this floor. */
  private get action(): (typeof actions)[number] | undefined {
    const tower = TowerData.Instance;
    if (!tower.currentCfg || this.reseting) return undefined;
    if (tower.canSelectBuff() && !AutoTowerMgr.autoBufSelect) return 'chooseBuff';
    if (tower.isBox()) return 'openbox';
    return tower.canSwap() ? 'clean' : 'battle';
  }

  private showButtons(): void {
    const { action } = this;
    for (const name of actions) this.part(name).active = name === action;
    this.part('closeBtn').active = !AutoTowerMgr.autoFight || TowerData.Instance.canSelectBuff();
  }

  private onRecord(): void {
    const scene = Scene_Tower.Instance;
    if (this.isClose) return;
    this.showNowBuff();
    if (scene?.isStale) void scene.toNewFloor();
    else if (!scene?.battling) this.showButtons();
  }

  private onSlot(slot: item_towerBuff): void {
    const tower = TowerData.Instance;
    if (slot.buffInfo) {
      const world = slot.node.worldPosition;
      const { x, y } = this.part('screen').toLocal(world.x, world.y);
      // The bubble of the first slot must stay on the screen.
      this.part('item_buffTips', item_buffTips).init(slot.tipText, { x: Math.max(-240, Math.min(240, x)), y: y + 48 });
    } else if (slot.isFree && tower.canSelectBuff()) this.chooseBuff();
    else if (slot.isFree && tower.nextBuffFloor) void showTips(`通过${tower.nextBuffFloor}层后可选择一项加成`);
  }

  // The panels

  showReadyUI(): Promise<unknown> {
    this.part('places').active = true;
    showChance(this.part('battle'), EBattleMode.TOWER);
    return Promise.all([this.slide('battleUI', false), this.slide('readyUI', true)]);
  }

  showBattleUI(): void {
    this.hideAllUI();
    void this.slide('battleUI', true, slideTime);
  }

  hideAllUI(): void {
    this.part('places').active = false;
    void this.slide('readyUI', false);
    void this.slide('battleUI', false);
  }

  private slide(name: keyof typeof hidden, shown: boolean, delay = 0): Promise<boolean> {
    const panel = this.part(name);
    stopTweens(panel);
    return tween(panel)
      .delay(delay)
      .to(slideTime, { y: shown ? 0 : hidden[name] }, shown ? 'cubicOut' : 'cubicIn').done;
  }

  // Fights

  /** Also pressed by the automatic climb, while the lift is still on its way or the tower begins anew. */
  async battle(): Promise<void> {
    const scene = Scene_Tower.Instance;
    const tower = TowerData.Instance;
    if (!scene || this.waiting || scene.battling) return;
    const asked = () => UIFramework.getTop() === this.page;
    if (!AutoTowerMgr.autoFight && !asked()) return;
    GuideData.Instance.doGuide(GUIDE_KEY.towerChallenge);
    if (!tower.currentCfg) {
      AutoTowerMgr.autoFight = false;
      void showTips('已经到达最高层');
    }
    if (!tower.currentCfg?.EnemyID || !(await this.waitForFighters(scene))) return;
    this.showBattleUI();
    this.showRound(1);
    scene.go();
  }

  private async waitForFighters(scene: Scene_Tower): Promise<boolean> {
    const until = game.time + Wait.most;
    this.waiting = true;
    UI_Wait.Instance?.stopAll();
    // The record may move on to a box meanwhile, as after a lost connection.
    const isDue = () => this.waiting && Boolean(TowerData.Instance.currentCfg?.EnemyID);
    while (isDue() && !scene.isReadyToFight && game.time < until) await game.wait(Wait.look);
    const due = isDue();
    this.endWait();
    if (!due) return false;
    if (scene.isReadyToFight) return true;
    AutoTowerMgr.autoFight = false;
    void showTips('txt_battle_no_opponent');
    void scene.toNewFloor();
    return false;
  }

  private endWait(): void {
    if (this.waiting) UI_Wait.Instance?.toggle(false);
    this.waiting = false;
  }

  showRound(round: number, total = MAX_ROUNDS): void {
    const left = this.canJumpRound - round;
    this.part('round', Label).text = `第${round}/${total}回合`;
    this.part('skipBattle').active = left <= 0;
    this.part('jumpRound').active = left > 0;
    this.part('num', Label).text = String(left);
  }

  jump(): void {
    this.emit(BATTLE_REPLAY_MSG.BATTLE_SKIP);
  }

  changeSpeed(): void {
    nextBattleSpeed();
    this.showSpeed();
  }

  private showSpeed(): void {
    showBattleSpeed(this.part('changeSpeed'));
  }

  // The end of the day

  private readonly clock = (): void => {
    const scene = Scene_Tower.Instance;
    const { secondsLeft } = TowerData.Instance;
    if (secondsLeft > 0 || !scene?.battling) this.part('resetTime', Label).text = resetText(secondsLeft);
    if (secondsLeft <= 0 && scene && !scene.isBusy && !this.reseting) void this.reset(scene);
  };

  private async reset(scene: Scene_Tower): Promise<void> {
    this.reseting = true;
    for (const page of ['UI_ConfirmBuff', 'UI_ChoseBuff'] as const) UIFramework.instance.getOpen(page)?.close();
    this.showButtons();
    await game.wait(1000);
    if (this.valid && !this.isClose) await scene.toNewFloor();
    this.reseting = false;
    if (this.valid) this.showButtons();
  }

  // The other buttons

  leave(): void {
    Scene_Tower.Instance?.closeWin();
  }

  openbox(): void {
    GuideData.Instance.doGuide(GUIDE_KEY.towerChallenge);
    void Scene_Tower.Instance?.openbox();
  }

  clean(): void {
    GuideData.Instance.doGuide(GUIDE_KEY.towerChallenge);
    void Scene_Tower.Instance?.sweep();
  }

  chooseBuff(): void {
    if (AutoTowerMgr.autoBufSelect) return;
    GuideData.Instance.doGuide(GUIDE_KEY.towerChallenge);
    void openUI('UI_ChoseBuff');
  }

  rank(): void {
    void openUI('UI_Rank', serverproto.RankType.Tower);
  }

  desc(): void {
    GameMgr.Instance.showUIExpain('TowerRule');
  }

  selecthero(): void {
    void openUI('UI_RoleSelect', TowerData.Instance.DayBuff);
  }

  clickbuffinfo(): void {
    void openUI('UI_RoleBuffDetails', TowerData.Instance.DayBuff);
  }

  attr(): void {
    const floor = Scene_Tower.Instance?.nowFloor ?? 0;
    if (TowerData.Instance.currentCfg) void openUI('UI_Attribute', TowerData.Instance.getEnemyAttr(floor));
  }

  selectMount(): void {
    void openUI('UI_MountSelect');
  }

  async auto(): Promise<void> {
    const settings = await openUI('UI_TowerBuffAutoCfg');
    if (settings) settings.CallBack = () => this.valid && this.showButtons();
  }
}
