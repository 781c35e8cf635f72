import { registerData } from '../core/DataMgr';
import { ELocalStorage } from '../core/ELocalStorage';
import { BASE_ATTR, BATTLE_MSG, COMMON_MSG, LEADER_BOSS_MSG } from '../core/Enums';
import { EventMgr } from '../core/EventMgr';
import { LocalStorage } from '../core/LocalStorage';
import { logger } from '../core/Logger';
import { RoleData } from '../hero/RoleData';
import { Refusal } from '../net/Refusal';
import { refusedWith } from '../net/request';
import { CMD, serverproto } from '../net/schema';
import { WS } from '../net/WS';
import { PartnerData } from '../partner_talent/partner/PartnerData';
import { showTips } from '../ui/feedback/tips';
import { BattleMode, type EBattleMode } from './BattleMode';
import { reportFight } from './fightReport';

const maxMana = 10_000;

const tellLadder = () => EventMgr.Instance.GameEvent.Dispatch(LEADER_BOSS_MSG.ON_LEARDER_BOSS_DATA_UPDATE);

/** A kind of fight; where the player chooses the opponent, the opponent's uid or the id of the robot. */
export type Fight = EBattleMode | string;

/** The role's battle attributes, the speed of replays and the state of the boss ladder. */
export class BattleData {
  static readonly Instance = new BattleData();

  /** Values by `BASE_ATTR`, as the server sent them last. */
  attrs: readonly { key: number; value: number }[] = [];
  /** Absent until `reqBossChallengeInfo` was answered. */
  bossChallengeInfo: serverproto.SCBossChallengeInfoGetAck | undefined;
  /** Sweeps are sent without asking first. */
  ignoreLeaderConfirm = false;
  private speed = 1;

  init(): void {
    const { NetEvent, GameEvent } = EventMgr.Instance;
    NetEvent.Register(CMD.SC_STARTUP_INFO_NTF, this.onStartup, this);
    NetEvent.Register(CMD.SC_ROLE_BASE_INFO_NTF, this.onRoleBase, this);
    NetEvent.Register(CMD.SC_BOSS_INFO_CHANGE_NTF, this.onBossInfoChange, this);
    // That notice does not tell of the sweeps by video.
    GameEvent.Register(COMMON_MSG.NEW_DAY, this.fetchLadderAgain, this);
  }

  /** Drops the state of the player who signed out. */
  clear(): void {
    BattleMode.abandon();
    this.attrs = [];
    this.bossChallengeInfo = undefined;
    this.ignoreLeaderConfirm = false;
    this.speed = 1;
  }

  private onStartup(notice: serverproto.SCStartupInfoNtf): void {
    this.onRoleBase(notice);
    // A lost connection may have taken changes with it, or the reply of a sweep or a win.
    this.fetchLadderAgain();
  }

  private fetchLadderAgain(): void {
    if (this.bossChallengeInfo) void this.reqBossChallengeInfo(tellLadder);
  }

  private onRoleBase({ roleBase }: Pick<serverproto.SCRoleBaseInfoNtf, 'roleBase'>): void {
    if (roleBase) this.attrs = roleBase.battleAttrList.map(({ key, value }) => ({ key, value: Number(value) }));
  }

  getProp(attrId: number): number {
    const entry = this.attrs.find(({ key }) => key === attrId);
    if (!entry) return 0;
    return attrId === BASE_ATTR.maxMp ? maxMana : entry.value;
  }

  getBattleBgUrl(level: { UIBg: string }): string {
    return `BattleBG/${level.UIBg}`;
  }

  // Defeats

  /** The fight power with which each fight was lost last, also before this login. */
  private get defeats(): Record<string, number> {
    return JSON.parse(String(LocalStorage.get(ELocalStorage.defeats) ?? '{}'));
  }

  noteDefeat(fight: Fight): void {
    const power = RoleData.Instance.getPower();
    const hopeless = Object.entries(this.defeats).filter(([, lost]) => power <= lost);
    LocalStorage.set(ELocalStorage.defeats, JSON.stringify({ ...Object.fromEntries(hopeless), [fight]: power }));
  }

  /** A fight that was lost would be lost again, until the player is stronger. */
  isHopeless(fight: Fight): boolean {
    return RoleData.Instance.getPower() <= (this.defeats[fight] ?? -1);
  }

  // Speed

  get allowMaxBattleSpd(): number {
    return PartnerData.Instance.getFightMaxSpeed();
  }

  /** From 1 to `allowMaxBattleSpd`; remembered for the role on this device. */
  get battleSpeed(): number {
    return this.speed;
  }

