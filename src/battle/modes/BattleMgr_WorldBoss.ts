import { openWindow } from '../../ui/neighbours';
import { battleSources } from '../battleSources';
import { type BattleOptions, type BattleSide, E_FUNC_RESULT_TYPE, type JsonBattle } from '../sim';
import { openResult } from '../ui/openResult';
import { BattleMgr } from './BattleMgr';

/** What the hits of all actions took from the opponent. Results at the start of the battle or a round do not count. */
function damageDone({ rounds, context }: JsonBattle): number {
  return rounds
    .flatMap(round => round.actions)
    .flatMap(action => action.results)
    .filter(({ type, target }) => type === E_FUNC_RESULT_TYPE.HURT && target === context.targetActor.instanceId)
    .reduce((sum, { value = 0 }) => sum - Math.min(value, 0), 0);
}

/** The world boss never falls. What counts is the damage, which is reported after the replay. */
export class BattleMgr_WorldBoss extends BattleMgr {
  readonly title = 'UI_Title_WorldBoss';
  readonly background = 'BattleBG/scene_temple';
  /** The damage that the replay has shown so far. */
  curBossDamage = 0;
  private readonly boss = battleSources.worldBoss.boss();
  private answer: Promise<object> | undefined;

  protected opponent(): BattleSide {
    if (!this.boss) throw new Error('There is no world boss');
    const { npcId, attributePack, isGuild, name, mountId, pet, cards = [] } = this.boss;
    this.opponentName = name;
    const side = { npcId, attributes: attributePack };
    if (isGuild) return { ...side, mountId };
    return { ...side, pet, skills: { cards: cards.map(({ configId, level }) => ({ key: configId, val: level })) } };
  }

  protected override rules(): Partial<BattleOptions> {
    return { targetNeverFalls: true, targetUsesMappedAttack: this.boss?.isGuild };
  }

  protected override onComplete(record: JsonBattle): Promise<void> {
    this.answer = battleSources.worldBoss.report(damageDone(record), this.battleId, this.replay);
    // A failure is shown when the replay is over.
    this.answer.catch(() => {});
    return super.onComplete(record);
  }

  override updateBossDamage(value: number): void {
    this.curBossDamage -= Math.min(value, 0);
    openWindow('UI_Battle')?.onBossDamageUpdate();
  }

  protected override async onReplayEnd(): Promise<void> {
    const result = await this.answer!;
    if (this.isRunning) await openResult('UI_WinWorldBoss', 'init', result);
  }
}
