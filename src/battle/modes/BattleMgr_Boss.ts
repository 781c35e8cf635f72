import { AdventureData } from '../../adventure/chapter/AdventureData';
import { TableHelper } from '../../core/TableHelper';
import { BattleData } from '../BattleData';
import { BattleMode } from '../BattleMode';
import { type BattleSide, bossOpponent, type JsonBattle, type KeyValue } from '../sim';
import { openLost, openWin } from '../ui/openResult';
import { BattleMgr } from './BattleMgr';

/** The next boss of the ladder. A win is claimed after the replay; a loss is not reported. */
export class BattleMgr_Boss extends BattleMgr {
  readonly title = '首领战';
  readonly background = BattleData.Instance.getBattleBgUrl(
    TableHelper.getConfig('LevelCfg', AdventureData.Instance.currentLevel)!,
  );

  private claim: Promise<boolean> | undefined;
  private rewards: readonly KeyValue[] = [];

  protected opponent(): BattleSide {
    return bossOpponent(this.tables, BattleData.Instance.bossChallengeInfo?.curLevel ?? 0);
  }

  protected override onComplete(record: JsonBattle): Promise<void> {
    if (record.result.win) {
      const take = (items: readonly KeyValue[]) => {
        this.rewards = items;
      };
      this.claim = BattleData.Instance.reqBossChallengeReward(true, take, this.replay);
    }
    return super.onComplete(record);
  }

  protected override async onReplayEnd(win: boolean): Promise<void> {
    if (!win) return openLost();
    const granted = await this.claim;
    if (!this.isRunning) return;
    if (granted) await openWin(this.rewards);
    else BattleMode.leave();
  }
}