  set battleSpeed(wanted: number | undefined) {
    const speed = Math.min(wanted || 1, this.allowMaxBattleSpd);
    if (speed === this.speed) return;
    this.speed = speed;
    LocalStorage.set(ELocalStorage.battleSpeed, speed);
    EventMgr.Instance.GameEvent.Dispatch(BATTLE_MSG.ON_BATTLE_SPEED, speed);
  }

  /** Takes the speed that was chosen last, as far as the player has it now. */
  recallSpeed(): void {
    this.battleSpeed = Number(LocalStorage.get(ELocalStorage.battleSpeed));
  }

  // Boss ladder

  /** Fetches the state of the ladder. False, and no callback, when no reply came. */
  async reqBossChallengeInfo(callback?: () => void): Promise<boolean> {
    const reply = await WS.sendMsg(
      CMD.CS_BOSS_CHALLENGE_INFO_GET_REQ,
      null,
      CMD.SC_BOSS_CHALLENGE_INFO_GET_ACK,
      () => {},
    );
    if (!reply) return false;
    logger.log('reqBossChallengeInfo.ret', reply);
    this.bossChallengeInfo = reply;
    callback?.();
    return true;
  }

  /** Asks to fight the next boss. The callback runs, and the answer is true, only when the server agrees. */
  async reqBossChallenge(callback?: (error: number) => void): Promise<boolean> {
    const reply = await WS.sendMsg(CMD.CS_BOSS_CHALLENGE_REQ, null, CMD.SC_BOSS_CHALLENGE_ACK, () => {});
    if (!reply) return false;
    if (reply.error) showTips(`请求首领战:${reply.error}`);
    else callback?.(reply.error);
    EventMgr.Instance.GameEvent.Dispatch(BATTLE_MSG.BOSS_CHALLENGE_SWAP);
    return !reply.error;
  }

  /**
   * Claims the reward of a boss battle once its replay has ended. The callback runs, and the answer is true, only when it
   * was granted.
   */
  async reqBossChallengeReward(
    battleResult: boolean,
    callback?: (items: serverproto.KeyValueType[]) => void,
    replay?: Promise<unknown>,
  ): Promise<boolean> {
    const { CS_BOSS_CHALLENGE_REWARD_REQ, SC_BOSS_CHALLENGE_REWARD_ACK } = CMD;
    let reply: serverproto.SCBossChallengeRewardAck;
    try {
      reply = await reportFight(CS_BOSS_CHALLENGE_REWARD_REQ, { battleResult }, SC_BOSS_CHALLENGE_REWARD_ACK, replay);
    } catch (error) {
      const code = error instanceof Refusal && error.code;
      void showTips(code ? `首领战斗结束 ErrorCode:${code}` : 'txt_battle_no_reply');
      return false;
    }
    if (this.bossChallengeInfo) this.bossChallengeInfo.curLevel = reply.curLevel;
    callback?.(reply.itemList);
    EventMgr.Instance.GameEvent.Dispatch(BATTLE_MSG.ON_BOSS_CHALLENGE_END);
    // With the first boss beaten there is something to sweep.
    if (reply.curLevel === 2) EventMgr.Instance.GameEvent.Dispatch(BATTLE_MSG.BOSS_CHALLENGE_SWAP);
    return true;
  }

  /** Sweeps the last beaten boss. Rejects with a `Refusal`. */
  async reqBossChallengeSwap(style = serverproto.ReqStyle.StyleNone): Promise<serverproto.SCBossSwapAck> {
    const request = new serverproto.CSBossSwapReq({ style });
    const reply = await WS.sendMsg(CMD.CS_BOSS_SWAP_REQ, request, CMD.SC_BOSS_SWAP_ACK, () => {});
    if (!reply) throw new Refusal(0);
    const info = this.bossChallengeInfo;
    if (info) info.adSwapCount = reply.adSwapCount;
    if (reply.error) throw refusedWith(reply.error);
    if (info) info.swapCount = reply.swapCount;
    return reply;
  }

  /** A boss is beaten and no sweep was used today. */
  isBossChallengeRed(): boolean {
    const info = this.bossChallengeInfo;
    return !!info && info.swapCount === info.totalSwapCount && info.curLevel > 1;
  }

  private onBossInfoChange(notice: serverproto.SCBossInfoChangeNtf): void {
    if (!this.bossChallengeInfo) return;
    this.bossChallengeInfo.swapCount = notice.leftSwapCount;
    this.bossChallengeInfo.totalSwapCount = notice.totalSwapCount;
    tellLadder();
  }
}

registerData('BattleData', () => BattleData.Instance);
