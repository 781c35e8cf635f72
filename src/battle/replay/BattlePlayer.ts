import { BATTLE_REPLAY_MSG } from '../../core/Enums';
import { EventMgr } from '../../core/EventMgr';
import { logger } from '../../core/Logger';
import { assets, Clips, game, prefabs } from '../../engine';
import { pictured } from '../../engine/assets/Atlas';
import { fetchFigures } from '../../hero/figure';
import { openUI } from '../../ui/page/opening';
import { UIFramework } from '../../ui/page/UIFramework';
import { BattleData } from '../BattleData';
import { BattleMode, EBattleMode } from '../BattleMode';
import { battleSources } from '../battleSources';
import { battleTables } from '../battleTables';
import { BattleContext, type JsonBattle, type LogicActorBase, recordedResults } from '../sim';
import { ActorView, viewOf } from '../view/ActorView';
import { preloadEffects } from '../view/effects';
import startBanner from './battle_start.prefab';
import { execFuncResults, FuncResultFactory } from './funcResults';
import { PlayActionFactory, processCombo } from './PlayActionFactory';
import { Replay } from './Replay';

/** Figures that stand on the field before the battle and stay after it. */
export type LentViews = Record<'selfView' | 'targetView' | 'selfPetView' | 'targetPetView', ActorView | undefined>;

/** Milliseconds that the screen waits for scenery and fighters. Later ones come while the battle plays. */
const longestWait = 8000;

/** Milliseconds from the wish to skip to the end of the replay. */
const breakDelay = 10;

/** Fetches what the field shows. */
export async function fetchField(scenery: string, npcIds: readonly number[]): Promise<void> {
  const pages = ['Scene_Fight', 'UI_Battle'].map(name => prefabs.load(name));
  await Promise.all([...pages, assets.fetchImages([scenery]), fetchFigures(npcIds)]);
}

/** Shows a recorded battle, round by round. The fighters stay as it left them until the battle is left. */
export class BattlePlayer {
  static readonly instance = new BattlePlayer();

  /** The record that plays or was played last. */
  static replayData: JsonBattle | undefined;
  /**
   * Called once with the win flag, when the replay has ended or was skipped; not when the battle is left before.
   * If it fails, the player is told and leaves the battle.
   */
  static onEndCB: ((win: boolean) => unknown) | undefined;
  /** Waited for before the start banner. */
  static onPreStartCB: (() => Promise<void>) | undefined;

  private replay: Replay | undefined;

  get isPlaying(): boolean {
    return this.replay?.over === false;
  }

  /** The actors on the field. */
  get context(): BattleContext | undefined {
    return this.replay?.context;
  }

  /**
   * Ends when the replay has.
   * @param hitPoints as the simulation returned them beside the record
   */
  async ReplayBattle(record: string, hitPoints: readonly number[], views?: LentViews): Promise<void> {
    BattleData.Instance.recallSpeed();
    const replay = this.InitReplay(JSON.parse(record) as JsonBattle, hitPoints);
    try {
      if (BattleMode.curMode !== EBattleMode.TOWER) await this.openPages(replay);
      if (!replay.over) await this.placeActors(replay, views);
      if (replay.over) return;
      EventMgr.Instance.GameEvent.Register(BATTLE_REPLAY_MSG.BATTLE_SKIP, this.Skip, this);
      await this.playStart(replay);
      if (!replay.over) await this.playRounds(replay);
      // Nobody should miss who fell, however fast the battle was.
      await replay.race(Promise.all(replay.context.actors.map(actor => viewOf(actor)?.fall)));
    } catch (error) {
      // The battle is decided, and may be paid for: the player gets the result, whatever could not be shown.
      logger.error('The replay broke off', error);
      this.showOutcome(replay);
    }
    this.finish(replay);
  }

  /** Jumps to the outcome. */
  Skip(): void {
    const { replay } = this;
    if (!replay) return;
    game.after(breakDelay, () => {
      this.showOutcome(replay);
      this.finish(replay);
    });
  }

  /** For code that opens a result window: the same as a skip, and nothing once the replay is over. */
  Exit(): void {
    this.Skip();
  }

  /** The battle is left: a replay that still runs stops without its end callback, and the fighters go. */
  onDestroy(): void {
    const { replay } = this;
    this.replay = undefined;
    if (!replay) return;
    if (!replay.over) {
      replay.stop();
      this.EndReplay();
    }
    replay.context.destroy();
  }

