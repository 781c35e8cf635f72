import { showChance } from '../../battle/ui/showChance';
import { EMineChallengeType, MINE_MSG } from '../../core/Enums';
import { i18nLanguage } from '../../core/language';
import { TimeMgr } from '../../core/TimeMgr';
import { Label, register } from '../../engine';
import { showHead } from '../../guild_social/rank/rankCells';
import { item_role_head } from '../../hero/heads/item_role_head';
import type { serverproto } from '../../net/schema';
import { showTips } from '../../ui/feedback/tips';
import { showReady } from '../../ui/kit';
import { InfiniteCell } from '../../ui/lists/InfiniteCell';
import { InfiniteList } from '../../ui/lists/InfiniteList';
import { PopWindow } from '../../ui/window/PopWindow';
import { G_MineData } from './MineData';
import { agoText } from './mineTexts';

/** One challenger. `CallBack` hears the kind of the answering challenge and the challenger's uid. */
export class MineChallengeLogCell extends InfiniteCell {
  static {
    register(MineChallengeLogCell, 'MineChallengeLogCell');
  }

  private m_data: serverproto.BattleStormLog | undefined;

  override InitUI(): void {
    this.bindTouchEnd('btn_avenge', () => this.answer(EMineChallengeType.AVENGE));
    this.bindTouchEnd('btn_beatback', () => this.answer(EMineChallengeType.BEATBACK));
  }

  override UpdateContent(entry: serverproto.BattleStormLog): void {
    const { state: challengerWon, targetInfo, recordTime } = entry;
    this.m_data = entry;
    if (targetInfo) showHead(this.part('item_role_head', item_role_head), targetInfo);
    this.part('txt_name', Label).text = targetInfo?.nickName ?? '';
    this.part('txt_desc', Label).text = i18nLanguage(challengerWon ? 'txt_mine_tips_26' : 'txt_mine_tips_27');
    this.part('txt_time', Label).text = agoText((TimeMgr.Instance.serverTime - Number(recordTime)) / 1000);
    const uid = String(targetInfo?.uid);
    this.part('btn_avenge').active = challengerWon;
    this.part('btn_beatback').active = !challengerWon;
    const possible = G_MineData.paysToday() && G_MineData.isWithinReach(uid);
    showChance(this.part('btn_avenge'), uid);
    for (const name of ['btn_avenge', 'btn_beatback']) showReady(this.part(name), possible, uid);
  }

  private answer(type: EMineChallengeType): void {
    const uid = this.m_data?.targetInfo?.uid;
    if (Number(uid)) this.CallBack(type, String(uid));
    else void showTips('No Target');
  }
}

/** The log of challenges by other players. Opening it clears its red point. */
export class UI_MineChallengeLog extends PopWindow {
  static {
    register(UI_MineChallengeLog, 'UI_MineChallengeLog');
  }

  override _onLoad(): void {
    this.on(MINE_MSG.EVENT, (kind: MINE_MSG) => {
      if (this.isClose || kind !== MINE_MSG.MINE_CHALLENGE_LOG_UPDATE) return;
      G_MineData.clearOthersChallengeData();
      this.fill();
    });
    // A challenger's protection ends, and positions are taken and left.
    this.schedule(() => this.fill(), 1);
    this.part('root_list', InfiniteList).CallBack = (type: EMineChallengeType, uid: string) =>
      this.ask(() => G_MineData.confirmChallenge(type, undefined, uid));
  }

  override init(): void {
    G_MineData.clearOthersChallengeData();
    this.fill();
    void G_MineData.requestLogData();
  }

  private fill(): void {
    const entries = G_MineData.getChallengeLogList();
    this.part('root_list', InfiniteList).setRows(entries, ({ recordTime }) => Number(recordTime));
    this.part('root_empty').active = entries.length === 0;
  }
}
