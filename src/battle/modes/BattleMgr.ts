import { IS_DEVELOP } from '../../core/Define';
import { logger } from '../../core/Logger';
import type { Row_SkillCfg } from '../../data/rows/battle';
import type { Node } from '../../engine';
import { Refusal } from '../../net/Refusal';
import { showFailure } from '../../ui/feedback/failure';
import { Tip } from '../../ui/feedback/Tip';
import { showTips } from '../../ui/feedback/tips';
import { E_FUNCTION } from '../../ui/page/PageConfigs';
import { UIFramework } from '../../ui/page/UIFramework';
import { playMusic, SoundMgr } from '../../ui/sound/SoundMgr';
import { BattleData } from '../BattleData';
import { BattleHelper } from '../BattleHelper';
import { BattleMode } from '../BattleMode';
import { type BattleCard, battleSources } from '../battleSources';
import { battleTables } from '../battleTables';
import { BattlePlayer, fetchField, type LentViews } from '../replay/BattlePlayer';
import { addSide, BattleContext, type BattleOptions, type BattleSide, fight, type JsonBattle } from '../sim';
import { openLost, openWin } from '../ui/openResult';
import { Scene_Fight } from '../ui/Scene_Fight';
import { ownSide } from './ownSide';

export type ResultCallback = (win: boolean) => void;

/** Amounts by attribute id. */
export type BattleBuff = Record<number, number>;

/** The window that announces skills during a replay. */
export interface SkillNameScreen {
  showSkillName(isSelf: boolean, skill: Row_SkillCfg): void;
}

/**
 * Runs one battle: builds both sides, simulates it at once, and hands the record to the replay.
 * Each mode names its opponent and reports the outcome at its own moment.
 */
export abstract class BattleMgr {
  static UI: SkillNameScreen | undefined;

  /** Over the battle screen: a language key or the words. */
  abstract readonly title: string;
  /** The picture behind the fighters. */
  abstract readonly background: string;
  /** Known once the battle has begun. */
  sides: { self: BattleSide; target: BattleSide } | undefined;
  /** The player or robot that the battle is against. */
  protected opponentId: string | undefined;
  /** Shown in place of the name of the opponent's figure. */
  opponentName: string | undefined;
  endReplay = () => {};
  /** Ends with the replay, and when the battle is left before. */
  readonly replay = new Promise<void>(ended => {
    this.endReplay = ended;
  });
  protected readonly tables = battleTables();
  /** Goes with the record: see `hitPointsAfter`. */
  private hitPoints: readonly number[] = [];

  constructor(
    readonly battleId: number,
    private readonly resultCB?: ResultCallback,
  ) {}

  get skillNames(): SkillNameScreen | undefined {
    return BattleMgr.UI;
  }

  /** False once the battle was left: whatever still waited for a reply must do nothing more. */
  get isRunning(): boolean {
    return BattleMode.manager === this;
  }

  get enemyCards(): readonly BattleCard[] {
    return this.sides?.target.skills?.cards ?? [];
  }

  getRoot(): Node | undefined {
    return Scene_Fight.Instance?.field;
  }

  /** The other side. Throws when there is none: a `Tip` is shown to the player. */
  protected abstract opponent(): BattleSide;

  /** What the mode adds to the attributes of the player's hero. */
  getBuff(): BattleBuff | undefined {
    return undefined;
  }

  /** Rules in which the mode differs. */
  protected rules(): Partial<BattleOptions> {
    return {};
  }

  /** The replay has ended or was skipped. */
  protected onReplayEnd(win: boolean): unknown {
    return win ? openWin(BattlePlayer.replayData?.result.rewards ?? []) : openLost();
  }

  protected initBattlePlayer(): void {
    BattlePlayer.onPreStartCB = undefined;
    BattlePlayer.onEndCB = win => this.onReplayEnd(win);
  }

  /** The replay shows a hit or heal on the other side. */
  updateBossDamage(_value: number): void {}

  /** Fetches what the battle will show. */
  async prepare(): Promise<void> {
    await fetchField(this.background, [this.opponent().npcId]);
  }

  async start(): Promise<void> {
    BattleMode.pauseAdventure(true);
    let record: JsonBattle;
    try {
      record = this.simulate();
    } catch (error) {
      if (!(error instanceof Tip)) logger.error('The battle cannot begin', error);
      void showTips(error instanceof Tip ? error.message : 'txt_battle_no_opponent');
      BattleMode.leave();
      return;
    }
    this.initBattlePlayer();
    this.onComplete(record).catch(error => this.fail(error));
  }

  private simulate(): JsonBattle {
    const target = this.opponent();
    const self = { ...ownSide(this.tables), buff: this.getBuff() };
    this.sides = { self, target };
    const context = new BattleContext({
      tables: this.tables,
      selfMountId: battleSources.mountId(),
      log: IS_DEVELOP ? BattleHelper.battleLog : undefined,
      ...this.rules(),
    });
    addSide(context, self, true);
    addSide(context, target, false);
    const { record, hitPoints = [] } = fight(context, true);
    this.hitPoints = hitPoints;
    return record!;
  }

  /** The simulation is over. Modes that report before the replay do so first; what they throw ends the battle. */
  protected async onComplete(record: JsonBattle, views?: LentViews): Promise<void> {
    if (!this.isRunning) return;
    if (!record.result.win) BattleData.Instance.noteDefeat(this.opponentId ?? BattleMode.curMode!);
    this.resultCB?.(record.result.win);
    const text = JSON.stringify(record);
    logger.log(text);
    await BattlePlayer.instance.ReplayBattle(text, this.hitPoints, views);
  }

  /** Tells the player what went wrong and leaves the battle. */
  fail(error: unknown): void {
    if (!this.isRunning) return;
    if (error instanceof Refusal && error.code === 0) void showTips('txt_battle_no_reply');
    else showFailure(error);
    BattleMode.leave();
  }

  /** Closes the field and all that lies over it. The idle adventure stays paused: see `BattleMode.leave`. */
  async exitBattle(_win: boolean): Promise<void> {
    BattleMode.manager = undefined;
    BattlePlayer.instance.onDestroy();
    this.endReplay();
    SoundMgr.Instance.shieldSound = false;
    playMusic();
    await UIFramework.popGroup(E_FUNCTION.BATTLE);
  }

  /** Ends the mode for good. */
  abandon(): void {
    void this.exitBattle(false);
  }
}
