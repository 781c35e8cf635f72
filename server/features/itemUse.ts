import { CMD, serverproto } from '../../src/net/schema';
import type { Feature } from '../game/Feature';
import { refuse, request } from '../game/requests';
import { numberGroups } from '../game/Tables';
import type { Turn } from '../game/Turn';
import { growth } from './growth';
import { renewHead } from './heads';
import { type Amount, amounts, give, hasRoom, pay, stackOf, summed } from './items';
import { drawFromPack } from './pieces';

const { ErrorCode, ResType } = serverproto;

/** What comes of using an item `times` times. `choices` are places in its list of options. */
function use(turn: Turn, itemId: number, times: number, choices: readonly number[]): Amount[] {
  const { tables } = turn.game;
  const row = tables.row('ItemCfg', itemId) ?? refuse(ErrorCode.ERROR_ITEM_NOT_FOUND);
  if (growth(turn.role).level < row.NeedLevel) refuse(ErrorCode.ERROR_USEITEM_ROLE_LEVEL_NOT_ENOUGH);
  switch (row.ResType) {
    case ResType.Res_Gift:
      return Array.from({ length: times }, () => drawFromPack(turn.game, row.DropId) ?? []).flat();
    case ResType.Res_Gift_Unique: {
      if (choices.length !== 1) refuse();
      const option = amounts(row.ComposeItem)[choices[0]!] ?? refuse();
      return [{ key: option.key, value: option.value * times }];
    }
    case ResType.Res_ItemCompose:
      if (!row.Costitem) refuse();
      return [{ key: row.Objective, value: times }];
    case ResType.Res_Head:
    case ResType.Res_Head_Frame:
      renewHead(turn, itemId, times);
      return [];
    default:
      return refuse();
  }
}

/** Boxes to open, pieces to put together, and heads to keep for longer. */
export const itemUse: Feature = {
  requests: [
    request(CMD.CS_USE_ITEM_REQ, CMD.SC_USE_ITEM_ACK, (turn, { item: uses }) => {
      const found = uses.flatMap(({ itemId: stackId, itemNum: times, itemIdxList }) => {
        const itemId = stackOf(turn.role, stackId) ?? refuse(ErrorCode.ERROR_ITEM_NOT_FOUND);
        if (times < 1) refuse();
        const row = turn.game.tables.row('ItemCfg', itemId);
        // Several pieces make one thing: "500:20".
        const [[, pieces = 1] = []] = numberGroups(row?.Costitem ?? '');
        pay(turn, [{ key: itemId, value: times * pieces }]);
        return use(turn, itemId, times, itemIdxList);
      });
      if (!uses.length) refuse();
      if (!hasRoom(turn, found)) refuse(ErrorCode.ERROR_DRAWSYSTEM_PET_BAG_FULL);
      return { itemList: give(turn, summed(found)) };
    }),
  ],
};
