import { request } from '../../net/request';
import { CMD, serverproto } from '../../net/schema';
import { WS } from '../../net/WS';
import { showFailure } from '../../ui/feedback/failure';
import { AdventureData } from './AdventureData';

/** The requests of chapter battles and chapter rewards. The new progress arrives in a notice before each reply. */
export class AdventureCtrl {
  static readonly instance = new AdventureCtrl();

  /** Tells that the battle for the current level begins. A failure shows its tip and gives false; it never hangs. */
  async sendStartBattle(done?: (accepted: boolean) => void): Promise<boolean> {
    const message = new serverproto.CSRiskBatStartReq({ levelId: AdventureData.Instance.currentLevel });
    const reply = await request(CMD.CS_RISK_BAT_START_REQ, message, CMD.SC_RISK_BAT_START_ACK).catch(failed);
    done?.(reply !== undefined);
    return reply !== undefined;
  }

  /** Tells that it was won and gives its rewards. A failure shows its tip and gives nothing. */
  async sendLevelPass(
    done?: (rewards: serverproto.KeyValueType[] | undefined) => void,
  ): Promise<serverproto.KeyValueType[] | undefined> {
    const message = new serverproto.CSRiskBatLevelRewReq({ levelId: AdventureData.Instance.currentLevel });
    const reply = await request(CMD.CS_RISK_BAT_LEVEL_REW_REQ, message, CMD.SC_RISK_BAT_LEVEL_REW_ACK).catch(failed);
    done?.(reply?.itemList);
    return reply?.itemList;
  }

  /** Tells that a battle was lost, so that the second-charge offer may open. Ends with or without a reply. */
  async sendLevelFail(): Promise<void> {
    const message = new serverproto.CSActivitiesSecondChargeOpenReq();
    const { CS_ACTIVITIES_SECOND_CHARGE_OPEN_REQ, SC_ACTIVITIES_SECOND_CHARGE_OPEN_ACK } = CMD;
    await WS.sendMsg(CS_ACTIVITIES_SECOND_CHARGE_OPEN_REQ, message, SC_ACTIVITIES_SECOND_CHARGE_OPEN_ACK, () => {});
  }

  /** Claims the chapter reward that a level carries. Rejects when the server refuses or no reply comes. */
  sendGetChapterReward(levelId: number): Promise<serverproto.SCRiskBatChaptRewAck> {
    const message = new serverproto.CSRiskBatChaptRewReq({ levelId });
    return request(CMD.CS_RISK_BAT_CHAPT_REW_REQ, message, CMD.SC_RISK_BAT_CHAPT_REW_ACK);
  }
}

function failed(reason: unknown): undefined {
  showFailure(reason);
  return undefined;
}
