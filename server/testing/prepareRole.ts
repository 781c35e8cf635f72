import { EUnlockId } from '../../src/core/Enums';
import { CMD } from '../../src/net/schema';
import { growth } from '../features/growth';
import { type Items, listOf } from '../features/items';
import { mutePacks } from '../features/shop/conditionPacks';
import { unlock } from '../features/unlocks';
import { runCommand } from '../game/commands';
import type { RunningServer } from '../index';
import { TestClient } from './TestClient';
import { withRole } from './work';

export type FunctionName = Exclude<keyof typeof EUnlockId, `KEY_${string}`>;

/** How far a role is when its player first comes. */
export interface RoleSetup {
  /** Functions that are open beside those that its progress opens. */
  unlocked?: readonly FunctionName[] | 'all';
  /** The job stage is the lowest that allows this level. */
  level?: number;
  /** On top of what a new role has. */
  items?: Items;
  /**
   * Commands of the debug window, such as `setmtask 80`. One that is refused ends the preparation. Gift packs pop up only
   * after `giftpacks 1`.
   */
  commands?: readonly string[];
  /** Lets the windows of the activity column open by themselves once a day, as they do for real players. */
  dailyPopups?: boolean;
}

function functionId(name: FunctionName): number {
  const id = EUnlockId[name];
  if (typeof id !== 'number') throw new RangeError(`EUnlockId has no ${name}`);
  return id;
}

/** The opening drama, which prepared roles have seen. */
const OPENING = { key: 'WATCHED_DRAMA', value: '1001', opt: 2 };
const NO_POPUPS = { key: 'NO_DAILY_POPUPS', value: '1', opt: 2 };

/** Creates the role of an account that has played for a while. The client that comes back is in the game with it. */
export async function prepareRole(
  server: RunningServer,
  account: string,
  setup: RoleSetup = {},
  token = '',
): Promise<TestClient> {
  const { unlocked = [], level, items = {}, commands = [] } = setup;
  const { game } = server;
  const client = await TestClient.enter(server.port, account, undefined, token);
  await client.ask(CMD.CS_TRANSMIT_DATA_REQ, CMD.SC_TRANSMIT_DATA_ACK, OPENING);
  if (!setup.dailyPopups) await client.ask(CMD.CS_TRANSMIT_DATA_REQ, CMD.SC_TRANSMIT_DATA_ACK, NO_POPUPS);
  const functions = game.tables.rows('FunUnlockCfg').flatMap(({ Id, ForceClose }) => (ForceClose ? [] : [Id]));
  game.commit(() =>
    game.act(client.roleId, turn => {
      mutePacks(turn.role);
      for (const id of unlocked === 'all' ? functions : unlocked.map(functionId)) unlock(turn, id);
      if (level === undefined) return;
      const stage = game.tables.rows('TransferCfg').find(({ LvMax }) => !LvMax || LvMax >= level);
      if (!stage) throw new RangeError(`No job stage allows level ${level}`);
      Object.assign(growth(turn.role), { level, exp: 0, jobStage: stage.TransferStage });
    }),
  );
  server.controls!.grant(client.roleId, listOf(items));
  for (const line of commands) withRole(server, client.roleId, turn => runCommand(turn, line));
  await client.ask(CMD.CS_PING_REQ, CMD.SC_PING_ACK);
  return client;
}