  private InitReplay(record: JsonBattle, hitPoints: readonly number[]): Replay {
    this.onDestroy();
    BattlePlayer.replayData = record;
    const context = BattleContext.open({
      tables: battleTables(),
      selfMountId: battleSources.mountId(),
      targetNeverFalls: BattleMode.curMode === EBattleMode.WORLD_BOSS,
    });
    context.FromJson(record.context);
    preloadEffects(new Set(record.rounds.flatMap(({ actions }) => actions.flatMap(({ skillId }) => skillId ?? []))));
    this.replay = new Replay(record, context, hitPoints);
    return this.replay;
  }

  private async openPages(replay: Replay): Promise<void> {
    const scenery = BattleMode.manager?.background ?? '';
    const fetched = fetchField(
      scenery,
      replay.context.actors.map(({ id }) => id),
    ).catch(error => logger.warn('The battle was not fetched ahead', error));
    await UIFramework.stayUntil('Scene_Fight', replay.race(Promise.race([fetched, game.wait(longestWait)])));
    if (replay.over) return;
    let field = await openUI('Scene_Fight');
    // A window that came while the field was loading keeps it hidden, and the battle would be fought unseen.
    if (field && !field.node.active && !replay.over) field = await openUI('Scene_Fight');
    if (replay.over) return;
    if (!field) throw new Error('The battle field cannot be opened');
    await field.setBG(scenery);
    if (!replay.over) await openUI('UI_Battle');
  }

  private async placeActors(replay: Replay, views?: LentViews): Promise<void> {
    const { context } = replay;
    const speed = BattleData.Instance.battleSpeed;
    const place = async (actor: LogicActorBase | null, lent: ActorView | undefined) => {
      if (!actor) return;
      if (lent) return actor.setView(lent, speed);
      await actor.createView(async npcId => {
        const view = new ActorView(actor);
        await view.GenActor(npcId);
        return view;
      }, speed);
      if (this.replay !== replay) actor.destroy();
    };
    await Promise.all([
      place(context.self, views?.selfView),
      place(context.target, views?.targetView),
      place(context.selfPet, views?.selfPetView),
      place(context.targetPet, views?.targetPetView),
    ]);
  }

  private async playStart(replay: Replay): Promise<void> {
    // Nobody sees it yet, but its pictures come with the others.
    const banner = BattleMode.root?.addChild(startBanner.create());
    try {
      await replay.race(pictured(2000));
      await replay.race(BattlePlayer.onPreStartCB?.());
      if (!replay.over) await replay.race(banner?.get(Clips)?.playOnce('clash'));
    } finally {
      if (replay.over) banner?.destroy();
      else
        void banner
          ?.get(Clips)
          ?.playOnce('leave')
          .then(() => banner.destroy());
    }
  }

  private async playRounds(replay: Replay): Promise<void> {
    EventMgr.Instance.GameEvent.Dispatch(BATTLE_REPLAY_MSG.BATTLE_START);
    await execFuncResults(replay, replay.record.onStartResults);
    await replay.after(0.3);
    for (const [index, round] of replay.record.rounds.entries()) {
      // After a skip the counter still runs to the last round, unless the battle was left.
      if (this.replay !== replay) return;
      EventMgr.Instance.GameEvent.Dispatch(BATTLE_REPLAY_MSG.ROUND_START, index + 1);
      const steps = round.actions.flatMap(action => PlayActionFactory.genAction(replay, action) ?? []);
      processCombo(steps);
      const playSteps = async () => {
        for (const step of steps) if (!replay.over) await step.exec();
      };
      // What happens at the start of a round plays alongside its first actions.
      await Promise.all([execFuncResults(replay, round.startFuncResults), playSteps()]);
      EventMgr.Instance.GameEvent.Dispatch(BATTLE_REPLAY_MSG.ROUND_END);
    }
  }

  /** Puts bars, buffs and figures as the whole battle leaves them. */
  private showOutcome(replay: Replay): void {
    if (replay.over) return;
    for (const entry of recordedResults(replay.record)) FuncResultFactory.fromJson(replay, entry)?.apply();
    for (const actor of replay.context.actors) viewOf(actor)?.showOutcome();
  }

  private finish(replay: Replay): void {
    if (replay.over) return;
    replay.stop();
    BattleMode.fighting = false;
    const { manager } = BattleMode;
    manager?.endReplay();
    const tellEnd = async () => BattlePlayer.onEndCB?.(replay.record.result.win);
    tellEnd().catch(error => manager?.fail(error));
    EventMgr.Instance.GameEvent.Dispatch(BATTLE_REPLAY_MSG.BATTLE_END);
    this.EndReplay();
  }

  private EndReplay(): void {
    EventMgr.Instance.GameEvent.UnRegisterAll(this);
    EventMgr.Instance.GameEvent.Dispatch(BATTLE_REPLAY_MSG.REPLAY_END);
  }
}
