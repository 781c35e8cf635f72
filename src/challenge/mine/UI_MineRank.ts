import { COMMON_MSG, DATA_CHANGE } from '../../core/Enums';
import { i18nLanguage } from '../../core/language';
import { TableHelper } from '../../core/TableHelper';
import { TimeMgr } from '../../core/TimeMgr';
import { Label, register, Toggle } from '../../engine';
import { RankSelfItem } from '../../guild_social/rank/rankCells';
import { InfiniteList } from '../../ui/lists/InfiniteList';
import { CountdownText } from '../../ui/widgets/Countdown';
import { PopWindow } from '../../ui/window/PopWindow';
import { UIbase } from '../../ui/window/UIbase';
import { G_MineData } from './MineData';

/** A ranking with the time to its settlement. It is read again each time that it is shown. */
abstract class MineRankList extends UIbase {
  protected abstract request(): Promise<boolean>;
  protected abstract entries(): readonly object[] | undefined;
  protected abstract secondsLeft(): number;

  override InitUI(): void {
    this.on(COMMON_MSG.DATA_CHANGE, (kind: DATA_CHANGE) => {
      // The time comes with the positions of the map.
      if (kind === DATA_CHANGE.MINE_DATA) this.showDeadline();
      if (kind === DATA_CHANGE.RANKDATA_UPDATE && this.node.activeInHierarchy && this.entries()) this.showEntries();
    });
  }

  override async Show(): Promise<void> {
    this.showDeadline();
    this.part('root_list', InfiniteList).getScrollView()?.scrollToTop();
    const read = await this.request();
    if (!read && this.valid) this.showEntries();
  }

  private showEntries(): void {
    const entries = this.entries() ?? [];
    this.part('root_empty').active = entries.length === 0;
    this.part('root_list', InfiniteList).setRows(entries, true);
  }

  private showDeadline(): void {
    this.part('rtxt_time', CountdownText).until(TimeMgr.Instance.serverTime + this.secondsLeft() * 1000);
  }
}

export class MineRankUser extends MineRankList {
  static {
    register(MineRankUser, 'MineRankUser');
  }

  protected request = () => G_MineData.requestUserRankData();
  protected entries = () => G_MineData.getUserRankData()?.rank;
  protected secondsLeft = () => G_MineData.getRankUserResultTime();
}

export class MineRankGuild extends MineRankList {
  static {
    register(MineRankGuild, 'MineRankGuild');
  }

  protected request = () => G_MineData.requestGuildRankData();
  protected entries = () => G_MineData.getGuildRankData()?.rank;
  protected secondsLeft = () => G_MineData.getRankGuildResultTime();
}

/** The rewards of the players' places (tab 1) or of the guilds' (tab 3). */
export class MineRankReward extends UIbase {
  static {
    register(MineRankReward, 'MineRankReward');
  }

  override async Show(tab: number): Promise<void> {
    const rows = TableHelper.getAllRows(tab === 1 ? 'MineRankCfg' : 'MineGuildRankCfg');
    this.part('root_list', InfiniteList).setRows(rows);
    // The player's own place is below.
    await (tab === 1 ? G_MineData.requestUserRankData() : G_MineData.requestGuildRankData());
  }
}

export const rankTabs = [
  { text: 'txt_mine_tips_19', list: 'mine_rank_user', ownRow: 'mine_rank_user_self', ofGuilds: false },
  { text: 'txt_mine_tips_20', list: 'mine_rank_reward', ownRow: 'mine_rank_user_self', ofGuilds: false },
  { text: 'txt_mine_tips_21', list: 'mine_rank_guild', ownRow: 'mine_rank_guild_self', ofGuilds: true },
  { text: 'txt_mine_tips_22', list: 'mine_rank_reward', ownRow: 'mine_rank_user_self', ofGuilds: true },
];

/** The daily ranking of players and the weekly one of guilds, each with its rewards. */
export class UI_MineRank extends PopWindow {
  static {
    register(UI_MineRank, 'UI_MineRank');
  }

  private m_tab: number | undefined;

  override InitUI(): void {
    super.InitUI();
    for (const tab of rankTabs.keys()) {
      this.part(`tab_${tab}`, Toggle).turned = () => this.switchTo(tab);
    }
    this.onChangeOf(DATA_CHANGE.RANKDATA_UPDATE, () => this.showOwnRow());
    this.on(COMMON_MSG.NEW_DAY, () => {
      void G_MineData.requestBattleStormPlayInfo();
      void this.Show(this.m_tab);
    });
  }

  override async Show(tab = 0): Promise<void> {
    await super.Show(tab);
    this.m_tab = undefined;
    this.switchTo(tab);
  }

  private switchTo(tab: number): void {
    if (tab === this.m_tab) return;
    this.m_tab = tab;
    const chosen = rankTabs[tab]!;
    this.part(`tab_${tab}`, Toggle).setSilently(true);
    this.part('txt_title', Label).text = i18nLanguage(chosen.text);
    for (const { list, ownRow } of rankTabs) {
      this.part(list).active = list === chosen.list;
      this.part(ownRow).active = ownRow === chosen.ownRow;
    }
    void this.part(chosen.list, UIbase).Show(tab);
    this.showOwnRow();
  }

  private showOwnRow(): void {
    const { ownRow, ofGuilds } = rankTabs[this.m_tab ?? 0]!;
    const ranking = ofGuilds ? G_MineData.getGuildRankData() : G_MineData.getUserRankData();
    void this.part(ownRow, RankSelfItem).Show(ranking?.self, Boolean(ranking));
  }
}
