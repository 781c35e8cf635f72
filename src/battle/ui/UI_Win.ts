import { AdventureData } from '../../adventure/chapter/AdventureData';
import { App } from '../../core/App';
import { EChargeType } from '../../core/Enums';
import { logger } from '../../core/Logger';
import { type Component, Label, register, stopTweens } from '../../engine';
import { PayData } from '../../shop/pay/PayData';
import { BundleMgr } from '../../ui/assets/BundleMgr';
import { appear } from '../../ui/effects/movements';
import { bindItems, type ItemEntry } from '../../ui/items/bindItems';
import { Festivity, Joy } from '../../ui/kit';
import { openUITeam } from '../../ui/page/opening';
import { UIFramework } from '../../ui/page/UIFramework';
import { Effect_Enum, playSound } from '../../ui/sound/SoundMgr';
import { MiddleWindow } from '../../ui/window/MiddleWindow';
import { BattleMode, EBattleMode } from '../BattleMode';
import { battleSources } from '../battleSources';

/** Seconds after which the tower goes on by itself. */
const countdown = 5;
/** The arena's own layout with the heads and scores of both players. Its component has the same name. */
const versusLayout = 'battle_vs_result';

interface VersusPanel extends Component {
  bindData(result: ArenaResult, opponentUid: string, isRobot: boolean): void;
}

interface ArenaResult {
  rewardList: readonly ItemEntry[];
}

/** A won battle and its rewards. Closing it leaves the battle. Modes with more to tell derive from it. */
export class UI_Win extends MiddleWindow {
  static {
    register(UI_Win, 'UI_Win');
  }

  private curCountdown = 0;

  /** "init" with the rewards, or "initVs" and "initVsRevenge" with the arguments of those methods. */
  override init(kind: 'init' | 'initVs' | 'initVsRevenge' = 'init', ...args: unknown[]): void {
    const inTower = BattleMode.curMode === EBattleMode.TOWER;
    this.part('tips').active = inTower;
    const versus = this.part('battle_vs_result');
    versus.clear();
    versus.active = kind !== 'init';
    if (kind !== 'init') {
      this[kind](...(args as Parameters<UI_Win['initVs']>));
      return;
    }
    this.bind((args[0] ?? []) as readonly ItemEntry[]);
    if (!inTower) return;
    battleSources.tower.setAutoFight(false);
    this.showCountdown(countdown);
    this.schedule(this.clock, 1);
  }

  initVs(result: ArenaResult, opponentUid: string, isRobot: boolean): void {
    this.bind(result.rewardList);
    BundleMgr.loadPreSync(versusLayout, this.part('battle_vs_result')).then(
      panel => panel.get<VersusPanel>(versusLayout)?.bindData(result, opponentUid, isRobot),
      error => logger.error('The scores of the battle cannot be shown', error),
    );
  }

  initVsRevenge(result: ArenaResult, opponentUid: string, isRobot: boolean): void {
    this.initVs(result, opponentUid, isRobot);
  }

  bind(rewards: readonly ItemEntry[]): void {
    playSound(Effect_Enum.battlewin);
    const list = this.part('rewardNode');
    this.part('rewards').active = rewards.length > 0;
    // The icons spring up together, whichever picture comes first.
    list.opacity = 0;
    // On the ladder each boss is beaten once.
    const joy = BattleMode.curMode === EBattleMode.BOSS_CHALLENGE ? Joy.huge : Joy.large;
    const revealed = this.node.all(Festivity)[0]?.celebrate(joy);
    void Promise.all([bindItems(list, rewards), revealed]).then(() => {
      list.opacity = 255;
      for (const icon of list.children) {
        stopTweens(icon);
        icon.setScale(1);
      }
      void appear(list.children);
    });
  }

  private showCountdown(seconds: number): void {
    this.curCountdown = seconds;
    this.part('tipsLabel', Label).text = `倒计时: ${seconds}秒`;
  }

  private readonly clock = (): void => {
    // An offer may have come over it.
    if (UIFramework.getTop() !== this.page) return;
    if (this.curCountdown > 1) this.showCountdown(this.curCountdown - 1);
    else this.nextLevel();
  };

  /** Goes on to the tower's next floor, and from there on by itself. */
  nextLevel(): void {
    battleSources.tower.setAutoFight(true);
    this.close();
    this.nextLV();
  }

  nextLV(): void {
    battleSources.tower.continueClimb();
  }

  /** The first levels of some chapters come with an offer. */
  override _afterOpen(): void {
    const { winJumpIds, currentLevel } = AdventureData.Instance;
    if (App.instance.isAudit || !winJumpIds.includes(currentLevel)) return;
    if (!PayData.Instance.isBuyAnyPay(EChargeType.firstPay)) void openUITeam('UI_FirstPay');
    else if (!PayData.Instance.isBuyAnyPay(EChargeType.SecondPay)) void openUITeam('UI_SecondPay');
  }

  override _afterClose(): void {
    this.unschedule(this.clock);
    BattleMode.leave(true);
  }
}
