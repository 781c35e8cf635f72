import { COMMON_MSG, FISH_MSG, SMALL_PREFEB } from '../../core/Enums';
import { TableHelper } from '../../core/TableHelper';
import { player } from '../../data/player';
import type { Row_FishRodCfg } from '../../data/rows/fish';
import { Label, RichText, register, Sprite } from '../../engine';
import { GameMgr } from '../../ui/GameMgr';
import { fillCells } from '../../ui/items/cells';
import { showAffordable } from '../../ui/items/showAffordable';
import { showCornerHint } from '../../ui/redpoint/showRedPoint';
import { Effect_Enum, playSound } from '../../ui/sound/SoundMgr';
import { FishData } from '../FishData';
import { FishPopup, showCost } from '../FishPopup';
import { E_FISH_UPGRADE_TYPE } from '../fishRules';
import { item_fish_rod } from './item_fish_rod';

const lists = [
  ['dropList_1', 'drop_fish'],
  ['dropList_2', 'drop_sundries'],
] as const;

const total = (row: Row_FishRodCfg) => row.weightFish + row.weightSundries;

/** The rod with its odds now and at the next level. */
export class UI_Fish_Rod extends FishPopup {
  static {
    register(UI_Fish_Rod, 'UI_Fish_Rod');
  }

  override _onLoad(): void {
    this.on(FISH_MSG.CHANGE, this.init);
    this.on(COMMON_MSG.RES_CHANGE, this.showRes);
    this.bindTouchEnd('Btn_rod', this.confirm);
  }

  override async init(): Promise<void> {
    const data = FishData.Instance;
    const row = data.rodRow;
    if (!row) return;
    const next = TableHelper.getTableRow('FishRodCfg', data.rodLevel + 1);
    this.part('rodIcon', Sprite).path = data.getRodIconUrl(row.config);
    this.part('title', Label).text = row.config.Name;
    this.part('level', Label).text = `${data.rodLevel}级`;
    this.part('desc', RichText).text = row.config.Desc;
    this.part('btns').active = this.part('nextHead').active = next !== undefined;
    this.part('maxNode').active = !next;
    for (const name of ['resIcon', 'costIcon'])
      this.part(name, Sprite).path = TableHelper.getConfig('ItemCfg', data.rodRes)?.Icon ?? '';
    this.showRes();
    await Promise.all(
      lists.map(([list, drops]) =>
        fillCells(this.part(list), SMALL_PREFEB.item_fish_rod, item_fish_rod, row[drops], (cell, odds) => {
          const partner = next && (next[drops].find(({ key }) => key === odds.key) ?? { key: odds.key, val: 0 });
          cell.init(odds, total(row), partner, next && total(next));
        }),
      ),
    );
  }

  private showRes(): void {
    const data = FishData.Instance;
    const owned = player.ownNum(data.rodRes);
    this.part('resnum', Label).text = String(owned);
    showCost(this.part('costnum', Label), data.rodRow?.config.Cost ?? 0, owned);
    showCornerHint(this.part('Btn_rod'), data.canRaiseRod);
    showAffordable(this.part('Btn_rod'), data.rodRes, data.rodRow?.config.Cost ?? 0);
  }

  private async confirm(): Promise<void> {
    const data = FishData.Instance;
    if (!data.canRaiseRod) {
      GameMgr.Instance.showPropsGetWays(data.rodRes, data.rodRow?.config.Cost);
      return;
    }
    if (!(await this.ask(() => data.fish_levelUp(E_FISH_UPGRADE_TYPE.ROD), { refused: 'quiet' }))) return;
    playSound(Effect_Enum.levelup);
    const rows = lists.flatMap(([list]) => this.part(list).children);
    for (const [i, row] of rows.entries()) row.get(item_fish_rod)!.playEffect(i);
  }
}
