import { EItemId } from '../../src/core/Enums';
import { CMD, serverproto } from '../../src/net/schema';
import { happen } from '../game/events';
import type { Feature } from '../game/Feature';
import { refuse, request } from '../game/requests';
import type { Turn } from '../game/Turn';
import { showChest } from './chest';
import { growth } from './growth';
import { type Amount, amounts, give } from './items';
import { makePiece, type Piece, piecesOf } from './pieces';
import { privilege } from './privileges';
import { collect, showWorn, wornRecord } from './worn';

const { TaskEvent, ErrorCode, Privilege, ResType } = serverproto;

/** The privileges that raise, by percent, what a piece gives of an item. */
const breakDownBonus: Record<number, number> = {
  [EItemId.coin]: Privilege.Equip_Decompose_Coin,
  [EItemId.exp]: Privilege.Equip_Decompose_Exp,
};

/** Takes a piece from the field. */
function pickUp(turn: Turn, id: number): Piece {
  const { fallen } = piecesOf(turn.role);
  const place = fallen.findIndex(piece => piece.id === id);
  if (place < 0) refuse(ErrorCode.ERROR_ITEM_NOT_FOUND);
  showChest(turn);
  return fallen.splice(place, 1)[0]!;
}

/** Breaks down a piece that the role no longer has. At one role level, every piece gives the same. */
function breakDown(turn: Turn): Amount[] {
  happen(turn, TaskEvent.Decompose_Equip_Count);
  const worth = amounts(turn.game.tables.levelRow('RoleLvCfg', growth(turn.role).level).EquipResolve);
  const bonus = (item: number) => (item in breakDownBonus ? privilege(turn, breakDownBonus[item]!) : 0);
  return give(
    turn,
    worth.map(({ key, value }) => ({ key, value: value + Math.round((value * bonus(key)) / 100) })),
  );
}

/** Equipment that is worn, and what becomes of the pieces on the field. */
export const equipment: Feature = {
  requests: [
    request(
      CMD.CS_EQUIP_UP_REQ,
      // A replaced piece that breaks down has something to give.
      ({ autoDecompo }) => (autoDecompo ? CMD.SC_EQUIP_DECOMPOSE_ACK : CMD.SC_EQUIP_UP_ACK),
      (turn, { equipId, autoDecompo }) => {
        const { worn, fallen } = piecesOf(turn.role);
        const piece = pickUp(turn, equipId);
        const former = worn[piece.equipType];
        worn[piece.equipType] = piece;
        showWorn(turn, collect(turn.role, piece));
        if (former && autoDecompo) return { itemList: breakDown(turn) };
        if (former) fallen.push(former);
        return undefined;
      },
    ),

    request(CMD.CS_EQUIP_DECOMPOSE_REQ, CMD.SC_EQUIP_DECOMPOSE_ACK, (turn, { equipId }) => {
      // A piece of a suit is collected whether it is worn or broken down.
      const suit = collect(turn.role, pickUp(turn, equipId));
      if (suit) showWorn(turn, suit);
      return { itemList: breakDown(turn) };
    }),
  ],

  afterStartup: ({ role }, connection) =>
    connection.push(CMD.SC_STARTUP_INFO_EQUIP_NTF, { roleEquipInfo: wornRecord(role) }),

  *attributes(role) {
    for (const { attrList, exAttrList } of Object.values(piecesOf(role).worn)) {
      for (const { key, value } of [...attrList, ...exAttrList]) yield [key, value];
    }
  },

  measures: {
    [TaskEvent.Equip_Quality_Count]: (role, quality) =>
      Object.values(piecesOf(role).worn).filter(piece => piece.quality >= quality).length,
  },

  receives: {
    [ResType.Res_Equip]: (turn, pieces, configId) => {
      for (let i = 0; i < pieces; i++)
        piecesOf(turn.role).fallen.push(makePiece(turn, configId, growth(turn.role).level));
      showChest(turn);
    },
  },
};
