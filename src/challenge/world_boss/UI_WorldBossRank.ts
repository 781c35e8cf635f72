import { COMMON_MSG, EWorldBossRankTab } from '../../core/Enums';
import { register, Toggle } from '../../engine';
import { item_rankTop } from '../../guild_social/rank/item_rankTop';
import { RankPager } from '../../guild_social/rank/RankPager';
import { RankGuildSelfItem, RankSelfItem } from '../../guild_social/rank/rankCells';
import { InfiniteList } from '../../ui/lists/InfiniteList';
import { PopWindow } from '../../ui/window/PopWindow';
import { UIbase } from '../../ui/window/UIbase';
import { placeOf } from './rankItems';
import { type DamageEntry, G_WorldBossData, type GuildEntry } from './WorldBossData';

/** One of the two rankings: podium, a list that loads page by page, and the player's own place. */
abstract class WorldBossRankList<Entry> extends UIbase {
  private pager: RankPager | undefined;

  protected abstract request(page: number): Promise<boolean>;
  protected abstract loaded(): { list: readonly Entry[]; total: number | undefined };
  protected abstract showTop(figure: item_rankTop, place: number, entry: Entry | undefined): void;
  protected abstract showOwn(known: boolean): void;

  /** Asks for the first page, unless that has come. */
  override async Show(): Promise<void> {
    if (this.loaded().total !== undefined) return;
    this.pager ??= new RankPager(this.part('root_list', InfiniteList), { load: page => this.load(page) });
    this.draw();
    await this.pager.start();
  }

  private async load(page: number): Promise<boolean | undefined> {
    if (!(await this.request(page)) || !this.valid) return undefined;
    this.draw();
    const { list, total = 0 } = this.loaded();
    return list.length < total;
  }

  draw(): void {
    const { list, total } = this.loaded();
    this.part('root_list', InfiniteList).setRows(list, true);
    this.part('root_empty').active = total === 0;
    for (const place of [1, 2, 3])
      this.showTop(this.part(`item_rank_top_${place}`, item_rankTop), place, list[place - 1]);
    this.showOwn(total !== undefined);
  }
}

export class WorldBossRankDamage extends WorldBossRankList<DamageEntry> {
  static {
    register(WorldBossRankDamage, 'WorldBossRankDamage');
  }

  protected request(page: number): Promise<boolean> {
    return G_WorldBossData.requestDamageRank(page);
  }

  protected loaded() {
    return { list: G_WorldBossData.getDamamgeRankList(), total: G_WorldBossData.getDamageRankTotal() };
  }

  protected showTop(figure: item_rankTop, place: number, entry: DamageEntry | undefined): void {
    figure.showWorldBossDamageRank(place, entry);
  }

  protected showOwn(known: boolean): void {
    const own = G_WorldBossData.getDamageRankSelf();
    void this.part('root_rank_self', RankSelfItem).Show(placeOf(own?.rankBase), known);
  }
}

export class WorldBossRankAnger extends WorldBossRankList<GuildEntry> {
  static {
    register(WorldBossRankAnger, 'WorldBossRankAnger');
  }

  protected request(page: number): Promise<boolean> {
    return G_WorldBossData.requestGuildRank(page);
  }

  protected loaded() {
    return { list: G_WorldBossData.getGuildRankList(), total: G_WorldBossData.getGuildRankTotal() };
  }

  protected showTop(figure: item_rankTop, place: number, entry: GuildEntry | undefined): void {
    figure.showWorldBossGuildRank(place, entry);
  }

  protected showOwn(known: boolean): void {
    const own = G_WorldBossData.getGuildRankSelf();
    const place = placeOf(own?.rankBase);
    const guildBase = place.rank ? own?.guildBase : null;
    void this.part('root_rank_guild_self', RankGuildSelfItem).Show({ ...place, guildBase }, known);
  }
}

/** By `EWorldBossRankTab`. */
export const bossRankTabs = [
  { name: 'worldBoss_rank_tab_damage', text: 'txt_worldboss_rank_tab_damage', list: 'worldBoss_rank_damage' },
  { name: 'worldBoss_rank_tab_anger', text: 'txt_worldboss_rank_tab_anger', list: 'worldBoss_rank_anger' },
];

/** Today's rankings of the players' damage and of the guilds' scores. */
export class UI_WorldBossRank extends PopWindow {
  static {
    register(UI_WorldBossRank, 'UI_WorldBossRank');
  }

  private chosen = EWorldBossRankTab.DAMAGE;

  override InitUI(): void {
    super.InitUI();
    this.on(COMMON_MSG.NEW_DAY, () => this.begin(this.chosen));
    for (const [tab, { name }] of bossRankTabs.entries()) {
      this.part(name, Toggle).turned = () => this.choose(tab);
    }
  }

  override async Show(): Promise<void> {
    await super.Show();
    this.begin(EWorldBossRankTab.DAMAGE);
  }

  private begin(tab: EWorldBossRankTab): void {
    G_WorldBossData.resetRankData();
    this.choose(tab);
  }

  private choose(chosen: EWorldBossRankTab): void {
    this.chosen = chosen;
    for (const [tab, { list }] of bossRankTabs.entries()) this.part(list).active = tab === chosen;
    void this.part(bossRankTabs[chosen]!.list, UIbase).Show();
  }
}
