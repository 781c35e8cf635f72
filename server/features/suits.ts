import { EUnlockId } from '../../src/core/Enums';
import { CMD, serverproto } from '../../src/net/schema';
import type { Feature } from '../game/Feature';
import { refuse, request } from '../game/requests';
import { numberGroups, type Tables } from '../game/Tables';
import type { Turn } from '../game/Turn';
import { type Suit, showWorn, suitsOf } from './worn';

const { ErrorCode } = serverproto;

const effectsOf = (tables: Tables, suitId: number) => tables.rows('SuitCfg').filter(({ SUitID }) => SUitID === suitId);

/** A suit of which the role has collected something. */
function collected({ role }: Turn, suitId: number): Suit {
  return suitsOf(role).suits[suitId] ?? refuse(ErrorCode.ERROR_ITEM_NOT_FOUND);
}

/** The attribute that each active piece of a suit adds. */
function pieceAttributes(tables: Tables, { suitId, suitList }: Suit): (readonly number[])[] {
  const { TypeIcon = '', TypeAtt = '' } = effectsOf(tables, suitId)[0] ?? {};
  const slots = numberGroups(TypeIcon).map(([id = 0]) => tables.row('EquipCfg', id)?.EquipType);
  return numberGroups(TypeAtt).filter((_, i) =>
    suitList.some(({ equipType, active }) => active && equipType === slots[i]),
  );
}

/** Collected pieces of suits are activated, then the suit's effects. Pieces always count, effects while the suit is worn. */
export const suits: Feature = {
  unlock: EUnlockId.suits,

  requests: [
    request(CMD.CS_EQUIP_SUIT_ACTIVE_REQ, CMD.SC_EQUIP_SUIT_ACTIVE_ACK, (turn, { suitId, suitType }) => {
      const suit = collected(turn, suitId);
      const piece =
        suit.suitList.find(({ equipType }) => equipType === suitType) ?? refuse(ErrorCode.ERROR_ITEM_NOT_FOUND);
      if (piece.active) refuse();
      piece.active = true;
      showWorn(turn, suit);
      return undefined;
    }),

    request(CMD.CS_EQUIP_SUIT_COUNT_ACTIVE_REQ, CMD.SC_EQUIP_SUIT_COUNT_ACTIVE_ACK, (turn, { suitId, suitCount }) => {
      const suit = collected(turn, suitId);
      if (!effectsOf(turn.game.tables, suitId).some(({ SuitNum }) => SuitNum === suitCount)) refuse();
      if (suit.suitActive.includes(suitCount) || suit.suitList.filter(({ active }) => active).length < suitCount)
        refuse();
      suit.suitActive = [...suit.suitActive, suitCount].sort((a, b) => a - b);
      showWorn(turn, suit);
      return undefined;
    }),

    request(CMD.CS_EQUIP_SUIT_USE_REQ, CMD.SC_EQUIP_SUIT_USE_ACK, (turn, { suitId }) => {
      if (suitId && !collected(turn, suitId).suitActive.length) refuse();
      suitsOf(turn.role).used = suitId;
      showWorn(turn);
      return undefined;
    }),
  ],

  fight(role) {
    const { suits: all, used } = suitsOf(role);
    return { suitData: all[used] };
  },

  *attributes(role, tables) {
    const { suits: all, used } = suitsOf(role);
    const effects = effectsOf(tables, used).filter(({ SuitNum }) => all[used]?.suitActive.includes(SuitNum));
    const pairs = [
      ...Object.values(all).flatMap(suit => pieceAttributes(tables, suit)),
      ...effects.flatMap(({ SuitAtt }) => numberGroups(SuitAtt)),
    ];
    for (const [key = 0, value = 0] of pairs) yield [key, value];
  },
};
