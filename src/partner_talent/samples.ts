import './talent/TalentData';
import { EventMgr } from '../core/EventMgr';
import { TimeMgr } from '../core/TimeMgr';
import { RoleData } from '../hero/RoleData';
import { enterSampleHeroes } from '../hero/samples';
import { CMD, serverproto } from '../net/schema';
import { PartnerData, type PartnerRow } from './partner/PartnerData';

export const samplePartner = (id: number): PartnerRow => PartnerData.Instance.partnerMap.get(id)!;

/** For pictures: a team of five, with gifts waiting, and with or without a feast under way. */
export function enterSampleTeam(feasting = false): void {
  enterSampleHeroes();
  const { NetEvent } = EventMgr.Instance;
  RoleData.Instance.rolebase.jobStage = 14;
  NetEvent.Dispatch(
    CMD.SC_ITEM_CHANGE_NTF,
    new serverproto.SCItemChangeNtf({ itemList: [{ id: 1, configId: 110, num: 64 }] }),
  );
  const giftReward = [{ key: 2, value: 20 }];
  const now = TimeMgr.Instance.serverTimeSec;
  const data = {
    partner: {
      101: new serverproto.PartnerData({ configId: 101, level: 26, exp: 18 }),
      102: new serverproto.PartnerData({ configId: 102, level: 12, exp: 4, levelExtra: [{ key: 4, value: 150 }] }),
      103: new serverproto.PartnerData({ configId: 103, level: 4, exp: 1, giftReward }),
      104: new serverproto.PartnerData({ configId: 104, level: 2, exp: 3 }),
      105: new serverproto.PartnerData({ configId: 105, level: 0, exp: 0, giftReward }),
    },
    teamLevel: 9,
    feastCount: 2,
    feastLineup: feasting ? [101, 102] : [101],
    ...(feasting && { feastStart: now - 215, feastEnd: now + 385 }),
  };
  NetEvent.Dispatch(
    CMD.SC_TEAM_CHANGE_NTF,
    new serverproto.SCTeamChangeNtf({ data: new serverproto.RolePartner(data) }),
  );
}

/** Book, level and pieces. */
const books = [
  [700100, 7, 82],
  [700200, 4, 12],
  [700400, 2, 20],
  [700700, 3, 10],
  [700900, 1, 0],
  [701200, 2, 15],
  [701600, 12, 64],
  [701900, 3, 10],
  [702000, 3, 0],
  [703100, 4, 30],
  [703700, 2, 10],
  [703800, 2, 0],
  [704800, 3, 20],
  [705500, 1, 0],
  [705600, 2, 0],
] as const;

/** For pictures: a player with a fifth of the books, three of them in battle. */
export function enterSampleScholar(): void {
  enterSampleHeroes();
  const slots: Record<number, Record<number, number>> = { 701600: { 1: 790005, 2: 790103 }, 700100: { 1: 790201 } };
  const roleTalent = {
    talentBookList: Object.fromEntries(
      books.map(([bookId, bookLevel, pieces]) => [
        bookId,
        { bookId, bookLevel, pieces, bookSlot: slots[bookId] ?? {} },
      ]),
    ),
    glyphsList: { 790001: 4, 790002: 1, 790004: 1, 790101: 2, 790102: 2, 790201: 1, 790207: 1 },
    battleTalent: { 1: 701600, 2: 703100, 3: 704800 },
    comboLevel: { 2: 1 },
    summonData: { poolId: 4, exCount: 63 },
    summonItemCount: 150,
    freeCount: 2,
  };
  EventMgr.Instance.NetEvent.Dispatch(
    CMD.SC_TALENT_INFO_CHANGE_NTF,
    new serverproto.SCTalentInfoChangeNtf({ roleTalent }),
  );
}
