import { COMMON_MSG, EGlobalId, EPrivilege, EUnlockId, FISH_MSG, PAY_MSG } from '../../core/Enums';
import { TableHelper } from '../../core/TableHelper';
import { attrName } from '../../data/access/attributes';
import { player } from '../../data/player';
import { register, Toggle } from '../../engine';
import { EquipData } from '../../equip/EquipData';
import { RoleData } from '../../hero/RoleData';
import { showTips } from '../../ui/feedback/tips';
import { showReady } from '../../ui/kit';
import { openUI } from '../../ui/page/opening';
import { showCornerPoint } from '../../ui/redpoint/showRedPoint';
import { item_ul, type Option } from '../../ui/widgets/item_ul';
import { FishData } from '../FishData';
import { FishPopup } from '../FishPopup';

/** The plain checkboxes by their names, with the setting of each. */
const switches = {
  power: 'power',
  attr1: 'attr1_on',
  attr2: 'attr2_on',
  attr3: 'attr3_on',
  mutation: 'mutation',
  otherBait: 'otherBait',
} as const;

const listHeight = 560;

/** 0 stands for any attribute. */
const attributeOptions = (ids: readonly number[], choose: (id: number) => unknown): Option[] =>
  [0, ...ids].map(val => ({ val, label: val ? attrName(val) : '任意', cb: () => choose(val) }));

/** What automatic fishing keeps. Every change is stored at once. */
export class UI_Fish_AutoMode extends FishPopup {
  static {
    register(UI_Fish_AutoMode, 'UI_Fish_AutoMode');
  }

  private get settings() {
    return FishData.Instance.autoMode;
  }

  override _onLoad(): void {
    this.on(PAY_MSG.ON_PAY_SHOP_CHANGE, this.init);
    this.on(COMMON_MSG.PRIVILEGE_CHANGE, this.init);
    this.on(FISH_MSG.CHANGE, this.showChecks);
    for (const [name, setting] of Object.entries(switches)) this.checkbox(name, on => (this.settings[setting] = on));
    this.checkbox('and', () => (this.settings.andOr = true));
    this.checkbox('or', () => (this.settings.andOr = false));
    this.checkbox('addSpeed', on => this.switchSpeed(on));
    this.bindTouchEnd('btn_privilege', this.B_privileges);
    this.bindTouchEnd('btn_start', this.B_confirm);
  }

  override init(): void {
    const data = FishData.Instance;
    this.fillQualities();
    this.fillPair('attr1', 'attrSelect1');
    this.fillPair('attr2', 'attrSelect2');
    this.fill(
      'attrSelect3',
      attributeOptions(data.autoModeAttr, id => (this.settings.attr3 = id)),
      this.settings.attr3,
    );
    this.showChecks();
    this.part('locked').active = !RoleData.Instance.getPrivilegeVal(EPrivilege.fasterFishing);
    showCornerPoint(this.part('btn_privilege'), data.privilegeReward);
  }

  private checkbox(name: string, change: (on: boolean) => unknown): void {
    this.part(name, Toggle).turned = on => {
      change(on);
      this.emit(FISH_MSG.CHANGE);
    };
  }

  private switchSpeed(on: boolean): void {
    if (RoleData.Instance.getPrivilegeVal(EPrivilege.fasterFishing)) {
      this.settings.addSpeed = on;
      return;
    }
    const onSale = player.isFunUnlock(EUnlockId.fishingPacks);
    void showTips(onSale ? 'txt_fish_poptips03' : 'txt_fish_poptips04');
    if (onSale) this.B_privileges();
  }

  private B_privileges(): void {
    void openUI('UI_ValuePack_Fish');
  }

  private toggleCheckBox(name: string, on: boolean): void {
    this.part(name, Toggle).setSilently(on);
  }

  private showChecks(): void {
    const { settings } = this;
    for (const [name, setting] of Object.entries(switches)) this.toggleCheckBox(name, settings[setting]);
    this.toggleCheckBox('addSpeed', settings.addSpeed);
    this.showAndOr();
    showReady(this.part('btn_start'), FishData.Instance.canFish, 0);
  }

  /** "And" and "or" mean something only with a condition on either side. */
  private showAndOr(): void {
    const { settings } = this;
    const joined = settings.power && (settings.attr1_on || settings.attr2_on || settings.attr3_on);
    this.toggleCheckBox('and', joined && settings.andOr);
    this.toggleCheckBox('or', joined && !settings.andOr);
    this.part('andOr').opacity = joined ? 255 : 130;
  }

  /** Without options the dropdown is locked, and a tap calls `locked`. */
  private fill(name: string, options: Option[] | undefined, chosen: number, locked?: () => void): void {
    this.part(name, item_ul).init(options, chosen, this.part('listRoot'), 1, listHeight, undefined, 18, 18, locked);
  }

  private fillQualities(): void {
    const equipment = EquipData.Instance;
    const qualities = FishData.Instance.getQualitys();
    const options = qualities.map(val => ({
      val,
      label: `[${equipment.getQualityLabel(val)}]或以上`,
      color: equipment.getQualityColor(val),
      cb: () => (this.settings.quality = val),
    }));
    this.fill('qualitySelect', options, Math.max(this.settings.quality, qualities[0] ?? 1));
  }

  /** A pair asks for one chance in battle and one resistance, which only the fish of a later pond have. */
  private fillPair(setting: 'attr1' | 'attr2', name: string): void {
    const { settings } = this;
    const { autoModeAttrLeft, autoModeAttrRight } = EquipData.Instance;
    const level = TableHelper.getTableRow('GlobalCfg', EGlobalId.fishAttributeLevels)?.fishAttrUnlock[1] ?? 0;
    const open = FishData.Instance.pondLevel >= level;
    const [left, right] = settings[setting];
    const chooseLeft = (id: number) => (settings[setting] = [id, open ? settings[setting][1] : 0]);
    const chooseRight = (id: number) => (settings[setting] = [settings[setting][0], id]);
    this.fill(`${name}_0`, attributeOptions(autoModeAttrLeft, chooseLeft), left);
    if (open) this.fill(`${name}_1`, attributeOptions(autoModeAttrRight, chooseRight), right);
    else this.fill(`${name}_1`, undefined, 0, () => void showTips('txt_fish_poptips05', { 0: level }));
  }

  private B_confirm(): void {
    const data = FishData.Instance;
    this.close();
    data.startAutoMode();
    void data.getFish(false);
  }
}
