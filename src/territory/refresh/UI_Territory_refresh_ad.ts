import { App } from '../../core/App';
import { EFreeUse, HOME_MSG, SHARE_MSG } from '../../core/Enums';
import { i18nLanguage } from '../../core/language';
import { TableHelper } from '../../core/TableHelper';
import { Label, RichText, register } from '../../engine';
import { showTips } from '../../ui/feedback/tips';
import { MiddleWindow } from '../../ui/window/MiddleWindow';
import { failingWith } from '../failingWith';
import { RefreshStyle } from '../raceRules';
import { TerritoryData } from '../TerritoryData';

/** Offers a special cart for a video or a share. */
export class UI_Territory_refresh_ad extends MiddleWindow {
  static {
    register(UI_Territory_refresh_ad, 'UI_Territory_refresh_ad');
  }

  override _onLoad(): void {
    this.on(HOME_MSG.TERRITORY, this.init);
    this.on(SHARE_MSG.ON_SHARE, (funcId: number, _way: number, success: boolean) => {
      if (funcId === EFreeUse.cartRefresh && success) void this.refresh_AD();
    });
  }

  override init(): void {
    const { specialRefresh, level } = TerritoryData.Instance.base;
    this.part('num', Label).text = String(specialRefresh);
    this.part('lb_desc', RichText).text = i18nLanguage('HomeTips03', {
      0: TableHelper.getConfig('HomeLvCfg', level)?.LvMax ?? 1,
    });
    this.part('tips').active = !App.instance.isAudit;
  }

  async refresh_AD(): Promise<void> {
    const data = TerritoryData.Instance;
    if (data.base.specialRefresh <= 0) void showTips('剩余次数不足');
    else if (await this.ask(() => data.refreshRes(RefreshStyle.ad), failingWith('刷新失败'))) this.close();
  }
}
