import { GuideData } from '../../adventure/guide/GuideData';
import { BattleData } from '../../battle/BattleData';
import { BattleMode, EBattleMode } from '../../battle/BattleMode';
import type { BattleMgr_TOWER } from '../../battle/modes/BattleMgr_TOWER';
import { BATTLE_MSG, GUIDE_KEY } from '../../core/Enums';
import { Clips, game, Label, type Node, register } from '../../engine';
import { RoleData } from '../../hero/RoleData';
import { showTips } from '../../ui/feedback/tips';
import { GameMgr } from '../../ui/GameMgr';
import { openWindow } from '../../ui/neighbours';
import { popupsGone } from '../../ui/page/opening';
import { E_FUNCTION } from '../../ui/page/PageConfigs';
import { UIFramework } from '../../ui/page/UIFramework';
import { Bgm_Enum, Effect_Enum, playMusic, playSound, SoundMgr } from '../../ui/sound/SoundMgr';
import { UIbase, UIType } from '../../ui/window/UIbase';
import { AutoTowerMgr } from './AutoTowerMgr';
import { failureTip } from './failureTip';
import { item_towerBox } from './item_towerBox';
import { TowerData } from './TowerData';
import type { UI_Tower } from './UI_Tower';

/** Milliseconds: a monster's jump onto the floor, the lift's sound after it starts, and a box's wait to be opened. */
const Delay = { jumpIn: 550, liftSound: 600, box: 1500 } as const;

/** The tower's shaft with the fighters and the box. It leads from one floor to the next; `UI_Tower` has the buttons. */
export class Scene_Tower extends UIbase {
  static {
    register(Scene_Tower, 'Scene_Tower');
  }

  static override Instance: Scene_Tower | undefined;

  override UItype = UIType.FullScene;

  /** A fight, a sweep or the opening of a box runs; `battleOver` ends it. */
  battling = false;
  /** The floor on show. */
  nowFloor = 0;
  /** The lift moves, or the floor is being set up. */
  private cantCloseScene = false;
  /** When the figures stand on the floor; nothing while they do not. */
  private landedAt: number | undefined;
  /** The record's floor as it was when the floor on show was set up. */
  private builtFor = 0;
  /** Counts what the scene has begun. A wait that ends after something else has begun does nothing. */
  private step = 0;

  get field(): Node {
    return this.part('field');
  }

  get isBusy(): boolean {
    return this.battling || this.cantCloseScene;
  }

  get isReadyToFight(): boolean {
    const haveLanded = game.time >= (this.landedAt ?? Number.POSITIVE_INFINITY) && Boolean(this.manager?.targetView);
    // In the last second of the day the server may hear of the fight when the tower has begun anew.
    return !this.isBusy && haveLanded && TowerData.Instance.secondsLeft > 1;
  }

  /** The record has moved without the scene, as after a lost reply. */
  get isStale(): boolean {
    return !this.isBusy && this.builtFor !== TowerData.Instance.floor;
  }

  private get manager(): BattleMgr_TOWER | undefined {
    return BattleMode.curMode === EBattleMode.TOWER ? (BattleMode.manager as BattleMgr_TOWER | undefined) : undefined;
  }

  private get screen(): UI_Tower | undefined {
    return openWindow('UI_Tower') as UI_Tower | undefined;
  }

  private get box(): item_towerBox {
    return this.part('item_towerBox', item_towerBox);
  }

  /** Begins something; the result tells whether it is still the latest. */
  private begin(): () => boolean {
    const step = ++this.step;
    return () => this.valid && step === this.step;
  }

  // Opening and closing

  override init(): void {
    this.battling = this.cantCloseScene = false;
    this.box.node.active = false;
    this.showLights(false);
    this.showFloorNumber();
  }

  override _afterOpen(): void {
    playMusic(Bgm_Enum.fight);
  }

  /** The screen above the scene has opened. */
  async UILoaded(): Promise<void> {
    SoundMgr.Instance.shieldSound = true;
    await this.toNewFloor();
    void GuideData.Instance.runDelay(GUIDE_KEY.challengeTower);
  }

  closeWin(): void {
    if (!this.cantCloseScene) void UIFramework.popGroup(E_FUNCTION.TOWER);
  }

  /** However the scene closes, the mode ends with it. */
  override OnDisable(): void {
    this.step++;
    AutoTowerMgr.autoFight = false;
    this.manager?.clearScene(true);
    SoundMgr.Instance.shieldSound = false;
    playMusic();
  }

  // Clearing a floor

  go(): void {
    this.battling = true;
    void this.ask(() => TowerData.Instance.towerBegin(), {
      refused: failureTip('通知服务器开始爬塔失败'),
      key: 'begin',
    });
    this.emit(BATTLE_MSG.ON_BATTLE_SPEED, BattleData.Instance.battleSpeed);
    void this.manager?.startBattle();
  }

