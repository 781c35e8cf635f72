import { strToKv } from '../../core/cellText';
import { BASE_ATTR, MOUNT_MSG } from '../../core/Enums';
import { logger } from '../../core/Logger';
import { TableHelper } from '../../core/TableHelper';
import { player } from '../../data/player';
import type { Row_MountCfg } from '../../data/rows/items';
import { game, Label, register, ScrollView, Toggle } from '../../engine';
import { showTips } from '../../ui/feedback/tips';
import { GameMgr } from '../../ui/GameMgr';
import { resTips } from '../../ui/items/icons';
import { showNamePlate, showReady } from '../../ui/kit';
import { openUI, openUITeamFirst } from '../../ui/page/opening';
import { showCornerHint } from '../../ui/redpoint/showRedPoint';
import type { AskOptions } from '../../ui/window/ask';
import { onItemChange } from '../../ui/window/itemChanges';
import { MiddleWindow } from '../../ui/window/MiddleWindow';
import { item_Mount } from './item_Mount';
import { MountData } from './MountData';
import { fillMountCells } from './mountCells';
import { unlockCondition } from './mountRules';
import { bonusText, showCost, stageText, unlockAttrText } from './mountTexts';
import { Rider } from './Rider';

/** Milliseconds after a change of the tab in which another one is ignored. */
const TAB_REST = 50;

/** The stable: all mounts of one kind, and what can be done with the selected one. */
export class UI_MountList extends MiddleWindow {
  static {
    register(UI_MountList, 'UI_MountList');
  }

  private selected: item_Mount | undefined;
  /** The tab that is shown. */
  private illusions = false;
  private lastTabTime = 0;

  override InitUI(): void {
    this.bindTouchEnd('btn_close', () => this.giveWay(openUI('UI_MountInfo')));
    this.bindTouchEnd('toggle_Normal', this.pageNormal);
    this.bindTouchEnd('toggle_Illusion', this.pageIllusion);
    // What a request changed is shown even when its reply was lost.
    this.on(MOUNT_MSG.ON_RIDING_CHANGE, this.showState);
    onItemChange(this, () => {
      for (const cell of this.part('content').all(item_Mount)) cell.checkUnlock();
      this.showState();
    });
  }

  override init(): void {
    this.illusions = false;
    this.markTab();
    this.fill();
  }

  private get mounts(): readonly Row_MountCfg[] {
    return this.illusions ? MountData.Instance.getIllsionMounts() : MountData.Instance.getNormalMounts();
  }

  /** The mount of this tab that is in use, 0 for none. */
  private get ridden(): number {
    return this.illusions ? MountData.Instance.curIllusionMount : MountData.Instance.curNormalMount;
  }

  // Drawing

  private fill(): void {
    const data = MountData.Instance;
    const group = (row: Row_MountCfg) => (data.canUnlockMount(row) ? 0 : data.isUnlockedMount(row.config.Id) ? 1 : 2);
    const sorted = [...this.mounts].sort((a, b) => group(a) - group(b));
    this.selected?.setSelectActive(false);
    this.selected = undefined;
    const cells = fillMountCells(this.part('content'), sorted, cell => this.select(cell));
    const current = this.ridden || (this.illusions && this.mounts[0]?.config.Id);
    const first = cells.find(({ mountCfg }) => mountCfg?.config.Id === current) ?? cells[0];
    if (!first) return;
    this.select(first);
    const view = this.part('scrollView', ScrollView);
    view.scrollToTop();
    this.scheduleOnce(() => view.reveal(first.node), 0);
  }

  private select(cell: item_Mount): void {
    const mount = cell.mountCfg;
    if (cell === this.selected || !mount) return;
    this.selected?.setSelectActive(false);
    this.selected = cell;
    cell.setSelectActive(true);
    const special = MountData.Instance.ridingAttr(mount);
    this.part('anim_knight', Rider).show(mount.config.Id);
    showNamePlate(this.part('root_name'), mount.config.Name, mount.config.Quality);
    this.part('lb_unlock_attr', Label).text = unlockAttrText(mount);
    this.part('lb_mountAttr', Label).text = special ? `骑乘属性:${bonusText(special)}` : '';
    this.part('lb_mount_desc', Label).text = mount.config.Des;
    this.showState();
  }

