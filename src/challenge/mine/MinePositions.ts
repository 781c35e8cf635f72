import { EMineStatus } from '../../core/Enums';
import { SingleBase } from '../../core/SingleFactory';
import { secondsUntil, TimeMgr } from '../../core/TimeMgr';
import { UserData } from '../../login/UserData';
import { serverproto } from '../../net/schema';
import { MineCFGUtils } from './MineCFGUtils';

export type Position = serverproto.BattleStormPosIdxData;

/** The holder of a position. */
export interface Occupant {
  isRobot: boolean;
  user: serverproto.PlayerBriefInfo | undefined;
  /** The robot's id or the player's uid. */
  targetUid: string;
  isSelf: boolean;
  hasGuild: boolean;
  guildId?: string;
  guildName?: string;
  banner?: number;
}

/** The map as the server last showed it, and what follows from it. The base of `MineData`. */
export class MinePositions extends SingleBase {
  private readonly m_battleStormPosData = new Map<number, Position>();

  setBattleStormPosData(id: number, record?: Position | null): void {
    if (id) this.m_battleStormPosData.set(id, record ?? new serverproto.BattleStormPosIdxData());
  }

  /** Takes the holder off a position; without an id, forgets all positions. */
  clearBattleStormPosData(id?: number): void {
    if (!id) {
      this.m_battleStormPosData.clear();
      return;
    }
    const { totalScore = 0, playerCount = 0 } = this.getMineData(id) ?? {};
    const left = { posIdx: id, totalScore, playerCount: Math.max(0, playerCount - 1) };
    this.setBattleStormPosData(id, new serverproto.BattleStormPosIdxData(left));
  }

  /** Whether the map has been read. The player's own position comes by itself. */
  get isKnown(): boolean {
    return this.m_battleStormPosData.size > 1;
  }

  getMineData(id = 0): Position | undefined {
    return this.m_battleStormPosData.get(id);
  }

  getMineStatus(id = 0): EMineStatus {
    const record = this.getMineData(id);
    if (!record) return EMineStatus.NONE;
    const unlock = this.getMineUnlockProgress(id);
    if (unlock && unlock.current < unlock.need) return EMineStatus.LOCK;
    return record.ownerRobotId || record.ownerBrief ? EMineStatus.OCCUPY : EMineStatus.FREE;
  }

  getMineUnlockProgress(id: number): { current: number; need: number } | undefined {
    const rule = MineCFGUtils.getCFGUnlock(id);
    return rule && { current: this.getMineData(id)?.totalScore ?? 0, need: rule.need };
  }

  /** The position that the player holds, or somebody else. */
  getCurrentOccupyMineId(uid = UserData.Instance.id): number | undefined {
    for (const [id, { ownerBrief }] of this.m_battleStormPosData) {
      if (ownerBrief && String(ownerBrief.uid) === uid) return id;
    }
    return undefined;
  }

  getMineOccupyUser(id?: number): Occupant | undefined {
    if (this.getMineStatus(id) !== EMineStatus.OCCUPY) return undefined;
    const { ownerRobotId, ownerBrief, guildId, guildName, banner } = this.getMineData(id)!;
    const isRobot = ownerRobotId > 0;
    const user = isRobot ? undefined : ownerBrief!;
    const targetUid = String(user?.uid ?? ownerRobotId);
    const hasGuild = !isRobot && Number(guildId) > 0;
    const occupant = { isRobot, user, targetUid, isSelf: targetUid === UserData.Instance.id, hasGuild };
    return hasGuild ? { ...occupant, guildId: String(guildId), guildName, banner } : occupant;
  }

  getMineOccupyRobotFightPower(id: number): number | undefined {
    return this.getMineOccupyUser(id)?.isRobot ? Number(this.getMineData(id)!.robotFightPower) : undefined;
  }

  getMineRewardLeftTime(id?: number): number {
    return secondsUntil(this.getMineData(id)?.ownerEndTime);
  }

  getMineProtectLeftTime(id?: number): number {
    return secondsUntil(this.getMineData(id)?.ownerProtectEndTime);
  }

  getMineIsProtecting(id: number): boolean {
    return this.getMineProtectLeftTime(id) > 0 && this.getMineStatus(id) === EMineStatus.OCCUPY;
  }

  getMineOccupyEnable(id: number): boolean {
    return this.getMineStatus(id) === EMineStatus.FREE;
  }

  getMineChallengeEnable(id: number): boolean {
    if (MineCFGUtils.getCFGOccupyNumLimit(id) === 0 || this.getMineIsProtecting(id)) return false;
    return this.getMineOccupyUser(id)?.isSelf === false;
  }

  /** Whether somebody holds a position that can be challenged now. */
  isWithinReach(uid: string): boolean {
    return this.getMineChallengeEnable(this.getCurrentOccupyMineId(uid) ?? 0);
  }

  /** Whether some player's holding has run out since the positions were read. */
  tickOccupyMineEndData(): boolean {
    const now = TimeMgr.Instance.serverTime;
    return [...this.m_battleStormPosData.values()].some(one => one.ownerBrief && now > Number(one.ownerEndTime));
  }
}
