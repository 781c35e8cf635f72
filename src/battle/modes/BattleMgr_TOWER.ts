import { strToKv } from '../../core/cellText';
import { MOUNT_MSG } from '../../core/Enums';
import { EventMgr } from '../../core/EventMgr';
import { game, type Node } from '../../engine';
import { openWindow } from '../../ui/neighbours';
import { openUI } from '../../ui/page/opening';
import { AddHeroBuffAttrPack } from '../../ui/playerRules';
import { BattleMode } from '../BattleMode';
import { type BattleCard, battleSources } from '../battleSources';
import { BattlePlayer } from '../replay/BattlePlayer';
import { type BattleSide, type JsonBattle, towerOpponent } from '../sim';
import { ActorView } from '../view/ActorView';
import { EffectMgr } from '../view/EffectMgr';
import { type BattleBuff, BattleMgr } from './BattleMgr';

/** A floor's monster jumps in from this far beyond the edge of the screen, and from this far above. */
const entrance = { beyondEdge: 125, above: 500 };

/**
 * The tower. Its manager lives as long as the tower's scene and keeps the figures that stand there between floors.
 * A won floor is reported before its replay.
 */
export class BattleMgr_TOWER extends BattleMgr {
  /** The tower's own scene and window take the place of field and battle screen. */
  readonly title = '';
  readonly background = '';
  selfView: ActorView | undefined;
  targetView: ActorView | undefined;
  selfPetView: ActorView | undefined;
  targetPetView: ActorView | undefined;

  private get floor() {
    return this.tables.row('TowerCfg', battleSources.tower.floor() ?? 0);
  }

  override get enemyCards(): readonly BattleCard[] {
    return strToKv(this.floor?.card);
  }

  override getRoot(): Node | undefined {
    return openWindow('Scene_Tower')?.field;
  }

  /** Opens the tower. Nothing is fought until `startBattle`. */
  override async start(): Promise<void> {
    EventMgr.Instance.GameEvent.Register(MOUNT_MSG.ON_MOUNT_USING, this.onMountChange, this);
    if ((await openUI('Scene_Tower')) && this.isRunning && (await openUI('UI_Tower'))) return;
    if (!this.isRunning) return;
    openWindow('Scene_Tower')?.close();
    this.abandon();
  }

  startBattle(): Promise<void> {
    return super.start();
  }

  private onMountChange(): void {
    this.clearSelf();
    void openWindow('Scene_Tower')?.ResetSelfView();
  }

  // Figures

  /** Puts a side's figure and its pet on the field, unless they stand there. Ends without waiting for their jumps. */
  async ready(npcId: number, isSelf: boolean): Promise<void> {
    if (isSelf ? this.selfView?.npcId === npcId : this.targetView) return;
    if (isSelf) this.clearSelf();
    const petId = isSelf ? battleSources.pet()?.configId : strToKv(this.floor?.Pet)[0]?.key;
    const petNpcId = petId && this.tables.row('PetCfg', petId)?.PetImg;
    const hero = new ActorView(undefined, isSelf);
    const pet = petNpcId ? new ActorView(undefined, isSelf, true) : undefined;
    // Noted before they have loaded, so that a second call or the closing of the scene finds them.
    if (isSelf) [this.selfView, this.selfPetView] = [hero, pet];
    else [this.targetView, this.targetPetView] = [hero, pet];
    await Promise.all([hero.GenActor(npcId, true), pet?.GenActor(petNpcId!, true)]);
    for (const view of pet ? [hero, pet] : [hero]) {
      if (!view.node.valid) continue;
      view.show();
      if (isSelf) continue;
      const landing = view.node.worldPosition;
      const aside = game.visibleSize.width / 2 + entrance.beyondEdge;
      view.node.setPosition(view.originPos.x + aside, view.originPos.y + entrance.above);
      EffectMgr.Instance.jumpTo(view.node, landing, 0.5, 10, undefined, 'quadIn');
    }
  }

  private clearSelf(): void {
    this.selfView?.destroy();
    this.selfPetView?.destroy();
    this.selfView = this.selfPetView = undefined;
  }

  /** The monster goes, the player's figures stand at ease. With `full` they go too, and the tower is left. */
  clearScene(full = false): void {
    BattlePlayer.instance.onDestroy();
    this.selfView?.unbind();
    this.selfPetView?.unbind();
    this.targetView?.destroy();
    this.targetPetView?.destroy();
    this.targetView = this.targetPetView = undefined;
    if (!full) return;
    this.clearSelf();
    EventMgr.Instance.GameEvent.UnRegisterAll(this);
    if (!this.isRunning) return;
    BattleMode.manager = undefined;
    BattleMode.curMode = undefined;
    BattleMode.pauseAdventure(false);
  }

  // The battle

  protected opponent(): BattleSide {
    return towerOpponent(this.tables, this.floor?.Id ?? 0);
  }

  /** Each owned buff times its level, and the buff of the day. */
  override getBuff(): BattleBuff {
    const buff = new Map<number, number>();
    for (const { buffCfgId, buffLv } of battleSources.tower.buffs()) {
      const packId = this.tables.row('TowerBuffCfg', buffCfgId)?.BuffAttributePack;
      for (const [attr, amount] of (packId && this.tables.attributePack(packId)) || []) {
        buff.set(attr, (buff.get(attr) ?? 0) + amount * buffLv);
      }
    }
    AddHeroBuffAttrPack(buff, battleSources.tower.dayBuff());
    return Object.fromEntries(buff);
  }

  protected override async onComplete(record: JsonBattle): Promise<void> {
    if (record.result.win) record.result.addRewards(await battleSources.tower.report());
    const { selfView, targetView, selfPetView, targetPetView } = this;
    await super.onComplete(record, { selfView, targetView, selfPetView, targetPetView });
  }

  /** An automatic climb would only fail in the same way again. */
  override fail(error: unknown): void {
    battleSources.tower.setAutoFight(false);
    super.fail(error);
  }

  /** The player stays in the tower: on the next floor after a win, otherwise on the same. */
  override async exitBattle(win: boolean): Promise<void> {
    this.clearScene();
    openWindow('Scene_Tower')?.battleOver(win);
  }

  override abandon(): void {
    this.clearScene(true);
  }
}
