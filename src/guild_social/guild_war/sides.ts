import { EHerosCanyonBattleArea as Area } from '../../core/Enums';
import type { serverproto } from '../../net/schema';

export const areas = [Area.COMMANDERS_QUARTERS, Area.IRON_MINE, Area.STABLE, Area.OUTPOST] as const;
const slotNames = ['Captain', 'Iron', 'Horse', 'Outpost'] as const;

export interface SlotData {
  uid: string;
  hp: number;
  maxhp: number;
  lives: number;
  /** Flags won. */
  flag: number;
  /** Challenges left. */
  battlesNumber: number;
}

export interface AreaMember {
  slotData: SlotData;
  guildMember: serverproto.CrossGuildBattleGuildMemberData;
}

/** One guild of the room. */
export interface SideRecord {
  guildId: string;
  guildName: string;
  guildFlag: number;
  serviceName: string;
  areaMembers: ReadonlyMap<Area, readonly AreaMember[]>;
  totalFlagNumber: number;
  isAllDead: boolean;
}

export interface MemberRank {
  uid: string;
  guildId: string;
  hp: number;
  /** Flags won. */
  score: number;
  /** Challenges left. */
  challengesNum: number;
  briefInfo: serverproto.PlayerBriefInfo | null;
  rank: number;
}

export const isDead = ({ slotData }: AreaMember): boolean => slotData.lives <= 0;

export const placedMembers = (side: SideRecord | undefined): AreaMember[] =>
  areas.flatMap(area => side?.areaMembers.get(area) ?? []);

/** Rounded down. */
export const hpPercent = (slot: Pick<SlotData, 'hp' | 'maxhp'> | undefined): number =>
  slot?.maxhp ? Math.floor((100 * slot.hp) / slot.maxhp) : 0;

/** Places without a record in `members` are left out. */
export function sideRecord(
  { guildId, guildName, guildFlag, serviceName, fieldData }: serverproto.CrossGuildBattleGuildData,
  members: readonly serverproto.CrossGuildBattleGuildMemberData[],
): SideRecord {
  const byUid = new Map(members.map(member => [String(member.uid), member]));
  const lists = slotNames.map(name =>
    (fieldData?.[name]?.members ?? []).flatMap(({ uid, hp, maxhp, lives, flag, battlesNumber }): AreaMember[] => {
      const guildMember = byUid.get(String(uid));
      const slotData = { uid: String(uid), hp: Number(hp), maxhp: Number(maxhp), lives, flag, battlesNumber };
      return guildMember ? [{ slotData, guildMember }] : [];
    }),
  );
  const placed = lists.flat();
  return {
    guildId: String(guildId),
    guildName,
    guildFlag,
    serviceName,
    areaMembers: new Map(areas.map((area, i) => [area, lists[i]!])),
    totalFlagNumber: placed.reduce((sum, { slotData }) => sum + slotData.flag, 0),
    isAllDead: placed.every(isDead),
  };
}

/** By flags, then hit points, then the lower id. Ids are too long for numbers. */
export function rankMembers(side: SideRecord): MemberRank[] {
  const byId = (a: string, b: string) => a.length - b.length || (a < b ? -1 : 1);
  return placedMembers(side)
    .sort(({ slotData: a }, { slotData: b }) => b.flag - a.flag || b.hp - a.hp || byId(a.uid, b.uid))
    .map(({ slotData: { uid, hp, flag, battlesNumber }, guildMember: { briefInfo } }, i) => ({
      uid,
      guildId: side.guildId,
      hp,
      score: flag,
      challengesNum: battlesNumber,
      briefInfo,
      rank: i + 1,
    }));
}
