import { BASE_ATTR, EConfirmType } from '../../core/Enums';
import { i18nLanguage } from '../../core/language';
import { serverproto } from '../../net/schema';
import { Tip } from '../../ui/feedback/Tip';
import { openUI } from '../../ui/page/opening';
import { BattleMode } from '../BattleMode';
import { battleSources, type Rival } from '../battleSources';
import { type BattleSide, type JsonBattle, playerOpponent, robotOpponent } from '../sim';
import { openLost, openResult, openWin } from '../ui/openResult';
import { type BattleBuff, BattleMgr } from './BattleMgr';

/** A battle against another player or a robot that stands in for one. */
abstract class RivalBattle extends BattleMgr {
  protected abstract rival(): Rival | undefined;

  protected opponent(): BattleSide {
    const rival = this.rival();
    if (!rival) throw new Error('No opponent was chosen');
    this.opponentName = rival.name;
    this.opponentId = String('robotId' in rival ? rival.robotId : rival.snapshot.uid);
    if ('robotId' in rival) return robotOpponent(this.tables, rival.robotId, rival.npcId);
    return playerOpponent(this.tables, rival.snapshot, rival.mountId, rival.heroId);
  }
}

/** Reports while the replay begins. The result window waits for the answer, however soon the replay is skipped. */
abstract class ReportedBattle<Answer> extends RivalBattle {
  private answer: Promise<Answer> | undefined;

  protected abstract report(result: JsonBattle['result']): Promise<Answer>;
  protected abstract showAnswer(win: boolean, answer: Answer): Promise<void>;

  protected override onComplete(record: JsonBattle): Promise<void> {
    this.answer = this.report(record.result);
    // A failure is shown when the replay is over.
    this.answer.catch(() => {});
    return super.onComplete(record);
  }

  protected override async onReplayEnd(win: boolean): Promise<void> {
    const answer = await this.answer!;
    if (this.isRunning) await this.showAnswer(win, answer);
  }
}

/** The arena of the server. Its windows report the outcome after the replay. */
export class BattleMgr_ARENA extends RivalBattle {
  readonly title = '竞技场';
  readonly background = 'BattleBG/bg_arena';

  protected rival(): Rival | undefined {
    return battleSources.arena.rival();
  }
}

export class BattleMgr_Mine extends ReportedBattle<Parameters<typeof openWin>[0]> {
  readonly title = 'UI_Title_Mine';
  readonly background = 'BattleBG/scene_mine';

  protected rival(): Rival | undefined {
    const rival = battleSources.mine.rival();
    if (rival && 'robotId' in rival && !this.tables.row('RobotCfg', rival.robotId)?.RobotAvatar) {
      throw new Tip(`[BattleMgr_Mine] - Robot Npc Id error: robotId = ${rival.robotId}`);
    }
    return rival;
  }

  protected report({ win }: JsonBattle['result']) {
    return battleSources.mine.report(win);
  }

  protected showAnswer(win: boolean, rewards: Parameters<typeof openWin>[0]): Promise<void> {
    return win ? openWin(rewards) : openLost();
  }
}

/** The guild war: defenders keep their wounds from battle to battle. */
export class BattleMgr_HerosCanyon extends ReportedBattle<{ errorCode: number }> {
  readonly title = 'UI_Title_HerosCanyon';
  readonly background = 'BattleBG/scene_swamp';

  protected rival(): Rival | undefined {
    const rival = battleSources.canyon.rival();
    if (!rival) return undefined;
    const battleAttrList = [
      ...rival.snapshot.battleAttrList.filter(({ key }) => key !== BASE_ATTR.hp),
      { key: BASE_ATTR.hp, value: rival.hp },
    ];
    return { ...rival, snapshot: { ...rival.snapshot, battleAttrList } };
  }

  /** Of two buffs for one attribute the later counts. */
  override getBuff(): BattleBuff {
    return Object.fromEntries(battleSources.canyon.getBattleBuff().map(({ type, value }) => [type, value]));
  }

  protected report({ win, resultHp }: JsonBattle['result']) {
    return battleSources.canyon.report(win, resultHp.target);
  }

  protected async showAnswer(win: boolean, answer: { errorCode: number }): Promise<void> {
    const { errorCode } = answer;
    if (!errorCode)
      return win ? openResult('UI_WinHerosCanyon', 'init', answer) : openResult('UI_LostHerosCanyon', answer);
    const tooLate = errorCode === serverproto.ErrorCode.ERROR_FAIL && battleSources.canyon.isAllDead();
    const text = i18nLanguage(tooLate ? 'txt_heros_canyon_44' : `ErrorCode_${errorCode}`);
    const dialog = await openUI('UI_ConfirmDialog', EConfirmType.confirm, text);
    const leave = () => this.isRunning && BattleMode.leave(true);
    if (dialog) dialog.CallBack = leave;
    else leave();
  }
}

export class BattleMgr_CrossPvpArena extends ReportedBattle<object> {
  readonly title = 'txt_pvp_arena_08';
  readonly background = 'BattleBG/bg_arena';

  protected rival(): Rival | undefined {
    return battleSources.crossArena.rival();
  }

  protected report({ win }: JsonBattle['result']) {
    return battleSources.crossArena.report(win);
  }

  protected showAnswer(win: boolean, answer: object): Promise<void> {
    return win ? openResult('UI_WinPvpArena', 'init', answer) : openLost();
  }
}
