import { EItemId } from '../../src/core/Enums';
import { ForbiddenWordUtil } from '../../src/data/words/ForbiddenWordUtil';
import { CMD, serverproto } from '../../src/net/schema';
import type { Feature } from '../game/Feature';
import { refuse, request } from '../game/requests';
import { showBase } from './base';
import { owned, pay } from './items';

const { ErrorCode } = serverproto;

/** Chinese characters count as two. */
const MOST_UNITS = 12;

function units(name: string): number {
  return [...name].reduce((sum, letter) => sum + (letter.codePointAt(0)! > 128 ? 2 : 1), 0);
}

/** Names that would speak for the game's makers. */
export const soundsOfficial = (name: string): boolean => /官方|客服|管理员|^系统|^gm$/i.test(name);

/** The names of the roles: every one only once in a zone. */
export const names: Feature = {
  requests: [
    request(CMD.CS_RENAME_REQ, CMD.SC_RENAME_ACK, (turn, { name }) => {
      const { role, game } = turn;
      if (!name || units(name) > MOST_UNITS) refuse(ErrorCode.ERROR_RENAME_NAME_LEN_ERROR);
      const isPlain = /^[\u4e00-\u9fa5A-Za-z0-9]+$/.test(name);
      if (!isPlain || soundsOfficial(name) || ForbiddenWordUtil.findWords(name)) {
        refuse(ErrorCode.ERROR_RENAME_NAME_INVALID);
      }
      if (game.names.get(`${role.zone}/${name}`)) refuse(ErrorCode.ERROR_RENAME_NAME_REPEAT);
      if (!owned(game.tables, role, EItemId.renameTicket)) refuse(ErrorCode.ERROR_RENAME_ITEM_NOT_ENOUGH);
      pay(turn, [{ key: EItemId.renameTicket, value: 1 }]);
      game.names.delete(`${role.zone}/${role.name}`);
      game.names.set(`${role.zone}/${name}`, role.id);
      role.name = name;
      showBase(turn);
      return undefined;
    }),
  ],
};