  async openbox(): Promise<void> {
    if (this.isBusy || !TowerData.Instance.isBox()) return;
    const goesOn = this.begin();
    this.battling = true;
    const opening = this.box.openbox();
    const goOn = () => goesOn() && this.battling && this.battleOver(true);
    const claim = async () => {
      // Before the lid is up: a phone that is put away stops the game, perhaps until the next day.
      const { rewardList } = await TowerData.Instance.towerEnd();
      await opening;
      GameMgr.Instance.showReward(rewardList, goOn);
      return true;
    };
    const opened = await this.ask(claim, { refused: failureTip('过关失败') });
    if (!goesOn()) return;
    if (!opened) return this.giveUp();
    await popupsGone(['UI_GetItem'], () => goesOn() && this.battling);
    if (!goesOn() || !this.battling) return;
    // Another reward has taken the place of these, and closed before the climb could go on.
    this.battleOver(true);
  }

  async sweep(): Promise<void> {
    if (this.isBusy) return;
    const goesOn = this.begin();
    this.battling = true;
    const claim = async () => {
      const { rewardList } = await TowerData.Instance.towerSwap();
      if (rewardList.length) GameMgr.Instance.showReward(rewardList);
      return true;
    };
    const swept = await this.ask(claim, { refused: failureTip('扫荡失败') });
    if (!goesOn()) return;
    if (swept) this.battleOver(true, true);
    else this.giveUp();
  }

  /** An automatic climb would only fail in the same way again. */
  private giveUp(): void {
    AutoTowerMgr.autoFight = false;
    this.battleOver();
  }

  /** Moves on to the next floor after a win, or prepares the same one again. */
  battleOver(win = false, swept = false): void {
    this.emit(BATTLE_MSG.ON_BATTLE_SPEED, 1);
    this.battling = false;
    if (swept) this.manager?.clearScene();
    if (win && TowerData.Instance.currentCfg) void this.ride(swept ? 'towerClean' : 'towerDown');
    else void this.toNewFloor();
  }

  private async ride(clip: 'towerClean' | 'towerDown'): Promise<void> {
    const goesOn = this.begin();
    const shaft = this.part('root', Clips);
    this.cantCloseScene = true;
    this.box.node.active = false;
    this.screen?.hideAllUI();
    this.showLights(true);
    game.after(Delay.liftSound, () => goesOn() && playSound(Effect_Enum.tower));
    await shaft.playOnce(clip);
    if (!goesOn()) return;
    shaft.play('towerStop');
    await this.toNewFloor();
  }

  // Showing a floor

  /** Sets up the record's floor; once the day is over, that of the new day. */
  async toNewFloor(): Promise<void> {
    if (this.battling) return;
    const goesOn = this.begin();
    const tower = TowerData.Instance;
    this.cantCloseScene = true;
    this.landedAt = undefined;
    this.showLights(false);
    if (tower.secondsLeft <= 0) await this.ask(() => tower.towerInfo(), { key: 'info', reads: true });
    if (!goesOn()) return;
    if (this.builtFor !== tower.floor) this.manager?.clearScene();
    this.builtFor = tower.floor;
    this.showFloorNumber();
    this.box.node.active = false;
    if (!tower.currentCfg) {
      AutoTowerMgr.autoFight = false;
      void showTips('恭喜你通过了最高层！');
    }
    this.screen?.initUI();
    await Promise.all([this.screen?.showReadyUI(), this.readyFigures()]);
    if (!goesOn()) return;
    this.cantCloseScene = false;
    this.landedAt = game.time + Delay.jumpIn;
    if (this.isStale) void this.toNewFloor();
    else if (tower.isBox()) this.showBox(goesOn);
    else AutoTowerMgr.nextClimb()?.();
  }

  /** The hero or the mount has changed. */
  async ResetSelfView(): Promise<void> {
    await this.manager?.ready(RoleData.Instance.npcId ?? 0, true);
  }

  private async readyFigures(): Promise<void> {
    const enemy = TowerData.Instance.currentCfg?.EnemyID;
    await Promise.all([this.ResetSelfView(), enemy && this.manager?.ready(enemy, false)]);
  }

  private showBox(goesOn: () => boolean): void {
    const openBySelf = () => goesOn() && AutoTowerMgr.autoFight && this.openbox();
    if (openBySelf()) return;
    this.box.init();
    game.after(Delay.box, openBySelf);
  }

  private showFloorNumber(): void {
    const { currentCfg, prevCfg, best } = TowerData.Instance;
    this.nowFloor = (currentCfg ?? prevCfg)?.Id ?? 0;
    this.part('floor', Label).text = String(currentCfg?.Id ?? best);
  }

  private showLights(moving: boolean): void {
    this.part('movingLight').active = moving;
    this.part('standingLight').active = !moving;
  }
}
