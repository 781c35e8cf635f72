import { G_FunUnlockMgr } from '../../adventure/FunUnlockMgr';
import { COMMON_MSG, EPAUSEREASON, LOOTDROP_ADVENTURE_MSG } from '../../core/Enums';
import { logger } from '../../core/Logger';
import { RoleLvCFGUtils } from '../../data/access/tableUtils';
import { Clips, Label, register, stopTweens, tween } from '../../engine';
import { EquipData } from '../../equip/EquipData';
import { BundleMgr } from '../../ui/assets/BundleMgr';
import { openWindow } from '../../ui/neighbours';
import { Effect_Enum, playSound } from '../../ui/sound/SoundMgr';
import { PopWindow } from '../../ui/window/PopWindow';
import type { UIbase } from '../../ui/window/UIbase';

/** How many coming functions are announced. */
const previews = 2;
/** Seconds for which a new level is sure to be seen. */
const leastTime = 1;
/** Seconds after which it goes by itself in the automatic mode. */
const restTime = 2.5;

const previewLayout = 'UI/mainPage/window/levelUp/levelup_unlock_item';

/** Tells of a new level: what equipment drops now, and what opens next. */
export class UI_LevelUp extends PopWindow {
  static {
    register(UI_LevelUp, 'UI_LevelUp');
  }

  private m_curLevel = 0;
  private m_originLevel = 0;

  get curLevel(): number {
    return this.m_curLevel;
  }

  override InitUI(): void {
    super.InitUI();
    this.on(COMMON_MSG.ROLE_LEVEL_UP, (level: number, before: number) => this.showLevel(level, before));
  }

  override init(level: number, before: number): void {
    this.showLevel(level, before);
  }

  override OnDisable(): void {
    this.m_curLevel = 0;
    this.m_originLevel = 0;
    this.emit(LOOTDROP_ADVENTURE_MSG.ON_LOOT_DROP_HERO_LEVE_LUP);
    openWindow('Scene_main')?.changeEquipPause(EPAUSEREASON.LVUP, false);
  }

  private showLevel(level: number, before: number): void {
    if (level === this.m_curLevel) return;
    this.__closeCD__ = leastTime;
    this.m_curLevel = level;
    this.m_originLevel = before;
    logger.log(`[LevelUp] - ${before} -> ${level}`);
    playSound(Effect_Enum.getitem);
    this.part('txt_level', Label).text = String(level);
    this.part('txt_droparea_pre', Label).text = dropRange(this.m_originLevel);
    this.part('txt_droparea_now', Label).text = dropRange(level);
    this.part('ani_UI_LevelUp', Clips).play();
    const light = this.part('sp_light');
    stopTweens(light);
    tween(light).forever(turn => turn.by(0.5, { angle: -10 }));
    this.unschedule(this.goOn);
    this.scheduleOnce(this.goOn, restTime);
    void this.showPreviews(G_FunUnlockMgr.getUnlockIds().slice(0, previews));
  }

  /** In the automatic mode there may be nobody to tap. */
  private readonly goOn = (): void => {
    if (EquipData.Instance.autoModeStart && !this.isClose) this.close();
  };

  private async showPreviews(ids: readonly number[]): Promise<void> {
    const list = this.part('root_fununlock_list');
    list.parent!.active = ids.length > 0;
    for (const [i, id] of ids.entries()) {
      const row = list.children[i] ?? (await BundleMgr.loadPreSync(previewLayout));
      if (!this.valid) {
        row.destroy();
        return;
      }
      if (row.parent !== list) list.addChild(row);
      row.active = true;
      void row.get<UIbase>('LevelUpUnlockItem')?.Show(id);
    }
    list.children.forEach((row, i) => {
      row.active = i < ids.length;
    });
  }
}

/** The levels of equipment that drops at a role level, such as "1-3". */
function dropRange(level: number): string {
  const levels = RoleLvCFGUtils.getCFGEquipLvById(level);
  return levels.length ? `${levels[0]!.level}-${levels.at(-1)!.level}` : '';
}
