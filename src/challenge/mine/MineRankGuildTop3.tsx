import { type Element, Label, register, whole } from '../../engine';
import { GuildFlag } from '../../guild_social/guild/flag/GuildFlag';
import { GuildFlagItem } from '../../guild_social/guild/flag/GuildFlagItem';
import { medalPath } from '../../guild_social/rank/rankCells';
import { colors, Text } from '../../ui/kit';
import { openUI } from '../../ui/page/opening';
import { UIbase } from '../../ui/window/UIbase';
import { G_MineData } from './MineData';

const GUILD_TAB = 2;
const width = 290;
const heights = { unfolded: 170, folded: 44 };

/** The three best guilds of the week, over a corner of the map. */
export class MineRankGuildTop3 extends UIbase {
  static {
    register(MineRankGuildTop3, 'MineRankGuildTop3');
  }

  override InitUI(): void {
    this.bindTouchEnd('btn_rank_guild', () => openUI('UI_MineRank', GUILD_TAB));
    this.bindTouchEnd('btn_arrow', () => {
      G_MineData.__showGuildTop3__ = !G_MineData.__showGuildTop3__;
      void this.Show();
    });
  }

  override async Show(): Promise<void> {
    const unfolded = G_MineData.__showGuildTop3__;
    const entries = G_MineData.getGuildRankData()?.rank ?? [];
    this.part('btn_rank_guild').height = unfolded ? heights.unfolded : heights.folded;
    this.part('sp_arrow').angle = unfolded ? 0 : 180;
    this.part('root_empty').active = unfolded && !entries.length;
    this.part('root_list').active = unfolded && entries.length > 0;
    for (const [index, row] of this.part('root_list').children.entries()) {
      const entry = entries[index];
      row.active = Boolean(entry);
      if (!entry) continue;
      void row.first(GuildFlagItem)!.Show({ configId: entry.guildBase?.banner });
      row.child('txt_name')!.get(Label)!.text = entry.guildBase?.guildName ?? '';
      row.child('txt_score')!.get(Label)!.text = String(entry.score);
    }
  }
}

export function GuildTop3(): Element {
  return (
    <node name="mine_rank_guild_top3" margins={{ left: 14 + width / 2, top: 14 }} use={MineRankGuildTop3}>
      <button name="btn_rank_guild" w={width} h={heights.unfolded} ay={1} transition="none">
        <shape color="#12343BB0" radius={14} margins={whole} />
      </button>
      <Text role="sceneSmall" color={colors.shine} text="txt_mine_tips_03" x={-14} y={-22} />
      <Text role="pill" size={22} name="root_empty" text="txt_mine_tips_04" y={-100} />
      <column name="root_list" ay={1} y={-44} active={false}>
        {[1, 2, 3].map(place => (
          <row w={width - 16} h={40} gap={2}>
            <sprite src={medalPath(place)} w={30} h={32} />
            <GuildFlag scale={0.15} />
            <Text role="pill" size={21} name="txt_name" w={10} h={30} grow align="left" />
            <Text role="pill" size={21} color={colors.shine} name="txt_score" w={76} h={30} align="right" />
          </row>
        ))}
      </column>
      <button name="btn_arrow" w={70} h={48} x={width / 2 - 32} y={-22}>
        <sprite name="sp_arrow" src="UIMainWin/UI_Mine/arrow" w={32} h={32} />
      </button>
    </node>
  );
}
