import { StoryMgr } from '../../adventure/story/StoryMgr';
import { EPAUSEREASON, EUnlockId } from '../../core/Enums';
import { logger } from '../../core/Logger';
import { TableHelper } from '../../core/TableHelper';
import { player } from '../../data/player';
import { Clips, Label, register, stopTweens, tween } from '../../engine';
import { fillNodeFromPool } from '../../ui/items/fillNodeFromPool';
import { openWindow } from '../../ui/neighbours';
import { Effect_Enum, playSound } from '../../ui/sound/SoundMgr';
import { RewardIcons } from '../../ui/widgets/RewardRow';
import { PopWindow } from '../../ui/window/PopWindow';
import { AnvilDta } from './AnvilDta';
import { AnvilProbabilityItem } from './AnvilProbabilityItem';
import { probabilityChanges } from './odds';
import { FUND_LEVEL, FUND_STORY, openTrainingFund } from './trainingFund';

/** Seconds for which a new level is sure to be seen. */
const leastTime = 1;

const cellLayout = 'UI/mainPage/window/anvil/anvil_probability_item';

/** Tells of a new anvil level: the chances of the qualities, and what drops besides from now on. */
export class UI_AnvilLevelUp extends PopWindow {
  static {
    register(UI_AnvilLevelUp, 'UI_AnvilLevelUp');
  }

  private m_curLevel = 0;
  /** The player is closing the popup, and the fund follows. */
  private leadsToFund = false;

  override init(level: number): void {
    this.leadsToFund = false;
    if (level === this.m_curLevel) return;
    this.m_curLevel = level;
    this.__closeCD__ = leastTime;
    playSound(Effect_Enum.getitem);
    this.part('txt_level', Label).text = String(level);
    this.part('ani_UI_LevelUp', Clips).play();
    const light = this.part('sp_light');
    stopTweens(light);
    tween(light).forever(turn => turn.by(0.5, { angle: -10 }));

    const unlocked = (TableHelper.getConfig('ChestLvCfg', level)?.ExtraItem ?? '').split(';').filter(Boolean);
    this.part('root_rewards_unlock').active = unlocked.length > 0;
    void this.part('root_rewards', RewardIcons).show(
      unlocked.map(id => ({ Id: Number(id), num: 1 })),
      { showCount: false },
    );
    this.showChances(level).catch(error => logger.error('The chances of the anvil cannot be shown', error));
  }

  private async showChances(level: number): Promise<void> {
    const anvil = AnvilDta.Instance;
    const changes = probabilityChanges(anvil.getProbability(level - 1), anvil.getProbability(level));
    const list = this.part('root_anvil_probability');
    if (!(await fillNodeFromPool(cellLayout, list, changes.length))) return;
    for (const [i, change] of changes.entries()) void list.children[i]!.get(AnvilProbabilityItem)!.Show(change);
  }

  override Close(...args: unknown[]): void {
    this.leadsToFund = AnvilDta.Instance.lv === FUND_LEVEL && player.isFunUnlock(EUnlockId.trainingFund);
    super.Close(...args);
    this.leadsToFund = false;
  }

  /** However the popup closes, the picking of equipment that waited for it goes on. */
  override OnDisable(): void {
    const resume = () => openWindow('Scene_main')?.changeEquipPause(EPAUSEREASON.AnvilLevelUp, false);
    if (this.leadsToFund) void offerFund().finally(resume);
    else resume();
  }
}

async function offerFund(): Promise<void> {
  // Not from within the closing of this page.
  await Promise.resolve();
  if (await openTrainingFund()) void StoryMgr.Instance.runStory(FUND_STORY);
}
