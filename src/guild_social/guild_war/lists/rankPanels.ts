import { EHerosCanyonMatchGuildType as Side } from '../../../core/Enums';
import { Label, register } from '../../../engine';
import { item_role_head } from '../../../hero/heads/item_role_head';
import { UserData } from '../../../login/UserData';
import { InfiniteList } from '../../../ui/lists/InfiniteList';
import { UIbase } from '../../../ui/window/UIbase';
import { RankCell } from '../../rank/rankCells';
import { G_HerosCanyonData } from '../HerosCanyonData';
import { showMemberDetail } from '../parts';
import type { MemberRank } from '../sides';

const challengesUsed = (entry: MemberRank | undefined) =>
  String(G_HerosCanyonData.__challenge_limit__ - (entry?.challengesNum ?? 0));
const flagsOf = (side: Side) => String(G_HerosCanyonData.getBattleGuildData(side)?.totalFlagNumber ?? 0);

/** `CallBack` hears a tap while it is not chosen, with its index. */
export class HerosCanyonRankTab extends UIbase {
  static {
    register(HerosCanyonRankTab, 'HerosCanyonRankTab');
  }

  private index = 0;

  override InitUI(): void {
    this.bindTouchEnd('btn_off', () => this.CallBack(this.index));
  }

  override async Show(index = 0, chosen = false): Promise<void> {
    this.index = index;
    this.part('btn_on').active = chosen;
    this.part('btn_off').active = !chosen;
  }
}

/** A member with the flags won and the challenges used. */
export class HerosCanyonRankCell extends RankCell {
  static {
    register(HerosCanyonRankCell, 'HerosCanyonRankCell');
  }

  override UpdateContent(entry: MemberRank): void {
    super.UpdateContent(entry);
    this.part('txt_num', Label).text = challengesUsed(entry);
    this.part('item_role_head', item_role_head).CallBack = () => showMemberDetail(this, entry.guildId, entry.uid);
  }
}

/** Below the list of the player's guild: the challenges that the player has used, and the guild's flags. */
export class HerosCanyonRankSelfItem extends UIbase {
  static {
    register(HerosCanyonRankSelfItem, 'HerosCanyonRankSelfItem');
  }

  override async Show(entry?: MemberRank): Promise<void> {
    this.part('txt_num', Label).text = challengesUsed(entry);
    this.part('txt_score', Label).text = flagsOf(Side.SELF);
  }
}

function showList(panel: UIbase, side: Side): MemberRank[] {
  const entries = G_HerosCanyonData.getRankData(side);
  panel.part('root_empty').active = entries.length === 0;
  panel.part('root_list', InfiniteList).setRows(entries, true);
  return entries;
}

export class HerosCanyonRankSelf extends UIbase {
  static {
    register(HerosCanyonRankSelf, 'HerosCanyonRankSelf');
  }

  override async Show(): Promise<void> {
    const own = showList(this, Side.SELF).find(({ uid }) => uid === UserData.Instance.id);
    void this.part('heros_canyon_rank_self_item', HerosCanyonRankSelfItem).Show(own);
  }
}

export class HerosCanyonRankTarget extends UIbase {
  static {
    register(HerosCanyonRankTarget, 'HerosCanyonRankTarget');
  }

  override async Show(): Promise<void> {
    showList(this, Side.TARGET);
    this.part('txt_flags', Label).text = flagsOf(Side.TARGET);
  }
}
