import { AdventureData } from '../../adventure/chapter/AdventureData';
import { TableHelper } from '../../core/TableHelper';
import { BattleData } from '../BattleData';
import { BattleMode } from '../BattleMode';
import { type BattleSide, bossOpponent, type KeyValue } from '../sim';
import { openLost, openWin } from '../ui/openResult';
import { BattleMgr } from './BattleMgr';

/** The next boss of the ladder. A win is claimed after the replay; a loss is not reported. */
export class BattleMgr_Boss extends BattleMgr {
  readonly title = '首领战';
  readonly background = BattleData.Instance.getBattleBgUrl(
    TableHelper.getConfig('LevelCfg', AdventureData.Instance.currentLevel)!,
  );

  protected opponent(): BattleSide {
    return bossOpponent(this.tables, BattleData.Instance.bossChallengeInfo?.curLevel ?? 0);
  }

  protected override async onReplayEnd(win: boolean): Promise<void> {
    if (!win) return openLost();
    let rewards: readonly KeyValue[] = [];
    const granted = await BattleData.Instance.reqBossChallengeReward(true, items => {
      rewards = items;
    });
    if (!this.isRunning) return;
    if (granted) await openWin(rewards);
    else BattleMode.leave();
  }
}
