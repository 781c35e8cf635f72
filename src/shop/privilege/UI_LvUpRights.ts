import { strToKv, strToObj } from '../../core/cellText';
import { COMMON_MSG } from '../../core/Enums';
import { i18nLanguage } from '../../core/language';
import { TableHelper } from '../../core/TableHelper';
import type { CellsOf } from '../../core/tables';
import { Utility } from '../../core/Utility';
import { Label, RichText, register, Sprite } from '../../engine';
import { RoleData } from '../../hero/RoleData';
import { showReady } from '../../ui/kit';
import { InfiniteList } from '../../ui/lists/InfiniteList';
import { CheckCanBuy } from '../../ui/playerRules';
import { RedPointMgr } from '../../ui/redpoint/RedPointMgr';
import { PopWindow } from '../../ui/window/PopWindow';
import { PayData } from '../pay/PayData';
import { yuan } from '../ShopWindow';
import type { LevelEntry } from './Item_rights_lvup';
import { GetItemStateByLv, levelsOf, presentLevel, seenFlags } from './privilegeLevels';
import { EXPERIENCE_CARD } from './privilegeRules';

/** A privilege card with its ten levels. It is bought once; its levels open with the monsters beaten. */
export class UI_LvUpRights extends PopWindow {
  static {
    register(UI_LvUpRights, 'UI_LvUpRights');
  }

  private card: CellsOf<'PrivilegeCardCfg'> | undefined;
  /** The level at work that the list was scrolled to. */
  private shownLevel = 0;

  override _onLoad(): void {
    this.on(COMMON_MSG.PRIVILEGE_CHANGE, this.refresh);
    this.bindTouchEnd('BtnBuy', this.buy);
  }

  override init(cardId = 1): void {
    this.card = TableHelper.getConfig('PrivilegeCardCfg', cardId);
    this.shownLevel = 0;
    this.refresh();
    const flag = seenFlags[this.card?.Type ?? 0];
    if (!flag || RedPointMgr.Instance.IsOnceFlag(flag)) return;
    RedPointMgr.Instance.SetOnceFlag(flag);
    this.emit(COMMON_MSG.PRIVILEGE_CHANGE);
  }

  private refresh(): void {
    if (!this.card) return;
    this._updatedes(this.card);
    const levels = levelsOf(this.card.Type);
    const entries = levels.map(
      (Info): LevelEntry => ({ Info, IsLaste: Info === levels.at(-1), state: GetItemStateByLv(Info) }),
    );
    const list = this.part('listview', InfiniteList);
    list.setRows(entries, true);
    const atWork = presentLevel(this.card.Type)?.Level ?? 0;
    if (atWork === this.shownLevel) return;
    this.shownLevel = atWork;
    list.ShowRow(atWork - 1);
  }

  private _updatedes({ Type, Name, BG, Icon, Title, DescTitle, RMB, BuyCondition }: CellsOf<'PrivilegeCardCfg'>): void {
    const { curLevel = 0, killCount = 0, benefitCount = 0 } = RoleData.Instance.GetPrivilegeCardbyType(Type) ?? {};
    const bought = curLevel > 0;
    const text = (name: string, value: number | string = '') =>
      i18nLanguage(`PrivilegeCard_Type${Type}_${name}`, { 0: value });
    this.part('lb_title', Label).text = Name;
    this.part('TitleImg', Sprite).path = Title;
    this.part('TitleIcon', Sprite).path = Icon;
    this.part('item_frame', Sprite).path = BG;
    this.part('TitleDes', RichText).text = DescTitle;
    this.part('Des', Label).text = text('Tips05');
    this.part('TopDes', Label).text = text('Tips01');
    this.part('BtnDes', Label).text = yuan(RMB);
    this.part('title1').active = this.part('BtnBuy').active = !bought;
    showReady(this.part('BtnBuy'), CheckCanBuy(BuyCondition, Type, false), Type);
    this.part('title2').active = this.part('BuyFlag').active = bought;

    this.part('cur_leftdes', RichText).text = i18nLanguage('PrivilegeCard_Tips04', { 0: Utility.Converter(killCount) });
    const percent = strToKv(presentLevel(Type)?.Privilege).find(({ val }) => val)?.val ?? 0;
    this.part('cur_rightdes', RichText).text = text('Tips02', Type === EXPERIENCE_CARD ? benefitCount : percent);
    const needs = this.part('bottom_title', RichText);
    needs.node.active = Type !== EXPERIENCE_CARD && !bought;
    if (needs.node.active) needs.text = text('BuyTips01', strToObj(BuyCondition).num || 0);
  }

  private buy(): void {
    const { card } = this;
    if (card && CheckCanBuy(card.BuyCondition, card.Type)) PayData.Instance.requestPurchaseGood(card.PayGoodId);
  }
}
