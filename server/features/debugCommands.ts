import { CMD, serverproto } from '../../src/net/schema';
import type { Feature } from '../game/Game';
import { message, refuse } from '../game/requests';
import type { Turn } from '../game/Turn';
import { showBase } from './base';
import { chaptersOf, showChapters } from './chapters';
import { gainBossKeys } from './field';
import { growth } from './growth';
import { give } from './items';
import { jumpToStep } from './tasks';
import { unlock } from './unlocks';

type Command = (turn: Turn, numbers: number[]) => void;

/** What a developer can type in the debug window. */
const commands: Record<string, Command> = {
  addres: (turn, [key = 0, value = 0]) => void give(turn, [{ key, value }]),
  addequip: (turn, [key = 0, value = 1]) => void give(turn, [{ key, value }]),
  skiprl: (turn, [levelId = 0]) => {
    if (!turn.game.tables.row('LevelCfg', levelId)) refuse(serverproto.ErrorCode.ERROR_BATTLE_LEVEL_DATA_NOT_FOUND);
    chaptersOf(turn.role).levelId = levelId;
    showChapters(turn);
  },
  setjs: (turn, [stage = 1]) => {
    growth(turn.role).jobStage = stage;
    showBase(turn);
  },
  setmtask: (turn, [step = 0]) => jumpToStep(turn, step),
  addboexp: (turn, [stones = 0]) => gainBossKeys(turn, stones),
  fununlock: (turn, [id = 0]) => unlock(turn, id),
};

/** Commands of the debug window. Without the server's own switch they do nothing. */
export const debugCommands: Feature = {
  requests: [
    message(CMD.CS_GM_COMMAND_REQ, (turn, { gmCmd }) => {
      const [name = '', ...words] = gmCmd.split(' ').filter(Boolean);
      if (!turn.game.faults || !Object.hasOwn(commands, name)) refuse();
      commands[name]!(turn, words.map(Number));
    }),
  ],
};
