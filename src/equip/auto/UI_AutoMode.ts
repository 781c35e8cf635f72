import { ArenaData } from '../../challenge/arena/ArenaData';
import { App } from '../../core/App';
import { EItemId, ERechargeMonthId, PAY_MSG } from '../../core/Enums';
import { attrName } from '../../data/access/attributes';
import { register, Toggle } from '../../engine';
import { RoleData } from '../../hero/RoleData';
import { showTips } from '../../ui/feedback/tips';
import { showPayable } from '../../ui/items/showAffordable';
import { openUI } from '../../ui/page/opening';
import { item_ul, type Option } from '../../ui/widgets/item_ul';
import { MiddleWindow } from '../../ui/window/MiddleWindow';
import { AnvilDta, shownQualities } from '../anvil/AnvilDta';
import { mainScreen } from '../drops/field';
import { EquipData } from '../EquipData';

/** The plain checkboxes by their names, with the setting of each. */
const switches = {
  power: 'power',
  attr1: 'attr1_on',
  attr2: 'attr2_on',
  challenge: 'challenge',
  suit: 'suit',
  usePower: 'usePower',
} as const;

const upwards = 0;
/** Room for the longest list, that of the qualities. */
const listHeight = 700;

/** What the automatic mode keeps and when it stops. Every change is stored at once. */
export class UI_AutoMode extends MiddleWindow {
  static {
    register(UI_AutoMode, 'UI_AutoMode');
  }

  private get settings() {
    return EquipData.Instance.autoMode;
  }

  override _onLoad(): void {
    for (const [name, setting] of Object.entries(switches)) this.bindCheck(name, on => (this.settings[setting] = on));
    this.bindCheck('and', () => (this.settings.andOr = true));
    this.bindCheck('or', () => (this.settings.andOr = false));
    this.bindCheck('addSpeed', on => {
      if (RoleData.Instance.monthCard) this.settings.addSpeed = on;
      else void openUI('UI_ValuePack_MonthLife', ERechargeMonthId.MONTH);
    });
    this.on(PAY_MSG.ON_PAY_SHOP_CHANGE, this.showChecks);
    this.bindTouchEnd('btn_start', this.begin);
    // What lies on the ground is sorted without a blow.
    showPayable(this.part('btn_start'), () =>
      EquipData.Instance.dropArea.length ? [] : [{ Id: EItemId.stamina, num: 1 }],
    );
  }

  override init(): void {
    EquipData.Instance.checkMinQuality();
    this.fillQualities();
    this.fillFilter('attr1', 'attrSelect1');
    this.fillFilter('attr2', 'attrSelect2');
    this.fillMultipliers();
    this.showChecks();
    this.part('addSpeedRow').active = !App.instance.isAudit;
  }

  private bindCheck(name: string, change: (on: boolean) => unknown): void {
    this.part(name, Toggle).turned = on => {
      change(on);
      this.showChecks();
    };
  }

  private showChecks(): void {
    const { settings } = this;
    const show = (name: string, on: boolean) => this.part(name, Toggle).setSilently(on);
    for (const [name, setting] of Object.entries(switches)) show(name, settings[setting]);
    show('addSpeed', settings.addSpeed && RoleData.Instance.monthCard);
    this.part('locked').active = !RoleData.Instance.monthCard;
    // "And" and "or" mean something only with a condition on either side.
    const joined = settings.power && (settings.attr1_on || settings.attr2_on);
    show('and', joined && settings.andOr);
    show('or', joined && !settings.andOr);
    this.part('andOr').opacity = joined ? 255 : 130;
  }

  private fill(name: string, options: Option[], chosen: number, direction?: number): void {
    this.part(name, item_ul).init(options, chosen, this.part('listRoot'), direction, listHeight, undefined, 18, 18);
  }

  private fillQualities(): void {
    const equipment = EquipData.Instance;
    const lowest = AnvilDta.Instance.getMinQuality();
    const options = Array.from({ length: shownQualities }, (_, i) => lowest + i).map(val => ({
      val,
      label: `[${equipment.getQualityLabel(val)}]或以上`,
      color: equipment.getQualityColor(val),
      cb: () => (this.settings.quality = val),
    }));
    this.fill('qualitySelect', options, this.settings.quality);
  }

  /** A filter asks for one chance in battle and one resistance; 0 is any. */
  private fillFilter(setting: 'attr1' | 'attr2', name: string): void {
    const { autoModeAttrLeft, autoModeAttrRight } = EquipData.Instance;
    for (const [side, ids] of [autoModeAttrLeft, autoModeAttrRight].entries()) {
      const choose = (id: number) => {
        const [left, right] = this.settings[setting];
        this.settings[setting] = side ? [left, id] : [id, right];
      };
      const options = [0, ...ids].map(val => ({ val, label: val ? attrName(val) : '任意', cb: () => choose(val) }));
      this.fill(`${name}_${side}`, options, this.settings[setting][side]!);
    }
  }

  private fillMultipliers(): void {
    const options = [...EquipData.Instance.powerNumLv].map(([val, level]): Option => {
      const label = `${val}倍`;
      if (AnvilDta.Instance.lv >= level) return { val, label, cb: () => (this.settings.usePowerNum = val) };
      const cb = () => void showTips('txt_auto_tips01', { 0: level });
      return { val, label, cb, noChange: true, color: '#ADADAD' };
    });
    this.fill('usePowerNum', options, this.settings.usePowerNum, upwards);
  }

  private begin(): void {
    const arena = ArenaData.Instance;
    if (this.settings.challenge && arena.arenaNtf && arena.arenaNtf.challengeCount >= arena.challengeMaxNum) {
      void showTips('挑战状已满');
      return;
    }
    this.close();
    mainScreen()?.startAutoMode();
  }
}
