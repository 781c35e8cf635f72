import { Refusal } from '../../net/Refusal';
import { request } from '../../net/request';
import { CMD, serverproto } from '../../net/schema';
import { WS } from '../../net/WS';
import { AdventureData } from './AdventureData';

/** The requests of chapter battles and chapter rewards. The new progress arrives in a notice before each reply. */
export class AdventureCtrl {
  static readonly instance = new AdventureCtrl();

  /** Reports that the battle for the current level begins. Any reply will do; rejects when none comes. */
  async sendStartBattle(): Promise<void> {
    const message = new serverproto.CSRiskBatStartReq({ levelId: AdventureData.Instance.currentLevel });
    if (!(await WS.sendMsg(CMD.CS_RISK_BAT_START_REQ, message, CMD.SC_RISK_BAT_START_ACK, () => {}))) {
      throw new Refusal(0);
    }
  }

  /** Reports that the battle was won, and returns its rewards. Rejects when the server refuses or no reply comes. */
  async sendLevelPass(): Promise<serverproto.KeyValueType[]> {
    return (await request('RISK_BAT_LEVEL_REW', { levelId: AdventureData.Instance.currentLevel })).itemList;
  }

  /** Reports that a battle was lost, so that the second-charge offer may open. Rejects like `sendLevelPass`. */
  async sendLevelFail(): Promise<void> {
    await request('ACTIVITIES_SECOND_CHARGE_OPEN');
  }

  /** Claims the chapter reward that a level carries. Rejects when the server refuses or no reply comes. */
  sendGetChapterReward(levelId: number): Promise<serverproto.SCRiskBatChaptRewAck> {
    return request('RISK_BAT_CHAPT_REW', { levelId });
  }
}
