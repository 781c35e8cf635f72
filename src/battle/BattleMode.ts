import { EPAUSEREASON } from '../core/Enums';
import { logger } from '../core/Logger';
import { supplyNeighbour } from '../core/neighbour';
import { hasNavigatedAway, trackRequest } from '../core/pendingRequests';
import type { Node } from '../engine';
import { pictured } from '../engine/assets/Atlas';
import { holdPower, showTips } from '../ui/feedback/tips';
import { openWindow } from '../ui/neighbours';
import type { BattleMgr, ResultCallback } from './modes/BattleMgr';

export enum EBattleMode {
  /** A level of a chapter. */
  PVE = 0,
  BOSS_CHALLENGE = 1,
  ARENA = 2,
  TOWER = 3,
  WORLD_BOSS = 4,
  MINE = 5,
  /** The guild war across servers. */
  HEROS_CANYON = 6,
  CROSS_PVP_ARENA = 7,
}

/** The one entry to battles. Managers, simulation and replay load with the first battle. */
export class BattleMode {
  /** The mode entered last; it stays after the battle. */
  static curMode: EBattleMode | undefined;
  /** Present from the beginning of a battle until its result window is closed. */
  static manager: BattleMgr | undefined;
  /** Marks the entry that waits for the managers' code. */
  private static entering: object | undefined;
  private static tellPower: (() => void) | undefined;
  /** From the beginning of a fight until its outcome shows. In the tower the manager stays between two of them. */
  static fighting = false;

  /** The node under which the fighters stand. */
  static get root(): Node | undefined {
    return BattleMode.manager?.getRoot();
  }

  /**
   * Fights a battle, unless one is on, or the player has gone elsewhere while the server was asked for it. The replay goes
   * on after this has ended.
   * @param onResult hears who won, before the replay; it may set `BattlePlayer.onEndCB` to replace the mode's own end
   * @param battleId the server's id of this battle, without which its damage is not believed
   */
  static Enter(
    mode: EBattleMode.WORLD_BOSS,
    _reserved: undefined,
    onResult: ResultCallback | undefined,
    battleId: number,
  ): Promise<void>;
  static Enter(
    mode: Exclude<EBattleMode, EBattleMode.WORLD_BOSS>,
    _reserved?: undefined,
    onResult?: ResultCallback,
  ): Promise<void>;
  static async Enter(mode: EBattleMode, _reserved?: undefined, onResult?: ResultCallback, battleId = 1): Promise<void> {
    if (BattleMode.manager || BattleMode.entering || hasNavigatedAway()) return;
    logger.log(`Enter battle mode = ${EBattleMode[mode]}`);
    const entry = {};
    BattleMode.entering = entry;
    const modes = await trackRequest(import('./modes')).catch(error =>
      logger.error('The battle cannot be loaded', error),
    );
    if (BattleMode.entering !== entry) return;
    BattleMode.entering = undefined;
    if (hasNavigatedAway()) return;
    if (!modes) {
      void showTips('页面加载失败，请稍后重试');
      return;
    }
    BattleMode.curMode = mode;
    BattleMode.manager = modes.createManager(mode, battleId, onResult);
    await BattleMode.manager?.start();
  }

  /** Fetches what the battle shows while the player still looks at the opponent, after that window's pictures. */
  static async prepare(mode: EBattleMode.PVE | EBattleMode.BOSS_CHALLENGE): Promise<void> {
    try {
      await pictured();
      const { createManager } = await import('./modes');
      await createManager(mode, 1)?.prepare();
    } catch (error) {
      logger.warn('The battle was not fetched ahead', error);
    }
  }

  /** Leaves the battle and lets the idle adventure go on: what result windows and failed reports do. */
  static leave(win = false): void {
    void BattleMode.manager?.exitBattle(win);
    BattleMode.pauseAdventure(false);
  }

  /** Ends whatever is on, the tower included, without a result: the player signs out or in again. */
  static abandon(): void {
    BattleMode.entering = undefined;
    BattleMode.manager?.abandon();
    BattleMode.pauseAdventure(false);
  }

  /** While a battle is on. What it brings is granted before its replay, and a rising fight power would tell who wins. */
  static pauseAdventure(on: boolean): void {
    BattleMode.fighting = on;
    openWindow('Scene_main')?.changeEquipPause(EPAUSEREASON.FIGHT, on);
    if (on) {
      BattleMode.tellPower ??= holdPower();
      return;
    }
    BattleMode.tellPower?.();
    BattleMode.tellPower = undefined;
  }
}

supplyNeighbour('BattleMode', () => BattleMode);
