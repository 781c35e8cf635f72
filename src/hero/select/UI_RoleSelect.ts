import { TableHelper } from '../../core/TableHelper';
import { Label, RichText, register } from '../../engine';
import { showTips } from '../../ui/feedback/tips';
import { InfiniteList } from '../../ui/lists/InfiniteList';
import { inRows } from '../../ui/lists/inRows';
import { openWindow } from '../../ui/neighbours';
import { IsHeroBuffActive } from '../../ui/playerRules';
import { PopWindow } from '../../ui/window/PopWindow';
import { HeroData } from '../heroes/HeroData';
import { type HeroEntry, item_iconhero_row_cell } from './item_iconhero_row_cell';

const heroes = HeroData.Instance;

/** Changes the battle hero before a fight that favours some heroes. Those come first. */
export class UI_RoleSelect extends PopWindow {
  static {
    register(UI_RoleSelect, 'UI_RoleSelect');
  }

  selectCfgId = 0;

  override InitUI(): void {
    super.InitUI();
    this.bindTouchEnd('apply', this.onclickApply);
    this.part('listview', InfiniteList).CallBack = heroId => this.OnClickHero(heroId as number);
  }

  override init(buffId = 0): void {
    this._UpdateConnect(buffId);
    this._updatelist(buffId);
  }

  private _UpdateConnect(buffId: number): void {
    const buff = buffId > 0 ? TableHelper.getConfig('HeroBuffCfg', buffId) : undefined;
    this.part('buffname', Label).text = buff?.Name ?? '本关无加成效果';
    this.part('buffdes', RichText).text = buff?.Desc ?? '';
    this.part('buffdes').active = buff !== undefined;
  }

  private _updatelist(buffId: number): void {
    const entries: HeroEntry[] = TableHelper.getAllRows('HeroCfg')
      .filter(({ config }) => heroes.isActive(config.Id))
      .map(({ config }) => ({ config, active: IsHeroBuffActive(buffId, config.Id) }))
      .sort(
        (a, b) =>
          Number(b.active) - Number(a.active) || b.config.Quality - a.config.Quality || b.config.Id - a.config.Id,
      );
    this.part('listview', InfiniteList).setRows(inRows(entries, 4));
    this.OnClickHero(heroes.nowHero.configId);
  }

  OnClickHero(heroId: number): void {
    this.selectCfgId = item_iconhero_row_cell.SelectId = heroId;
    this.part('listview', InfiniteList).Refresh();
    const fights = heroId === heroes.nowHero.configId;
    this.part('Used').active = fights;
    this.part('apply').active = !fights;
  }

  async onclickApply(): Promise<void> {
    if (this.selectCfgId !== heroes.nowHero.configId) {
      if (!(await this.ask(() => heroes.useHero(this.selectCfgId), { choice: this.selectCfgId, refused: 'quiet' })))
        return;
      void showTips('txt_season_expeditionSuc');
      await openWindow('Scene_Tower')?.ResetSelfView();
    }
    if (this.valid) this.Close();
  }
}
