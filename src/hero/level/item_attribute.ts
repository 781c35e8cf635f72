import { G_FunUnlockMgr } from '../../adventure/FunUnlockMgr';
import { TaskData } from '../../adventure/TaskData';
import { BASE_ATTR, COMMON_MSG, EUnlockId, GUIDE_KEY, HERO_MSG, ROLE_MSG } from '../../core/Enums';
import { Clips, game, Label, ProgressBar, register, Sprite } from '../../engine';
import { UserData } from '../../login/UserData';
import { BundleMgr } from '../../ui/assets/BundleMgr';
import { guideOpenUI, openUI } from '../../ui/page/opening';
import { RedPointMgr } from '../../ui/redpoint/RedPointMgr';
import { showRedPoint } from '../../ui/redpoint/showRedPoint';
import { UIbase } from '../../ui/window/UIbase';
import { HeroData } from '../heroes/HeroData';
import { RoleData } from '../RoleData';
import { item_baseAttr } from './item_baseAttr';
import { item_LevelUp } from './item_LevelUp';

const attributes = [BASE_ATTR.atk, BASE_ATTR.maxHp, BASE_ATTR.def, BASE_ATTR.agi] as const;

/** Seconds in which the bar takes a gain. */
const gainTime = 0.5;
/** Milliseconds after which experience that went down is simply shown. */
const lossTime = 2000;

/** The role on the main screen: level and job, experience, base attributes, and the ways to hero and promotion. */
export class item_attribute extends UIbase {
  static {
    register(item_attribute, 'item_attribute');
    // Made here and not in a panel, which it would keep in memory.
    item_LevelUp.settle = () => item_attribute.Instance?.clearLevelUpAni();
  }

  static override Instance: item_attribute | undefined;

  /** What the bar shows now. It runs after the role's own numbers. */
  nowLevel = 0;
  nowExp = 0;
  private targetExp = 0;
  /** Experience a second; 0 while the bar stands still. */
  private addExpSpeed = 0;
  /** The bar runs up to the end of a level. */
  private isLevelUp = false;

  override InitUI(): void {
    this.part('addExps').active = false;
    this.part('transfer_bubble').active = false;
    this.on(ROLE_MSG.ATTR_RESET, this.showAttributes);
    this.on(COMMON_MSG.ROLE_DATA_STARTUP, this.showRole);
    this.on(COMMON_MSG.EXP_CHANGE, (delta: number, target: number) => this.addExp(delta, target));
    this.on(COMMON_MSG.ON_NICKNAME_CHANGE, this.showHead);
    this.on(HERO_MSG.CHANGEHERO, this.showHead);
    this.on(HERO_MSG.CHANGE, this.showRedPoints);
    this.on(COMMON_MSG.TASK_CHANGE, this.showRedPoints);
  }

  /** The lines of the attributes load after the panel. */
  override start(): void {
    this.showRole();
  }

  /** Also after a lost connection, which may have taken the notices of changes with it. */
  private showRole(): void {
    this.clearLevelUpAni();
    this.showHead();
    this.showRedPoints();
  }

  // Buttons

  more(): void {
    void openUI('UI_Attribute', RoleData.Instance.heroConfig);
  }

  transfer(): void {
    const next = RoleData.Instance.transfer_row(RoleData.Instance.stage + 1);
    if (next) void guideOpenUI(GUIDE_KEY.mainFransfer, 'UI_Transfer', next);
    else void openUI('UI_Transfer_Max');
  }

  B_Hero(): void {
    if (G_FunUnlockMgr.checkUnlockAndTip(EUnlockId.heroes)) void guideOpenUI(GUIDE_KEY.mainHero, 'UI_Hero');
  }

  // Experience

  /** Plays what has been held back while equipment was broken down. */
  checkAddExp(): void {
    const role = RoleData.Instance;
    if (this.addExpSpeed) return;
    if (role.addLevelTeam.shift()) {
      this.addExp(role.maxExp - this.nowExp, role.maxExp, true);
      return;
    }
    const last = role.addExpTeam.splice(0).at(-1);
    if (last) this.addExp(last.after - this.nowExp, last.after);
  }

  /** Drops all that still had to be shown, and shows the present state. */
  clearLevelUpAni(closeOverlay = false): void {
    const role = RoleData.Instance;
    role.addExpTeam = [];
    role.addLevelTeam = [];
    role.addPowerTeam = [];
    this.addExpSpeed = 0;
    this.nowLevel = role.rolebase.baseLevel;
    this.nowExp = role.rolebase.baseExp;
    this.showLevel();
    this.showAttributes();
    if (closeOverlay) item_LevelUp.Instance?.close();
  }

  private addExp(delta: number, target: number, fillsLevel = false): void {
    if (delta <= 0) {
      game.after(lossTime, () => item_LevelUp.Instance?.close());
      return;
    }
    const gain = this.part('addExps');
    gain.get(Label)!.text = `+${delta}`;
    gain.active = true;
    gain.get(Clips)?.play();
    this.targetExp = target;
    if (!this.isLevelUp) this.addExpSpeed = delta / gainTime;
    this.isLevelUp = fillsLevel;
  }

  override update(seconds: number): void {
    if (!this.addExpSpeed) return;
    this.nowExp += this.addExpSpeed * seconds;
    if (this.nowExp >= this.targetExp) {
      this.nowExp = this.targetExp;
      this.addExpSpeed = 0;
      const { maxExp, rolebase } = RoleData.Instance;
      if (this.nowExp >= maxExp && this.nowLevel < rolebase.baseLevel) this.changeLevel();
    }
    this.showBar();
  }

  /** The bar was full. The panel shows the new level when the overlay has gone. */
  private changeLevel(): void {
    const role = RoleData.Instance;
    this.nowExp = 0;
    // Shown once: what is gained meanwhile must not fill the old bar again.
    role.addLevelTeam = role.addLevelTeam.filter(({ before }) => before !== this.nowLevel);
    item_LevelUp.Instance?.show();
    this.scheduleOnce(() => {
      this.isLevelUp = false;
    }, 1);
  }

  private showLevel(): void {
    const role = RoleData.Instance;
    role.setMaxExp(this.nowLevel);
    this.part('levelName', Label).text = `${this.nowLevel}级·${role.getTransferName(role.stage)}`;
    this.showBar();
  }

  private showBar(): void {
    const { maxExp, maxLevel } = RoleData.Instance;
    // At the cap of a rank, experience goes on piling up.
    const share = Math.min(this.nowExp / maxExp, 1);
    this.part('expPro', ProgressBar).progress = share;
    this.part('expNum', Label).text = this.nowLevel >= maxLevel ? '100%' : `${Math.floor(share * 100)}%`;
  }

  // The rest

  private showAttributes(): void {
    const { heroConfig } = RoleData.Instance;
    this.part('baseAttr')
      .all(item_baseAttr)
      .forEach((line, i) => {
        const attribute = attributes[i];
        if (!attribute) return;
        line.init(attribute, heroConfig[BASE_ATTR[attribute] as keyof typeof BASE_ATTR] ?? 0);
      });
  }

  private showHead(): void {
    const icon = UserData.Instance.getHeadImgUrl();
    if (icon) BundleMgr.loadSpriteFrame(icon, this.part('headImg', Sprite), true).catch(() => {});
  }

  private showRedPoints(): void {
    showRedPoint(this.part('Btn_hero'), HeroData.Instance.showRedPoint(), 0, 0);
    this.part('transfer_bubble').active = TaskData.Instance.canTransfer();
    showRedPoint(this.part('turnBtn'), RedPointMgr.Instance.redPointData('TRANSFER'), 0, -13);
  }
}
