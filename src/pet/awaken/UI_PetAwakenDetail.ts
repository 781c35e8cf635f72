import { i18nLanguage } from '../../core/language';
import type { Cells } from '../../data/store/cells';
import { Label, RichText, register, Toggle } from '../../engine';
import { colors } from '../../ui/kit';
import { InfiniteCell } from '../../ui/lists/InfiniteCell';
import { InfiniteList } from '../../ui/lists/InfiniteList';
import { type LevelState, showLevel } from '../../ui/widgets/LevelRow';
import { PopWindow } from '../../ui/window/PopWindow';
import { G_PetData } from '../PetData';
import { rankGains, rankSkill, rankTitle } from './rankTexts';

type Rank = Cells<'PetAwakeCfg'>;

interface DetailRow {
  rank: number;
  state: LevelState;
  desc: string;
}

/** For each tab the height of its rows and what it says of a rank. Ranks of which it says nothing are left out. */
const tabs: { height: number; describe(petId: number, rank: Rank): string | undefined }[] = [
  { height: 118, describe: (petId, { Rank }) => rankGains(petId, Rank, colors.green).join(' ') },
  { height: 146, describe: (petId, { Skill }) => rankSkill(petId, Skill)?.Desc },
  { height: 118, describe: (_, { Passive }) => (Passive ? i18nLanguage('txt_pet_07') : undefined) },
];

/** A rank with one of the things that it gives. */
export class PetAwakenDetailCell extends InfiniteCell {
  static {
    register(PetAwakenDetailCell, 'PetAwakenDetailCell');
  }

  override UpdateContent({ rank, state, desc }: DetailRow): void {
    const reached = state === 'reached';
    showLevel(this, state);
    this.part('txt_level', Label).text = `${rank}阶`;
    this.part('txt_title', Label).text = rankTitle(rank);
    this.part('txt_actived').active = reached;
    this.part('txt_un_active').active = !reached;
    this.part('rtxt_desc', RichText).text = desc;
  }
}

/** What all ranks give, in three tabs: attributes, skills and passives. The next rank is in view. */
export class UI_PetAwakenDetail extends PopWindow {
  static {
    register(UI_PetAwakenDetail, 'UI_PetAwakenDetail');
  }

  private petId = 0;

  override InitUI(): void {
    super.InitUI();
    for (const tab of [1, 2, 3]) {
      this.part(`activity_tab_${tab}`, Toggle).turned = on => on && this.showTab(tab);
    }
  }

  /** Tabs count from 1. */
  override init(petId: number, tab = 1): void {
    this.petId = petId;
    for (const other of [1, 2, 3]) this.part(`activity_tab_${other}`, Toggle).setSilently(other === tab);
    this.showTab(tab);
  }

  private showTab(tab: number): void {
    const { petId } = this;
    const { height, describe } = tabs[tab - 1]!;
    const rows = G_PetData.getAwakeRanks(petId).flatMap((row): DetailRow[] => {
      const desc = describe(petId, row);
      const state = G_PetData.getAwakeIdActive(petId, row.Id) ? 'reached' : 'later';
      return desc ? [{ rank: row.Rank, state, desc }] : [];
    });
    const next = rows.find(({ state }) => state === 'later');
    if (next) next.state = 'next';
    const list = this.part('root_list', InfiniteList);
    list.Init({
      GetCellNumber: () => rows.length,
      GetCellSize: () => height,
      GetCellData: index => rows[index],
    });
    list.ShowRow(next ? rows.indexOf(next) : rows.length - 1);
  }
}
