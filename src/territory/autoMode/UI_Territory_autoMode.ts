import { App } from '../../core/App';
import { EConfirmType, ERechargeMonthId, SMALL_PREFEB } from '../../core/Enums';
import { i18nLanguage } from '../../core/language';
import { Label, register } from '../../engine';
import { showTips } from '../../ui/feedback/tips';
import { fillCells } from '../../ui/items/cells';
import { showReady } from '../../ui/kit';
import { openUI } from '../../ui/page/opening';
import { showRedPoint } from '../../ui/redpoint/showRedPoint';
import { TerritoryData } from '../TerritoryData';
import { CardWindow, daysText } from './CardWindow';
import { item_territory_autoRow } from './item_territory_autoRow';

/** What the foreman is to gather, the time left, and the switch. */
export class UI_Territory_autoMode extends CardWindow {
  static {
    register(UI_Territory_autoMode, 'UI_Territory_autoMode');
  }

  override _onLoad(): void {
    TerritoryData.Instance.getAutoModeCache();
    // The first rows' lists open upwards, over the ribbon.
    this.part('root').addChild(this.part('listRoot'));
    this.schedule(() => this.showBtn(), 1);
  }

  override async init(): Promise<void> {
    this.showBtn();
    const items = () => [...TerritoryData.Instance.canGetItems.values()];
    const { item_territory_autoRow: url } = SMALL_PREFEB;
    await fillCells(this.part('list'), url, item_territory_autoRow, items, (row, item) => {
      row.CallBack = () => this.showBtn();
      row.init(item, this.part('listRoot'));
    });
    if (this.valid) this.showBtn();
  }

  showBtn(): void {
    const data = TerritoryData.Instance;
    const hired = data.getAutoModeTime > 0;
    const free = data.haveFreeAuto();
    this.showCards();
    this.part('cards').active = !free && !hired && !App.instance.isAudit;
    this.part('switches').active = free || hired;
    this.part('trial').active = free;
    this.part('trialDays', Label).text = daysText(ERechargeMonthId.FOREMAN_FREE);
    this.part('btn_start').active = hired && !data._autoModeStart;
    showReady(this.part('btn_start'), data.haveChecked(), 0);
    this.part('btn_stop').active = data.autoModeStart;
    this.part('btn_addtime').active = hired && !App.instance.isAudit;
    showRedPoint(this.part('btn_free'), free);
    showRedPoint(this.part('btn_start'), data.haveChecked() && 'hint');
    for (const row of this.part('list').all(item_territory_autoRow)) row.showHint(hired && !data.haveChecked());
  }

  protected ordered(): void {
    this.showBtn();
  }

  async B_free(): Promise<void> {
    const question = i18nLanguage('txt_territory_auto_7');
    const dialog = await openUI('UI_ConfirmDialog', EConfirmType.cancel_and_confirm, question);
    if (dialog) dialog.CallBack = yes => yes && this.buy(ERechargeMonthId.FOREMAN_FREE);
  }

  B_start(): void {
    const data = TerritoryData.Instance;
    if (!data.haveChecked()) {
      void showTips('txt_homeauto_tips01');
      return;
    }
    data.startAutoMode();
    this.close();
  }

  B_stop(): void {
    TerritoryData.Instance.stopAutoMode();
    this.showBtn();
  }

  B_addtime(): void {
    void openUI('UI_Confirm_Territory_buy');
  }
}
