import { CMD, type Properties, type serverproto } from '../../src/net/schema';
import type { Game } from '../game/Game';
import type { Connection } from '../net/Connection';

/** Shows a client its whole role: the large notice with a part of every feature, and those that follow it. */
export function showRole(game: Game, connection: Connection, roleId: string): void {
  game.act(roleId, turn => {
    game.conclude(turn);
    turn.forgetStates();
    const { role, now } = turn;
    const notice: Properties<serverproto.SCStartupInfoNtf> = {
      serverTime: now,
      createTime: role.createTime,
      serviceStartTime: game.zones.get(role.zone)!.openTime,
    };
    for (const feature of game.features) Object.assign(notice, feature.startup?.(turn));
    connection.push(CMD.SC_STARTUP_INFO_NTF, notice);
    for (const feature of game.features) feature.afterStartup?.(turn, connection);
    connection.push(CMD.SC_STARTUP_INFO_END_NTF);
  });
}
