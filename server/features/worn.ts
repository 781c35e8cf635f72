import { CMD, type Properties, type serverproto } from '../../src/net/schema';
import { part, type Role } from '../game/Role';
import type { Turn } from '../game/Turn';
import { showBase } from './base';
import { type Piece, piecesOf } from './pieces';

/** What a role has of one suit, in the form in which clients get it. */
export interface Suit {
  suitId: number;
  /** The collected pieces. */
  suitList: { equipType: number; active: boolean }[];
  /** Numbers of pieces whose effects are active. */
  suitActive: number[];
}

/** Suits by their ids, and the one that is worn, or 0. */
export const suitsOf = part('suits', () => ({ suits: {} as Record<number, Suit>, used: 0 }));

/** Counts a piece as collected. Gives its suit when that has changed. */
export function collect(role: Role, { suitId, equipType }: Piece): Suit | undefined {
  if (!suitId) return undefined;
  const { suits } = suitsOf(role);
  const suit = suits[suitId] ?? { suitId, suitList: [], suitActive: [] };
  if (suit.suitList.some(piece => piece.equipType === equipType)) return undefined;
  suit.suitList.push({ equipType, active: false });
  suits[suitId] = suit;
  return suit;
}

/** The worn pieces and all suits, as the client gets them at login. */
export function wornRecord(role: Role): Properties<serverproto.RoleEquip> {
  const { suits, used } = suitsOf(role);
  const equipSlotList = Object.values(piecesOf(role).worn).map(equip => ({ equip }));
  return { equipSlotList, suitData: Object.values(suits), usedSuitId: used };
}

/** What the role wears has changed, or one of its suits. */
export function showWorn(turn: Turn, changed?: Suit): void {
  turn.changed(CMD.SC_EQUIP_CHANGE_NTF, () => {
    const { equipSlotList, usedSuitId } = wornRecord(turn.role);
    return { equipList: equipSlotList, suitData: changed ? [changed] : [], usedSuitId };
  });
  showBase(turn);
}
