import { CMD } from '../../src/net/schema';
import { runCommand } from '../game/commands';
import type { Feature } from '../game/Feature';
import { message } from '../game/requests';

/** Passes the lines of the debug window to the features' commands. Only connections that may debug get here. */
export const debugCommands: Feature = {
  requests: [
    {
      ...message(CMD.CS_GM_COMMAND_REQ, (turn, { gmCmd }) => runCommand(turn, gmCmd)),
      debugOnly: true,
    },
  ],
};
