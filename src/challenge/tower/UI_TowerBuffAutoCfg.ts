import { attrName } from '../../data/access/attributes';
import { register, Toggle } from '../../engine';
import { item_ul, type Option } from '../../ui/widgets/item_ul';
import { MiddleWindow } from '../../ui/window/MiddleWindow';
import { AutoTowerMgr } from './AutoTowerMgr';

const listHeight = 400;
const downwards = 1;

/** The preferences by which buffs are chosen automatically. Closing it drops the changes. */
export class UI_TowerBuffAutoCfg extends MiddleWindow {
  static {
    register(UI_TowerBuffAutoCfg, 'UI_TowerBuffAutoCfg');
  }

  /** The values that some dropdown has; every list marks them. */
  private readonly selectedMap = new Map<unknown, number>();
  private select: Option[] = [];

  private get dropdowns(): item_ul[] {
    return this.part('node_selections').all(item_ul);
  }

  override init(): void {
    const labels = ['任意', ...AutoTowerMgr.ulItem.map(id => attrName(id))];
    this.select = labels.map((label, val) => ({ label, val, cb: (_former, dropdown) => this.onChoose(val, dropdown) }));
    this.bindMap(AutoTowerMgr.curSettings);
    this.dropdowns.forEach((dropdown, i) => {
      dropdown.init(
        this.select,
        AutoTowerMgr.curSettings[i],
        this.part('node_listRoot'),
        downwards,
        listHeight,
        this.selectedMap,
      );
    });
    this.part('checkAuto', Toggle).setSilently(AutoTowerMgr.autoBufSelect);
  }

  private get values(): number[] {
    return this.dropdowns.map(({ selectNow }) => Number(selectNow?.val ?? 0));
  }

  private bindMap(values: readonly number[]): void {
    this.selectedMap.clear();
    for (const value of values) this.selectedMap.set(value, 1);
  }

  /** An attribute can be chosen in one dropdown only. */
  private onChoose(value: number, dropdown: item_ul): void {
    if (value) this.unCheck(value);
    dropdown.showChoose(this.select[value]!);
    this.bindMap(this.values);
  }

  private unCheck(value: number): void {
    this.dropdowns.find(({ selectNow }) => selectNow?.val === value)?.showChoose(this.select[0]!);
  }

  /** The button "开始". */
  save(): void {
    AutoTowerMgr.autoBufSelect = this.part('checkAuto', Toggle).checked;
    AutoTowerMgr.save(this.values);
    this.close();
    this.CallBack();
    void AutoTowerMgr.onSelectBuffs();
  }
}