  private showState(): void {
    const data = MountData.Instance;
    const owned = this.mounts.filter(({ config }) => data.isUnlockedMount(config.Id));
    this.part('lb_own', Label).text = `已拥有: ${owned.length}/${this.mounts.length}`;
    const mount = this.selected?.mountCfg;
    if (!mount) return;
    const ridden = mount.config.Id === this.ridden;
    const locked = !data.isUnlockedMount(mount.config.Id);
    this.part('btn_unMount').active = ridden && this.illusions;
    this.part('state_mounted').active = ridden && !this.illusions;
    this.part('btn_using').active = !ridden && !locked;
    this.part('layout_unlock').active = locked;
    showCornerHint(this.part('btn_unlock'), data.canUnlockMount(mount));
    showReady(this.part('btn_unlock'), data.canUnlockMount(mount), mount.config.Id);
    if (locked) this.showCondition(mount);
  }

  private showCondition(mount: Row_MountCfg): void {
    const condition = unlockCondition(mount.config.UnlockType);
    this.part('layout_cost').active = 'item' in condition;
    this.part('lb_condition').active = 'level' in condition;
    if ('item' in condition) {
      resTips(this.part('icon'), condition.item);
      showCost(this.part('lb_costnum', Label), player.ownNum(condition.item), condition.count);
      return;
    }
    const riding = TableHelper.getConfig('RidingCfg', condition.level);
    this.part('lb_condition', Label).text = riding ? `${riding.Name}(${stageText(riding)})解锁` : '';
  }

  // Tabs

  pageNormal(): void {
    this.changeTab(false);
  }

  pageIllusion(): void {
    this.changeTab(true);
  }

  private changeTab(illusions: boolean): void {
    const accepted = game.time - this.lastTabTime > TAB_REST;
    if (accepted) this.lastTabTime = game.time;
    this.scheduleOnce(() => {
      if (accepted) this.illusions = illusions;
      if (accepted) this.fill();
      this.markTab();
    }, 0);
  }

  private markTab(): void {
    this.part('toggle_Normal', Toggle).setSilently(!this.illusions);
    this.part('toggle_Illusion', Toggle).setSilently(this.illusions);
  }

  // Buttons

  async unlock(): Promise<void> {
    const mount = this.selected?.mountCfg?.config;
    if (!mount || !this.selected?.canUnlock()) {
      void showTips('解锁条件不满足');
      return;
    }
    const condition = unlockCondition(mount.UnlockType);
    const unlock = async () => {
      if ('item' in condition && !GameMgr.Instance.checkItemEnough(condition.item, condition.count, true)) return;
      await MountData.Instance.sendMountUnlockReq(mount.Id);
      this.emit(MOUNT_MSG.ON_MOUNT_UNLOCK, mount.Id);
      void openUITeamFirst('UI_MountUnlock', mount.Id);
    };
    // The next mount does not wait for the answer to the last.
    await this.send('解锁', unlock, { key: mount.Id });
  }

  using(): void {
    const data = MountData.Instance;
    const mountId = this.selected?.mountCfg?.config.Id;
    if (!mountId) return;
    const ride = () => (this.illusions ? data.sendChooseIllusionReq(mountId) : data.sendMountBattleReq(mountId));
    void this.send('骑乘', ride, { key: 'ride', choice: mountId });
  }

  unMount(): void {
    const dismount = () => MountData.Instance.sendChooseIllusionReq(0);
    if (MountData.Instance.curIllusionMount) void this.send('解除', dismount, { key: 'ride', choice: 0 });
  }

  /** What all unlocked mounts give together. */
  attr(): void {
    const sum: Record<string, number> = { atk: 0, maxHp: 0, def: 0, agi: 0 };
    for (const id of MountData.Instance.unlockedMounts) {
      for (const { key, val } of strToKv(TableHelper.getConfig('MountCfg', id)?.UnlockAttr ?? '')) {
        const name = BASE_ATTR[key]!;
        sum[name] = (sum[name] ?? 0) + val;
      }
    }
    void openUI('UI_Attribute', sum);
  }

  private send(what: string, work: () => Promise<unknown>, options?: AskOptions): Promise<unknown> {
    return this.ask(work, { refused: code => logger.log(`${what} errCode:`, code), ...options });
  }
}
