import { BattleData } from '../../battle/BattleData';
import { BattleMode, EBattleMode } from '../../battle/BattleMode';
import { ArenaData } from '../../challenge/arena/ArenaData';
import { G_ActivityPvpArenaData } from '../../challenge/cross_arena/ActivityPvpArenaData';
import { G_MineData } from '../../challenge/mine/MineData';
import { TowerData } from '../../challenge/tower/TowerData';
import { G_WorldBossData } from '../../challenge/world_boss/WorldBossData';
import {
  ARENA_MSG,
  BATTLE_MSG,
  COMMON_MSG,
  DATA_CHANGE,
  EUnlockId,
  GUIDE_KEY,
  LEADER_BOSS_MSG,
} from '../../core/Enums';
import { logger } from '../../core/Logger';
import { i18nLanguage } from '../../core/language';
import { TableHelper } from '../../core/TableHelper';
import { player } from '../../data/player';
import { assets, register } from '../../engine';
import { pictured } from '../../engine/assets/Atlas';
import { guideOpenUI, openUI } from '../../ui/page/opening';
import { PopWindow } from '../../ui/window/PopWindow';
import { G_FunUnlockMgr } from '../FunUnlockMgr';
import { GuideData } from '../guide/GuideData';
import { showEntry } from './HubEntry';

const changes = [
  COMMON_MSG.FUN_UNLOCK,
  ARENA_MSG.ON_ARENA_CHANGE,
  BATTLE_MSG.BOSS_CHALLENGE_SWAP,
  LEADER_BOSS_MSG.ON_LEARDER_BOSS_DATA_UPDATE,
];
const dataChanges = [DATA_CHANGE.TOWER_ROLE, DATA_CHANGE.WORLD_BOSS, DATA_CHANGE.MINE_DATA];

const challengesLeft = (num: number) => i18nLanguage('txt_challenge_left', { num });

/** The ways to all kinds of challenges. The hub closes behind whatever it opens. */
export class UI_LeaderList extends PopWindow {
  static {
    register(UI_LeaderList, 'UI_LeaderList');
  }

  override _onLoad(): void {
    for (const change of changes) this.on(change, this.refresh);
    this.onChangeOf(dataChanges, this.refresh);
  }

  override init(): void {
    this.refresh();
    const again = () => this.valid && this.refresh();
    const battles = BattleData.Instance;
    if (player.isFunUnlock(EUnlockId.bossChallenge)) {
      if (!battles.bossChallengeInfo) void battles.reqBossChallengeInfo(again);
      this.fetchBosses().catch(error => logger.warn('The bosses were not fetched ahead', error));
    }
    if (!player.isFunUnlock(EUnlockId.tower)) return;
    TowerData.Instance.towerInfo().then(again, error => logger.warn('The tower did not answer', error));
  }

  /** Behind the hub's own pictures those of the ladder's first rows in view. */
  private async fetchBosses(): Promise<void> {
    await pictured();
    const current = BattleData.Instance.bossChallengeInfo?.curLevel ?? 1;
    const rows = TableHelper.getAllConfigs('BossLvCfg').filter(({ Id }) => Math.abs(Id - current) <= 3);
    await assets.fetchImages(rows.map(({ Head }) => `NpcBody/${Head}`));
  }

  private refresh(): void {
    const ladder = BattleData.Instance.bossChallengeInfo;
    showEntry(this.part('btnBossChallenge'), {
      open: player.isFunUnlock(EUnlockId.bossChallenge),
      counter: ladder && `扫荡次数:${ladder.swapCount}`,
      badge: BattleData.Instance.isBossChallengeRed() && 'hint',
    });
    const arena = ArenaData.Instance;
    showEntry(this.part('btnArena'), {
      open: player.isFunUnlock(EUnlockId.arena),
      counter: arena.arenaNtf && `挑战次数:${arena.arenaNtf.challengeCount}`,
      badge: arena.isHaveChallengeNum() && 'hint',
    });
    const tower = TowerData.Instance;
    showEntry(this.part('btnTower'), {
      open: player.isFunUnlock(EUnlockId.tower),
      counter: tower.roleTower && `当前层数:${Math.min(tower.floor, tower.maxLv)}`,
      badge: tower.hasRedPoint() && 'hint',
    });
    const fights = G_WorldBossData.getBossChallengeCount();
    showEntry(this.part('btn_worldBoss'), {
      open: player.isFunUnlock(EUnlockId.worldBoss),
      // The limit comes with the first record.
      counter: fights.limit ? challengesLeft(fights.limit - fights.num) : undefined,
    });
    showEntry(this.part('btn_mine'), {
      open: player.isFunUnlock(EUnlockId.mine),
      counter: challengesLeft(G_MineData.getChallengeLeftTime()),
    });
    showEntry(this.part('btn_pvp_arena'), { open: player.isFunUnlock(EUnlockId.crossArena) });
  }

  // Entries

  async leader(): Promise<void> {
    if (!G_FunUnlockMgr.checkUnlockAndTip(EUnlockId.bossChallenge)) return;
    // Now, or the end of the tap would drop the guide while the reply is on its way.
    GuideData.Instance.setDelay(GUIDE_KEY.challengeBoss);
    if (!(await this.ask(() => BattleData.Instance.reqBossChallengeInfo(), { reads: true }))) return;
    void this.giveWay(guideOpenUI(GUIDE_KEY.challengeBoss, 'UI_Leader'));
  }

  arena(): void {
    if (!G_FunUnlockMgr.checkUnlockAndTip(EUnlockId.arena)) return;
    GuideData.Instance.setDelay(GUIDE_KEY.challengeJjc);
    const open = () => {
      if (!this.valid || this.isClose) return;
      void this.giveWay(guideOpenUI(GUIDE_KEY.challengeJjc, 'UI_ArenaMain'));
    };
    ArenaData.Instance.sendArenaReq(() => this.valid && this.scheduleOnce(open, 0.02));
  }

  tower(): void {
    if (!G_FunUnlockMgr.checkUnlockAndTip(EUnlockId.tower)) return;
    GuideData.Instance.setDelay(GUIDE_KEY.challengeTower);
    void this.giveWay(BattleMode.Enter(EBattleMode.TOWER));
  }

  async worldBoss(): Promise<void> {
    if (!G_FunUnlockMgr.checkUnlockAndTip(EUnlockId.worldBoss)) return;
    GuideData.Instance.setDelay(GUIDE_KEY.challengeWorldboss);
    const data = G_WorldBossData;
    if (!data.getCurrentBossId() && !(await this.ask(() => data.requestBossInfo(), { reads: true, key: 'worldBoss' })))
      return;
    void this.giveWay(openUI('UI_WorldBoss'));
  }

  async mine(): Promise<void> {
    if (!G_FunUnlockMgr.checkUnlockAndTip(EUnlockId.mine)) return;
    GuideData.Instance.setDelay(GUIDE_KEY.challengeStorm);
    const data = G_MineData;
    if (!data.isKnown && !(await this.ask(() => data.requestBattleStormPlayInfo(), { reads: true, key: 'mine' })))
      return;
    void this.giveWay(openUI('UI_Mine'));
  }

  crossArena(): void {
    if (!G_FunUnlockMgr.checkUnlockAndTip(EUnlockId.crossArena)) return;
    const running = G_ActivityPvpArenaData.isActivityBattleStart();
    void this.giveWay(openUI(running ? 'UI_ActivityPvpArena' : 'UI_ActivityPvpArenaPreview'));
  }
}
