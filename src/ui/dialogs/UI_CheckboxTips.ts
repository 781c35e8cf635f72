import { strToObj } from '../../core/cellText';
import { HOUR_SECONDS } from '../../core/common/durations';
import { checkBoxType, EGlobalId, SEASON_MSG } from '../../core/Enums';
import { i18nLanguage } from '../../core/language';
import { TableHelper } from '../../core/TableHelper';
import { Label, Layout, RichText, register } from '../../engine';
import type { Cost } from '../items/item_cost';
import { type Price, showPayable } from '../items/showAffordable';
import { setTone } from '../kit';
import { MiddleWindow } from '../window/MiddleWindow';
import { flipTick, isTicked } from './reminders';

/** What a kind of dialog says where it differs from a plain question. Texts are language keys or the words. */
interface Kind {
  title?: string;
  confirm?: string;
  /** Without it the caller's text shows. */
  desc?: string;
  /** The words beside the checkbox; without them there is none. */
  tick?: string;
  /** The buttons change places, so that nobody confirms out of habit. */
  swapped?: boolean;
  /** Confirming destroys something good. A piece of a suit stays in the collection, whatever happens to it. */
  loses?: boolean;
}

const again = '本次登录不再提示';

const kinds: Readonly<Partial<Record<checkBoxType, Kind>>> = {
  [checkBoxType.decompose]: { confirm: '分解', desc: 'UI_EquipTips03', tick: again, loses: true },
  [checkBoxType.decompose_auto]: { confirm: '替换', desc: 'UI_EquipTips01', tick: again, loses: true },
  [checkBoxType.tower_buff]: { title: '取消确认', confirm: '确认', desc: 'TowerTips01', tick: again, loses: true },
  [checkBoxType.equip_special]: { confirm: '分解', desc: 'UI_EquipTips02', swapped: true },
  [checkBoxType.buySummon]: { confirm: '确认', tick: again },
  [checkBoxType.buyTalentSummon]: { confirm: '确认', tick: again },
  [checkBoxType.feast_start]: { confirm: '确认', tick: again },
  [checkBoxType.fish_decompose]: { confirm: '分解', desc: 'UI_FishTips01', tick: again, loses: true },
  [checkBoxType.fish_decompose_auto]: { confirm: '替换', desc: 'UI_FishTips02', tick: again, loses: true },
  [checkBoxType.season_pet_buy]: { title: 'Season_Tips01', confirm: '确认', desc: 'Season_Tips02', tick: '10倍收益' },
  [checkBoxType.SuitWear]: { confirm: '穿戴', desc: 'txt_suit_tips_03', tick: again },
};

/** Asks before an action. Its checkbox keeps the question away until the next login, or changes what is asked. */
export class UI_CheckboxTips extends MiddleWindow {
  static {
    register(UI_CheckboxTips, 'UI_CheckboxTips');
  }

  private type: checkBoxType | undefined;
  private cb: (() => void) | undefined;
  private customDesc = '';
  private price: Price = () => [];

  override _onLoad(): void {
    this.on(SEASON_MSG.SEASON_CHANGE, () => {
      if (this.type === checkBoxType.season_pet_buy && !this.isClose) this.close();
    });
  }

  /** `price` is what a yes costs. */
  override init(type?: checkBoxType, confirmed?: () => void, desc = '', price: Price = () => []): this {
    this.type = type;
    this.cb = confirmed;
    this.customDesc = desc;
    this.price = type === checkBoxType.season_pet_buy ? () => [expeditionPrice()] : price;
    this.reset();
    return this;
  }

  reset(): void {
    const { type } = this;
    const { title = 'txt_message_hint', confirm = 'txt_confirm', desc, tick, swapped, loses } = kindOf(type);
    this.part('title', Label).text = i18nLanguage(title);
    this.part('confirmLabel', Label).text = i18nLanguage(confirm);
    this.part('desc', RichText).text =
      type === checkBoxType.season_pet_buy ? expeditionText() : desc ? i18nLanguage(desc) : this.customDesc;
    this.part('toggle').active = tick !== undefined;
    this.part('toggleTips', Label).text = tick ?? '';
    this.part('buttons', Layout).fromRight = swapped === true;
    setTone(this.part('btn_confirm'), loses ? 'red' : 'gold');
    showPayable(this.part('btn_confirm'), this.price);
    this.setCheckboxOn();
  }

  confirm(): void {
    const { cb } = this;
    this.close();
    cb?.();
  }

  /** A tap on the checkbox. */
  changeToggle(): void {
    flipTick(this.type);
    // The checkbox multiplies what is bought.
    if (this.type === checkBoxType.season_pet_buy) this.reset();
    this.setCheckboxOn();
  }

  setCheckboxOn(): void {
    this.part('tipsOn').active = isTicked(this.type);
  }
}

function kindOf(type: checkBoxType | undefined): Kind {
  return (type !== undefined && kinds[type]) || {};
}

const expeditions = () => (isTicked(checkBoxType.season_pet_buy) ? 10 : 1);

function expeditionPrice(): Required<Cost> {
  const { id, num } = strToObj(TableHelper.getGlobalValue(EGlobalId.quickExpeditionPrice));
  return { Id: id, num: num * expeditions() };
}

function expeditionText(): string {
  const { Id, num } = expeditionPrice();
  const hours = (Number(TableHelper.getGlobalValue(EGlobalId.quickExpeditionSeconds)) / HOUR_SECONDS) * expeditions();
  const picture = TableHelper.itemIdToRow(Id)?.miniIconName ?? '';
  return i18nLanguage('Season_Tips02')
    .replace('{0}', `<img src='${picture}' width=40 height=40 />*${num}`)
    .replace('{1}', String(hours));
}
