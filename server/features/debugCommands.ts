import { CMD } from '../../src/net/schema';
import type { Feature } from '../game/Feature';
import { message, refuse } from '../game/requests';

/** Passes the lines of the debug window to the features' commands. Only connections that may debug get here. */
export const debugCommands: Feature = {
  requests: [
    {
      ...message(CMD.CS_GM_COMMAND_REQ, (turn, { gmCmd }) => {
        const [name = '', ...words] = gmCmd.split(' ').filter(Boolean);
        (turn.game.commands[name] ?? refuse())(turn, words);
      }),
      debugOnly: true,
    },
  ],
};
