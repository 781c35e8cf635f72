import { App } from '../../core/App';
import { BATTLE_MSG, BATTLE_REPLAY_MSG, COMMON_MSG } from '../../core/Enums';
import { logger } from '../../core/Logger';
import { i18nLanguage } from '../../core/language';
import { Label, register, Sprite } from '../../engine';
import { UserData } from '../../login/UserData';
import { BundleMgr } from '../../ui/assets/BundleMgr';
import { UIbase } from '../../ui/window/UIbase';
import { BattleMode, EBattleMode } from '../BattleMode';
import { BattleMgr } from '../modes/BattleMgr';
import { BattlePlayer } from '../replay/BattlePlayer';
import { MAX_ROUNDS } from '../sim';
import { firstSkippableRound, nextBattleSpeed, showBattleSpeed } from './battleSpeed';
import { FighterStatus } from './FighterPlate';
import { item_war_card_list } from './item_war_card_list';
import { SkillNames } from './SkillNames';

/** The world boss's own layout that counts the damage; its window has `init` and `Show`. */
const bossStageLayout = 'UI/battle/WorldBossStage';

/** Lies over the field during a replay: title, round, both sides with their cards, speed and skipping. */
export class UI_Battle extends UIbase {
  static {
    register(UI_Battle, 'UI_Battle');
  }

  static override Instance: UI_Battle | undefined;

  private readonly canJumpRound = firstSkippableRound();
  private canJump = false;

  override _onLoad(): void {
    this.on(BATTLE_REPLAY_MSG.BATTLE_START, () => this.showControls(true));
    this.on(BATTLE_REPLAY_MSG.ROUND_START, this.showRound);
    this.on(BATTLE_MSG.ON_BATTLE_SPEED, this.showSpeed);
    this.on(COMMON_MSG.PRIVILEGE_CHANGE, this.showSpeed);
    this.on(BATTLE_REPLAY_MSG.REPLAY_END, () => this.showControls(false));
    this.bindTouchEnd('changeSpeed', nextBattleSpeed);
    this.bindTouchEnd('skip', this.skip);
  }

  override init(): void {
    const { manager, curMode } = BattleMode;
    const { context } = BattlePlayer.instance;
    BattleMgr.UI = this.part('skillNames', SkillNames);
    this.canJump = false;
    this.part('sceneName', Label).text = i18nLanguage(manager?.title ?? '战斗');
    this.part('changeSpeed').active = !App.instance.isAudit;
    // The dialogue before a fight would lie half over them.
    this.showControls(false);
    this.showSpeed();
    this.showRound(1);
    if (context) {
      this.part('selfPlate', FighterStatus).show(context.self, UserData.Instance.userBase.nick_name);
      this.part('enemyPlate', FighterStatus).show(context.target, manager?.opponentName);
    }
    this.part('cards', item_war_card_list)
      .init()
      .catch(error => logger.error('The cards of the battle cannot be shown', error));
    this.part('worldBoss_stage').clear();
    if (curMode === EBattleMode.WORLD_BOSS) void this.showBossStage();
  }

  showRound(round: number, total = MAX_ROUNDS): void {
    const left = this.canJumpRound - round;
    this.canJump ||= left <= 0;
    this.part('round', Label).text = `${round}/${total}`;
    this.part('jumpRound', Label).text = left > 0 ? `${left}回合后可跳过战斗` : '点击跳过战斗';
    for (const face of this.part('skip').all(Sprite)) face.grey = !this.canJump;
  }

  private showSpeed(): void {
    showBattleSpeed(this.part('changeSpeed'));
  }

  private showControls(shown: boolean): void {
    this.part('controls').active = shown;
  }

  skip(): void {
    if (this.canJump) this.emit(BATTLE_REPLAY_MSG.BATTLE_SKIP);
  }

  private async showBossStage(): Promise<void> {
    try {
      (await BundleMgr.loadPreSync(bossStageLayout, this.part('worldBoss_stage'))).get(UIbase)?.init();
    } catch (error) {
      logger.error('The damage to the world boss cannot be shown', error);
    }
  }

  onBossDamageUpdate(): void {
    void this.part('worldBoss_stage').first(UIbase)?.Show();
  }
}
