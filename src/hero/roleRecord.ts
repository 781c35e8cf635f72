// The first record is made as the program loads.
import '../net/schema/generated/classes';
import { serverproto } from '../net/schema';

/** Amounts that travel as 64-bit values and are plain numbers here. */
const amounts = [
  'spar',
  'coin',
  'rmb',
  'baseExp',
  'fightPower',
  'totalRecharge',
  'vipExp',
  'dailyResetTimeStamp',
] as const;

type Amount = (typeof amounts)[number];

/** Members that other data objects take from the same notices. */
type Elsewhere = 'heroId' | 'nickName' | 'funUnlock' | 'battleAttrList';

/** The role's base record as the client keeps it. */
export type RoleRecord = Omit<serverproto.RoleBase, Amount | Elsewhere> & Record<Amount, number>;

/** Nobody yet: no money, level 0. */
export function emptyRole(): RoleRecord {
  const role = new serverproto.RoleBase({ jobTask: [], resList: [], cguide: [], mapAnimation: [] }) as object;
  return Object.assign(role as RoleRecord, Object.fromEntries(amounts.map(name => [name, 0])));
}
