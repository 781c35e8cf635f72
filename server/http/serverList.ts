import { roleSummary } from '../features/summary';
import type { Game } from '../game/Game';
import { type Zone, zoneGroups } from '../game/Zones';

/**
 * The servers that a player can choose, in the form that clients read.
 * A client talks without encryption only to addresses that begin with 192, so this machine is named "192.localhost".
 */
export function serverList(game: Game, openId: string, host: string | undefined, port: number): object[] {
  const address = host?.startsWith('192.') ? host.split(':')[0]! : '192.localhost';
  return zoneGroups.map(group => ({
    GroupId: group.id,
    Regin: group.name,
    ServerList: group.zones.map(({ id }) => {
      const zone = game.zones.get(id)!;
      return {
        ServerId: id,
        ...roleOf(game, openId, id),
        Server: { ...record(zone), Ip: address, Port: [port], GroupId: group.id, GroupName: group.name },
      };
    }),
  }));
}

function record(zone: Zone): object {
  return {
    ServerName: zone.name,
    STimeStamp: Math.floor(zone.openTime / 1000),
    Invisible: zone.visible ? 0 : 1,
    State: zone.state,
    VerifyTag: zone.review ? 1 : 0,
  };
}

/** What the list shows of the account's role; nothing where it has none. */
function roleOf(game: Game, openId: string, zone: number): object {
  const member = game.member(openId, zone);
  const role = member?.roleId && game.roles.get(member.roleId);
  if (!role) return {};
  return { Openid: openId, RecordTime: Math.floor(member.lastLogin / 1000), ...roleSummary(role) };
}
